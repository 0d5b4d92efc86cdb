import type { VxcDateTime } from '#core/time/warsaw-time';
import { offerKind, type PassengerLimits, passengerLimits } from '#records/offers/offer';
import { plainDiscountCode } from '#records/offers/sale-discount';
import type { Travel } from '#travel/travel';
import { type Issue, issueIf } from './issue';
import { isWithinPeriods } from './within-periods';

/** Whether an offer is worth proposing: it suits the passengers, the dates and the trains of the connection. */
export function offerFits(travel: Travel, now: VxcDateTime, requireMinimum = true): boolean {
  return offerIssues(travel, now, requireMinimum).length === 0 && admitsTrains(travel);
}

export function offerIssues(travel: Travel, now: VxcDateTime, requireMinimum: boolean): readonly Issue[] {
  if (!travel.offer) return issueIf(true, 'offer', 'validationUnknownOffer');
  return [
    ...passengerCountIssues(travel, limitsOf(travel), requireMinimum),
    ...offerDateIssues(travel, now),
    ...offerDiscountIssues(travel),
  ];
}

/** How many may travel together on the travel's offer. */
export function limitsOf(travel: Travel): PassengerLimits {
  if (travel.kind === 'international') return passengerLimits.international;
  if (travel.kind === 'season' || travel.kind === 'reservationOnly') return passengerLimits.personal;
  if (!travel.offer) return passengerLimits.regular;
  return passengerLimits[offerKind(travel.offer)];
}

/** Whether the offer is for as many as travel. */
export function admitsParty(travel: Travel): boolean {
  return passengerCountIssues(travel, limitsOf(travel), true).length === 0;
}

/** An offer that names no categories is good for all trains but those that it excludes. */
function admitsTrains({ offer, connection }: Travel): boolean {
  if (!offer || !connection) return true;
  const admitted = offer.trainsCategories.map((category) => category.toUpperCase());
  const excluded = 'excludedCategories' in offer ? offer.excludedCategories : [];
  return connection.legs
    .map(({ category }) => category.toUpperCase())
    .every(
      (category) => (admitted.length === 0 || admitted.includes(category)) && !excluded.includes(category),
    );
}

/** Fewer passengers than the offer asks for are no fault while they are still being added. */
function passengerCountIssues(
  { passengers }: Travel,
  { adults, children, total }: PassengerLimits,
  requireMinimum: boolean,
): readonly Issue[] {
  const adultCount = passengers.filter(({ age }) => age === 'adult').length;
  const childCount = passengers.length - adultCount;
  const tooFew = requireMinimum
    ? [
        ...issueIf(adultCount < adults[0], 'minPersons', 'validationAddAdultPassengers'),
        ...issueIf(childCount < children[0], 'minPersons', 'validationAddChildPassengers'),
        ...issueIf(passengers.length < total[0], 'minPersons', 'validationAddPassengers'),
      ]
    : issueIf(passengers.length === 0, 'minPersons', 'validationAddPassengers');
  const tooMany = [
    [adultCount, adults[1]] as const,
    [childCount, children[1]] as const,
    [passengers.length, total[1]] as const,
  ].flatMap(([count, most]) => issueIf(count > most, 'maxPersons', 'validationPersonLimit', { total: most }));
  return [...tooFew, ...tooMany];
}

/** Offers for journeys abroad are sold at any time. */
function offerDateIssues(travel: Travel, now: VxcDateTime): readonly Issue[] {
  if (travel.kind === 'international' || !travel.offer) return [];
  const { presaleDates, saleDates } = travel.offer;
  return [
    ...issueIf(!isWithinPeriods(now, presaleDates), 'presaleDate', 'validationTooLateDeparture'),
    ...issueIf(!isWithinPeriods(travel.departure, saleDates), 'saleDate', 'validationTooEarlyDeparture'),
  ];
}

function offerDiscountIssues(travel: Travel): readonly Issue[] {
  const isRefused = travel.passengers.some(({ discount }) => refusesDiscount(travel, discount));
  return issueIf(isRefused, 'discount', 'validationInvalidSaleDiscount');
}

/** Offers for journeys abroad name no discounts, and a seat is sold to whoever holds the season ticket. */
export function refusesDiscount(
  { kind, offer }: Travel,
  discount: { readonly code: number } | undefined,
): boolean {
  if (kind !== 'domestic') return false;
  if (!offer || !discount) return false;
  return !offer.discounts.includes(plainDiscountCode(discount.code));
}
