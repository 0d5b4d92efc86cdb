import type { SaleDiscount } from '#records/offers/sale-discount';
import type { TravelProfile } from '#records/travel-profile';

/** The discounts of a search that was kept, adults first. One that is no longer sold is left out. */
export function profileDiscounts(
  { adultDiscounts, childrenDiscounts }: Pick<TravelProfile, 'adultDiscounts' | 'childrenDiscounts'>,
  discounts: readonly SaleDiscount[],
): readonly SaleDiscount[] {
  return [...adultDiscounts, ...childrenDiscounts].flatMap(
    (wanted) => discounts.find(({ code }) => code === wanted) ?? [],
  );
}
