import { t } from '#core/texts/translations';
import { replacementBus } from '#records/trains/train-categories';
import { LabelledLine } from './labelled-lines';
import { TrainBadge } from './train-badge';

/** On which trains a ticket is good. A bus in place of one needn't be named. */
export function ValidTrainsLine({ categories = [] }: { categories?: readonly string[] | undefined }) {
  const trains = categories.filter((category) => category !== replacementBus);
  if (trains.length === 0) return null;
  return (
    <LabelledLine label={t('ticketValidInFollowingTrains')}>
      {trains.map((category) => (
        <TrainBadge key={category} category={category} />
      ))}
    </LabelledLine>
  );
}
