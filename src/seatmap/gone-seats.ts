import { translatePlural } from '#core/texts/translations';
import { showNotice } from '#design/feedback/notices';
import type { SeatPreference } from '#travel/travel';
import type { DrawnCarriage, MappedTrain } from './data/seat-map-source';
import { type SeatChoiceStore, withoutGone } from './seat-choice';
import { freePlaces } from './travel-classes';

/** The chosen seats in a carriage that others have got, as its newest drawing tells. */
export function goneSeats(
  seats: readonly SeatPreference[],
  train: MappedTrain,
  carriage: number,
  drawn: DrawnCarriage,
  travelClass: number,
): readonly SeatPreference[] {
  const free = freePlaces(train, carriage, drawn, travelClass).map(({ number }) => number);
  return seats.filter((seat) => seat.carriage === carriage && !free.includes(seat.seat));
}

/** Takes seats out of the choice that can't be had any more, and tells the traveller which. */
export function dropGoneSeats(choice: SeatChoiceStore, gone: readonly SeatPreference[]): void {
  const [first] = gone;
  if (!first) return;
  choice.setState(withoutGone(choice.getState(), gone));
  const seats = gone.map(({ seat }) => seat).join(', ');
  const places = { carriage: first.carriage, seats };
  const text = translatePlural('grmSeatsGone.count', gone.length, places);
  showNotice({ level: 'warning', text, givesWay: true });
}
