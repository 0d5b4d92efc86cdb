import type { VxcDateTime } from '../../core/time/warsaw-time';
import { adjustOffer } from '../special-offers/special-offers';
import type { Tariff } from '../tariff';
import type { Travel } from '../travel/travel';
import { type PersonName, withNames } from './party';

/** Does what a change of the party calls for: another offer at home, and names abroad. */
export function settleParty(
  before: Travel,
  after: Travel,
  { tariff, userName, now }: { tariff: Tariff; userName: PersonName; now: VxcDateTime },
): Travel {
  if (after.kind === 'international') return withNames(after, userName);
  return before.kind === 'domestic' && after.kind === 'domestic'
    ? adjustOffer(before, after, tariff, now)
    : after;
}
