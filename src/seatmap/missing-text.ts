import { translatePlural } from '#core/texts/translations';
import type { SeatChoice, SeatsWanted } from './seat-choice';

/** How many seats are still to be chosen. */
export function missingText(
  { seats }: Pick<SeatChoice, 'seats'>,
  wanted: Pick<SeatsWanted, 'seats'>,
): string {
  return translatePlural('grmMissingSeats.seats', Math.max(0, wanted.seats - seats.length));
}
