import type { VxcDateTime } from '#core/time/warsaw-time';
import type { Tariff } from '#travel/tariff';
import type { DomesticTravel } from '#travel/travel';
import { countOf } from './party';
import { admits, isSoldBy, type SpecialOffer, withOfferOfKind } from './special-offers';

/** Takes the offer that the traveller switches on, or the ordinary one in the place of that which they switch off. */
export function withSwitchedOffer(
  travel: DomesticTravel,
  kind: SpecialOffer,
  isUsed: boolean,
  tariff: Tariff,
): DomesticTravel {
  const refusesGroupTicket = kind === 'group' ? !isUsed : travel.refusesGroupTicket;
  return { ...withOfferOfKind(travel, isUsed ? kind : 'regular', tariff), refusesGroupTicket };
}

/**
 * Whether the traveller can switch an offer on or off. A family offer says by itself who is still missing, but a group
 * ticket that comes too late can't be helped.
 */
export function canSwitch(
  travel: DomesticTravel,
  kind: SpecialOffer,
  tariff: Tariff,
  now: VxcDateTime,
): boolean {
  if (travel.passengers.length === 0) return false;
  return kind !== 'group' || isSoldBy(travel, 'group') || admits(travel, 'group', tariff, now);
}

/** How many children make it worth asking a family for its card. */
const largeFamily = 3;

/** The offers that a party should see at once: a family would have to ask for its own. */
export function fittingOffers(
  travel: DomesticTravel,
  tariff: Tariff,
  now: VxcDateTime,
): readonly SpecialOffer[] {
  if (travel.passengers.some(({ discount }) => !discount)) return [];
  const children = countOf(travel, 'child');
  const fewestChildren = { family: 1, bigFamily: largeFamily, group: 0 };
  return (['family', 'bigFamily', 'group'] as const).filter(
    (kind) => children >= fewestChildren[kind] && admits(travel, kind, tariff, now),
  );
}
