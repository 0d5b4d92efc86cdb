import { currentLanguage, t } from '#core/texts/translations';
import type { Discount } from '#records/offers/discount';
import { purchaseDiscountCode, type SaleDiscount } from '#records/offers/sale-discount';
import { textFor } from '#records/services/localized-names';
import type { TicketTraveler } from '#records/tickets/ticket-traveler';
import { groupPassengers } from './group-passengers';

interface KnownDiscounts {
  readonly saleDiscounts: readonly SaleDiscount[];
  readonly discounts: readonly Discount[];
}

/** Who travels on a sold ticket: by which discount, how many where they have several, and of which railway company where they are its staff. */
export function travellerTexts(
  travellers: readonly TicketTraveler[],
  known: KnownDiscounts,
): readonly string[] {
  const keyOf = ({ discountCode, railwayCompanyCode }: TicketTraveler) =>
    `${discountCode}_${railwayCompanyCode}`;
  const groups = groupPassengers(travellers, keyOf);
  return groups.map(({ first, count }) => {
    const name = discountName(first, known);
    if (name === undefined) return t('noDiscount');
    return groups.length === 1 ? name : `${count}x ${name}`;
  });
}

function discountName(
  { discountCode, isSaleDiscount, railwayCompanyCode }: TicketTraveler,
  { saleDiscounts, discounts }: KnownDiscounts,
): string | undefined {
  if (!isSaleDiscount) return discounts.find(({ code }) => code === discountCode)?.name;
  const discount = saleDiscounts.find(({ code }) => code === purchaseDiscountCode(discountCode));
  if (!discount) return undefined;
  const name = textFor(discount.name, currentLanguage());
  return railwayCompanyCode > 0 ? `${name} (${railwayCompanyCode})` : name;
}
