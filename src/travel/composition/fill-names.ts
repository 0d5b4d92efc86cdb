import { type PersonName, withNames } from '#travel/party/party';
import { changeTravel, type Purchase } from '#travel/purchase';
import type { Travel } from '#travel/travel';

/** Abroad everybody is booked by name: whoever has none yet goes by that of the account. */
export function withMissingNames(purchase: Purchase, userName: PersonName): Purchase {
  const name = (travel: Travel) => (travel.kind === 'international' ? withNames(travel, userName) : travel);
  return changeTravel(changeTravel(purchase, 'there', name), 'back', name);
}
