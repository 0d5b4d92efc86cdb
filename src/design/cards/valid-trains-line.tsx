/*
 * Shows the trains that `validTrains` makes of the given categories, a badge for each, on one
 * labelled line.
 */
import { t } from '#core/texts/translations';
import { validTrains } from '#records/trains/train-categories';
import { LabelledLine } from './labelled-lines';
import { TrainBadge } from './train-badge';

/** On which trains a ticket is valid. */
export function ValidTrainsLine({ categories = [] }: { categories?: readonly string[] | undefined }) {
  const trains = validTrains(categories);
  // Otherwise the label would stand there with no badge beside it.
  if (trains.length === 0) return null;
  return (
    <LabelledLine label={t('ticketValidInFollowingTrains')}>
      {trains.map((category) => (
        <TrainBadge key={category} category={category} />
      ))}
    </LabelledLine>
  );
}
