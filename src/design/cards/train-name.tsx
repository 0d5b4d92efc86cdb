import { isReplacementBus } from '#records/connections/replacement-bus';
import type { TicketSection } from '#records/tickets/ticket-section';
import { replacementBus } from '#records/trains/train-categories';
import { TrainBadge } from './train-badge';

/** A train as the boards name it. A bus that runs in its place has a picture. */
export function TrainName({ section: { trainCategory, trainNo } }: { section: TicketSection }) {
  const isBus = isReplacementBus({ category: trainCategory, trainNumber: trainNo });
  return (
    <>
      <TrainBadge category={isBus ? replacementBus : trainCategory} /> {trainNo || ''}
    </>
  );
}
