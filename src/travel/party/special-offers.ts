import type { VxcDateTime } from '#core/time/warsaw-time';
import { type Offer, type OfferKind, offerKind } from '#records/offers/offer';
import { offerCodes } from '#records/offers/offer-codes';
import { familyFare, fullFare } from '#records/offers/sale-discount';
import { withOffer } from '#travel/change-travel';
import type { Tariff } from '#travel/tariff';
import type { DomesticTravel, Travel } from '#travel/travel';
import { offerFits } from '#travel/validation/offer-rules';

/** The offers that bring a party together. */
export type SpecialOffer = Exclude<OfferKind, 'regular'>;

/** Sells a journey by another offer. On a device that doesn't know that one yet, nothing changes. */
export function withOfferOfKind(travel: DomesticTravel, kind: OfferKind, tariff: Tariff): DomesticTravel {
  const offer = findOffer(tariff, kind);
  return offer ? withFareOfOffer(withOffer(travel, offer), tariff) : travel;
}

export function findOffer({ offers }: Tariff, kind: OfferKind): Offer | undefined {
  return offers.find(({ code }) => code === offerCodes[kind]);
}

/** The family ticket has a discount of its own in the place of the full fare, also for those who join later. */
function withFareOfOffer(travel: DomesticTravel, { discounts }: Tariff): DomesticTravel {
  const [from, to] = isSoldBy(travel, 'family') ? [fullFare, familyFare] : [familyFare, fullFare];
  const fare = discounts.find(({ code }) => code === to);
  if (!fare || !travel.passengers.some(({ discount }) => discount?.code === from)) return travel;
  const passengers = travel.passengers.map((passenger) =>
    passenger.discount?.code === from ? { ...passenger, discount: fare } : passenger,
  );
  return { ...travel, passengers };
}

/** Whether a journey could be sold by the offer as its party is now. */
export function admits(travel: DomesticTravel, kind: OfferKind, tariff: Tariff, now: VxcDateTime): boolean {
  const offered = withOfferOfKind(travel, kind, tariff);
  if (!isSoldBy(offered, kind)) return false;
  return (kind !== 'group' || daysBefore(travel, now) >= tariff.groupPresaleDays) && offerFits(offered, now);
}

function daysBefore({ departure }: DomesticTravel, now: VxcDateTime): number {
  return now.toPlainDate().until(departure.toPlainDate()).days;
}

/**
 * Sells a journey at home as it is cheapest without asking: a group has a ticket of its own wherever it can be had, whatever
 * was chosen first. A family offer that the traveller chose stays until they say so.
 */
export function withSuitableOffer<Kind extends Travel>(
  travel: Kind,
  tariff: Tariff,
  now: VxcDateTime,
): Kind | DomesticTravel {
  if (travel.kind !== 'domestic') return travel;
  const isOpen = isSoldBy(travel, 'regular') || isSoldBy(travel, 'group');
  if (!isOpen) return withFareOfOffer(travel, tariff);
  const isGroup = !travel.refusesGroupTicket && admits(travel, 'group', tariff, now);
  return withOfferOfKind(travel, isGroup ? 'group' : 'regular', tariff);
}

export type GroupNotice = 'usedQfoOffer' | 'lostQfoOffer';

/** What to tell a party that has become a group by a change, or is none any more. */
export function groupNotice(before: Travel, after: Travel): readonly GroupNotice[] {
  if (before.kind !== after.kind) return [];
  const isGroup = (travel: Travel) => travel.kind === 'domestic' && isSoldBy(travel, 'group');
  if (isGroup(before) === isGroup(after)) return [];
  return isGroup(after) ? ['usedQfoOffer'] : ['lostQfoOffer'];
}

export function isSoldBy({ offer }: DomesticTravel, kind: OfferKind): boolean {
  return offer !== undefined && offerKind(offer) === kind;
}
