/*
 * Puts the seats chosen for one train into the purchase and then tells of bicycles that were added
 * or dropped with them. Notices of earlier forced changes are cleared first, so that the one given
 * at the end remains.
 */
import { t } from '#core/texts/translations';
import { announce } from '#design/feedback/announce';
import { forgetForced, tellForced } from '#journey/tell-forced';
import { countTickets, withSeatsOn } from '#travel/composition/additional-tickets';
import { changeTravel } from '#travel/purchase';
import type { SeatPreference } from '#travel/travel';
import type { Composition } from './composition';
import { luggageCount } from './luggage-texts';

/** Takes the seats that were chosen for one train, and tells if that changes how many bicycles come along. */
export function takeSeats(
  { travel, way, change }: Composition,
  train: number,
  seats: readonly SeatPreference[],
): void {
  forgetForced();
  const changed = withSeatsOn(travel, train, seats);
  // Applied a second time, to the latest state. The result above serves only to count the
  // bicycles: from one to two gives 1 and is announced, from two to one gives -1.
  change((latest) => changeTravel(latest, way, (current) => withSeatsOn(current, train, seats)));
  const bikes = countTickets(changed, 'bike') - countTickets(travel, 'bike');
  if (bikes > 0) announce(`${t('sAdditionalTicketsAdded')} ${luggageCount(changed, 'bike')}`);
  if (bikes < 0) tellForced(['bikesTakenOut']);
}
