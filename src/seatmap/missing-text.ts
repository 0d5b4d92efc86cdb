import { translatePlural } from '#core/texts/translations';
import { lacksBikePlace, type SeatChoice, type SeatsWanted } from './seat-choice';

/** How many seats are still to be chosen, or how many of them have to be beside a bicycle. */
export function missingText(
  choice: Pick<SeatChoice, 'seats'>,
  wanted: Pick<SeatsWanted, 'seats' | 'bicyclesNeeded'>,
): string {
  if (lacksBikePlace(choice, wanted)) {
    return translatePlural('validationExchangeGrmInsufficent24.number', wanted.bicyclesNeeded);
  }
  return translatePlural('grmMissingSeats.seats', Math.max(0, wanted.seats - choice.seats.length));
}
