import { currentLanguage, t } from '#core/texts/translations';
import { purchaseDiscountCode, type SaleDiscount } from '#records/offers/sale-discount';
import { textFor } from '#records/services/localized-names';
import type { TicketTraveler } from '#records/tickets/ticket-traveler';
import { groupPassengers } from './group-passengers';

/** Who travels on a sold ticket: by which discount, how many where they have several, and of which railway company where they are its staff. */
export function travellerTexts(
  travellers: readonly TicketTraveler[],
  discounts: readonly SaleDiscount[],
): readonly string[] {
  const keyOf = ({ discountCode, railwayCompanyCode }: TicketTraveler) =>
    `${discountCode}_${railwayCompanyCode}`;
  const groups = groupPassengers(travellers, keyOf);
  return groups.map(({ first, count }) => {
    const name = discountName(first, discounts);
    if (name === undefined) return t('noDiscount');
    const text = first.railwayCompanyCode > 0 ? `${name} (${first.railwayCompanyCode})` : name;
    return groups.length === 1 ? text : `${count}x\u00a0${text}`;
  });
}

/** What a traveller's discount is called, where it is still known. */
export function discountName(
  traveller: TicketTraveler,
  discounts: readonly SaleDiscount[],
): string | undefined {
  const discount = discountOf(traveller, discounts);
  return discount && textFor(discount.name, currentLanguage());
}

export function discountOf(
  { discountCode }: TicketTraveler,
  discounts: readonly SaleDiscount[],
): SaleDiscount | undefined {
  return discounts.find(({ code }) => code === purchaseDiscountCode(discountCode));
}
