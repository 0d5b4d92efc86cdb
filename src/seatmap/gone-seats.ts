import { translatePlural } from '#core/texts/translations';
import { showNotice } from '#design/feedback/notices';
import type { SeatPreference } from '#travel/travel';
import { type SeatChoiceStore, withoutGone } from './seat-choice';

/** Takes seats out of the choice that can't be had any more, and tells the traveller which. */
export function dropGoneSeats(choice: SeatChoiceStore, isGone: (seat: SeatPreference) => boolean): void {
  const before = choice.getState();
  const gone = before.seats.filter(isGone);
  const [first] = gone;
  if (!first) return;
  choice.setState(withoutGone(before, isGone));
  const seats = gone.map(({ seat }) => seat).join(', ');
  const places = { carriage: first.carriage, seats };
  showNotice({ level: 'warning', text: translatePlural('grmSeatsGone.count', gone.length, places) });
}
