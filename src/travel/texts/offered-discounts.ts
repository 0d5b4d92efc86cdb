import { offerKind } from '#records/offers/offer';
import { familyFare, fullFare, plainDiscountCode, type SaleDiscount } from '#records/offers/sale-discount';
import type { Passenger } from '#travel/party/passenger';
import type { Travel } from '#travel/travel';
import { isWithinPeriods } from '#travel/validation/within-periods';

/** What is bought by a higher code is no discount for a passenger. */
const highestCode = 2_000;

/**
 * What a passenger can choose from, in the order of the tariff. `admitted` holds the plain codes of those that may be had;
 * without any, all may.
 */
export function offeredDiscounts(
  discounts: readonly SaleDiscount[],
  { age }: Passenger,
  travel: Travel,
  admitted: readonly number[],
): readonly SaleDiscount[] {
  return (
    discounts
      .filter(({ code }) => code <= highestCode && code !== familyFare)
      .filter((discount) => discount.age === age || discount.age === 'any')
      // Season tickets know discounts of both kinds, and their offers say which.
      .filter(({ offerType }) => travel.kind === 'season' || offerType === 'oneTime')
      .filter(({ type }) => type === 'statutory' || !needsStatutoryDiscount(travel))
      .filter((discount) => isAdmitted(discount, admitted))
      .toSorted((one, other) => plainDiscountCode(one.code) - plainDiscountCode(other.code))
  );
}

/** Somebody who travels alone on the offer for large families has to bring its card, or another right to pay less. */
function needsStatutoryDiscount({ kind, offer, passengers }: Travel): boolean {
  if (kind === 'international' || kind === 'season' || !offer || passengers.length > 1) return false;
  return offerKind(offer) === 'bigFamily';
}

function isAdmitted({ code }: SaleDiscount, admitted: readonly number[]): boolean {
  return admitted.length === 0 || admitted.includes(plainDiscountCode(code));
}

/** Whether it can be had on the day of the journey. */
export function isOnSale({ saleDates }: SaleDiscount, { departure }: Travel): boolean {
  return isWithinPeriods(departure, saleDates);
}

export function canBeTaken(
  discount: SaleDiscount | undefined,
  travel: Travel,
  admitted: readonly number[],
): boolean {
  return discount !== undefined && isOnSale(discount, travel) && isAdmitted(discount, admitted);
}

/** The family ticket puts a discount of its own in the place of the full fare, which the traveller knows it by. */
export function isChosen({ code }: SaleDiscount, { discount }: Passenger): boolean {
  return discount?.code === code || (discount?.code === familyFare && code === fullFare);
}
