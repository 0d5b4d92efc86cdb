import { shortenText } from '#core/texts/shorten-text';
import { currentLanguage, t, translatePlural } from '#core/texts/translations';
import { offerKind } from '#records/offers/offer';
import { fullFare } from '#records/offers/sale-discount';
import { textFor } from '#records/services/localized-names';
import type { AnyPassenger } from '#travel/party/passenger';
import type { Travel } from '#travel/travel';
import { ageAtDeparture } from '#travel/validation/passenger-rules';
import { groupPassengers } from './group-passengers';
import { offerTexts } from './offer-texts';

/** Who travels, in one line: "2 adults, 1 child · Family ticket". Of a seat it tells the season ticket that it goes with. */
export function partyText(travel: Travel): string {
  if (travel.kind === 'reservationOnly') {
    return `${t('oneSeatReservation')} · ${textFor(travel.offer?.name ?? [], currentLanguage())}`;
  }
  return [peopleText(travel), offerText(travel)].filter(Boolean).join(' · ');
}

/** The offer that brings a party together, if any does. */
function offerText(travel: Travel): string | undefined {
  if (travel.kind !== 'domestic') return undefined;
  const kind = travel.offer ? offerKind(travel.offer) : 'regular';
  return kind === 'regular' ? undefined : t(offerTexts[kind].name);
}

/**
 * How many travel: "2 adults, 1 child", or "1 young person" abroad, where that is anybody under 26. No line ends between a number and
 * its noun. A season ticket is for one person by name, and so is a seat that goes with it.
 */
export function peopleText({ kind, passengers }: Travel): string {
  const [first] = passengers;
  const isPersonal = kind === 'season' || kind === 'reservationOnly';
  if (isPersonal && first?.firstName) return `${first.firstName} ${first.lastName}`.trim();
  const children = passengers.filter(({ age }) => age === 'child').length;
  const adults = passengers.length - children;
  const people = [
    adults > 0 && translatePlural('party.adults', adults),
    children > 0 && translatePlural(kind === 'international' ? 'party.young' : 'party.children', children),
  ];
  return people.flatMap((text) => (text ? [text.replaceAll(' ', '\u00a0')] : [])).join(', ');
}

/** What makes a journey at home cheaper: the offer, or else the discounts, with how many have each where others travel too. */
export function reductionText(travel: Travel): string | undefined {
  if (travel.kind !== 'domestic' && travel.kind !== 'season') return undefined;
  const reduced = travel.passengers.filter(({ discount }) => discount && discount.code !== fullFare);
  const groups = groupPassengers(reduced, (passenger) => shortenText(discountName(passenger)));
  const discounts = groups.map(({ first, count }) => {
    const name = shortenText(discountName(first));
    return count === travel.passengers.length ? name : `${count}x\u00a0${name}`;
  });
  return offerText(travel) ?? discounts.join(', ');
}

export function discountName({ discount }: AnyPassenger): string {
  return textFor(discount?.name ?? [], currentLanguage());
}

/** Empty where the age isn't known. */
export function ageText(passenger: AnyPassenger, travel: Travel): string {
  const years = ageAtDeparture(passenger, travel);
  return years < 0 ? '' : translatePlural('age.years', years);
}

/** The discounts of a party that nobody in it had before. */
export function newDiscounts(before: Travel, { passengers }: Travel): readonly string[] {
  const known = new Set(before.passengers.map(discountKey));
  const added = passengers.filter((passenger) => passenger.discount && !known.has(discountKey(passenger)));
  return [...new Set(added.map(discountName))];
}

/** Tells discounts apart. Abroad each offer has its own, under the same codes. */
function discountKey({ discount }: AnyPassenger): string {
  if (!discount) return '';
  return 'offer' in discount ? `${discount.offer}/${discount.code}` : String(discount.code);
}
