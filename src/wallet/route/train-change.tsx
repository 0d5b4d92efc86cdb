import { useCurrentMinute } from '#core/time/current-minute';
import { isBefore } from '#core/time/warsaw-time';
import { ChangeTime } from '#design/cards/change-time';
import { minutesToChange } from './progress';
import type { TrainRoute } from './train-route';

/** How long there is to change from one train to the next, as both run now. Once that has left, nobody has to hurry. */
export function TrainChange({ before, next }: { before: TrainRoute; next: TrainRoute }) {
  const now = useCurrentMinute();
  const minutes = minutesToChange(before, next);
  const isOver = next.from.departure && isBefore(next.from.departure, now);
  return minutes !== undefined && !isOver && <ChangeTime minutes={minutes} />;
}
