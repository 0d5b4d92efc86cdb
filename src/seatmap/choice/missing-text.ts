import { translatePlural } from '#core/texts/translations';
import { lacksBikePlace, type SeatChoice, type SeatsWanted } from './seat-choice';

type Choice = Pick<SeatChoice, 'seats'>;

/** How many seats are still to be chosen. */
function seatsLeftText({ seats }: Choice, wanted: Pick<SeatsWanted, 'seats'>): string {
  return translatePlural('grmMissingSeats.seats', Math.max(0, wanted.seats - seats.length));
}

/** The same, or how many places have to be for bicycles where nothing else is missing. */
export function missingText(choice: Choice, wanted: Pick<SeatsWanted, 'seats' | 'bicyclesNeeded'>): string {
  return lacksBikePlace(choice, wanted)
    ? translatePlural('validationExchangeGrmInsufficent24.number', wanted.bicyclesNeeded)
    : seatsLeftText(choice, wanted);
}
