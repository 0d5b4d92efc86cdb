import { openRoom } from '#core/navigation/rooms';
import { now } from '#core/time/warsaw-time';
import { needsOtherPassengers } from '#search/form-parts/search-issues';
import { withParty, withStations } from '#travel/basket';
import type { BasketStore, ChangeBasket } from '#travel/basket-store';
import type { Tariff } from '#travel/tariff';
import type { TravelRoute } from '#travel/travel';
import { travelDefaults } from '#travel/travel-defaults';

/** Takes the stations of the way there. Where other things matter of those who travel, they are asked for at once. */
export async function chooseStations(
  basket: BasketStore,
  change: ChangeBasket,
  route: TravelRoute,
  tariff: Tariff,
): Promise<void> {
  change((latest, terms) => withStations(latest, 'there', route, terms.tariff));
  const travel = basket.getState().journey.outbound;
  if (!needsOtherPassengers(travel, now(), travelDefaults(tariff, route))) return;
  const party = await openRoom('PassengersScreen', { travel });
  if (party) change((latest) => withParty(latest, 'there', party));
}
