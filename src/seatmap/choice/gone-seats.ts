import { translatePlural } from '#core/texts/translations';
import { showNotice } from '#design/feedback/notices';
import type { DrawnCarriage, MappedTrain } from '#seatmap/data/seat-map-source';
import { freePlaces } from '#seatmap/train-map/travel-classes';
import type { SeatPreference } from '#travel/travel';
import { type SeatChoiceStore, withoutGone } from './seat-choice';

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
  if (gone.length === 0) return;
  choice.setState(withoutGone(choice.getState(), gone));
  tellGone(gone);
}

/** Names seats of one carriage that somebody else has got. */
export function tellGone(gone: readonly Pick<SeatPreference, 'carriage' | 'seat'>[]): void {
  const seats = gone.map(({ seat }) => seat).join(', ');
  const places = { carriage: gone[0]?.carriage ?? '', seats };
  const text = translatePlural('grmSeatsGone.count', gone.length, places);
  showNotice({ level: 'warning', text, givesWay: true });
}
