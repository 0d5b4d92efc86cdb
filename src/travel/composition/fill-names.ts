import { type Basket, changeTravel } from '#travel/basket';
import { type PersonName, withNames } from '#travel/party/party';
import type { Travel } from '#travel/travel';

/** Abroad everybody is booked by name: whoever has none yet goes by that of the account. */
export function withMissingNames(basket: Basket, userName: PersonName): Basket {
  const name = (travel: Travel) => (travel.kind === 'international' ? withNames(travel, userName) : travel);
  return changeTravel(changeTravel(basket, 'there', name), 'back', name);
}
