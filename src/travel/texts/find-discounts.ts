import { findOptions } from '#design/choices/option-search';
import type { SaleDiscount } from '#records/offers/sale-discount';
import { discountTitle } from './discount-text';

/** With fewer letters nearly everything would be found. */
const fewestLetters = 3;

/** Those whose name has what was typed in it, whatever its capitals and accents. */
export function findDiscounts(discounts: readonly SaleDiscount[], typed: string): readonly SaleDiscount[] {
  if (typed.trim().length < fewestLetters) return discounts;
  const titled = discounts.map((discount) => ({ title: discountTitle(discount), discount }));
  return findOptions(titled, typed).map(({ discount }) => discount);
}
