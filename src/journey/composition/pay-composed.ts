import { takeRoad } from '#core/navigation/roads';
import { openRoom } from '#core/navigation/rooms';
import { useConfiguration } from '#core/operator/remote-configuration';
import { session } from '#core/session/session-store';
import { currentMinute } from '#core/time/current-minute';
import { now } from '#core/time/warsaw-time';
import { newBasket } from '#travel/basket';
import type { BasketStore, ChangeBasket } from '#travel/basket-store';
import { withMissingNames } from '#travel/composition/fill-names';
import { travelsOf } from '#travel/journey';
import { chosenLines } from '#travel/pricing/connection-prices';
import { ticketLines } from '#travel/pricing/price-so-far';
import { forgetForced } from '#travel/texts/tell-forced';
import { saleBlocks } from '#travel/validation/sale-blocks';
import { validateTravel } from '#travel/validation/validate-travel';
import { confirmTrains } from './confirm-trains';

/**
 * Leads from the last tap on a composed journey to its payment. Whoever has logged in only now has a name since then, but nothing
 * may be for sale any more, or the party is that of somebody else, whose birth dates are gone: the composition then asks for them.
 */
export async function payComposed(store: BasketStore, change: ChangeBasket): Promise<void> {
  const { firstName = '', lastName = '', toRemove } = session().account ?? {};
  const minute = currentMinute();
  const isBlocked = saleBlocks(store.getState().journey, minute).length > 0;
  if (toRemove || isBlocked || useConfiguration.getState().tradeBreak.active) return;
  change((latest) => withMissingNames(latest, { firstName, lastName }));
  if (travelsOf(store.getState().journey).some((travel) => validateTravel(travel, minute).length > 0)) return;
  if (!(await confirmTrains(store.getState().journey))) return;
  forgetForced();
  const { journey, exchanged } = store.getState();
  const chosen = await chosenLines(store.getState());
  if (ticketLines(journey, chosen).includes(undefined)) return;
  const beginAnew = () => store.setState(newBasket(now()), true);
  const end = await takeRoad('buyJourney', journey, chosen, exchanged, beginAnew);
  if (end === 'signedOut') await logInAndPay(store, change);
}

/** The same for somebody who isn't logged in. */
export async function logInAndPay(store: BasketStore, change: ChangeBasket): Promise<void> {
  if (await openRoom('LoginScreen', {})) await payComposed(store, change);
}
