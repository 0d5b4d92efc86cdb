import { useMemo } from 'react';
import { isFlagEnabled, useFlag } from '#core/operator/feature-flags';
import type { Offer } from '#records/offers/offer';
import type { InternationalSaleDiscount, SaleDiscount } from '#records/offers/sale-discount';
import { offers } from '#store/tables/offer-tables';
import { internationalSaleDiscounts, saleDiscounts } from '#store/tables/reference-tables';
import { knownRows, useRows } from '#store/use-rows';

/** By what terms single tickets are sold. */
export interface Tariff {
  readonly offers: readonly Offer[];
  readonly discounts: readonly SaleDiscount[];
  readonly internationalDiscounts: readonly InternationalSaleDiscount[];
  /** How many days ahead a group has to book. */
  readonly groupPresaleDays: number;
}

/** By the present rules for groups. Earlier ones didn't mind when they booked. */
export const groupPresaleDays = 14;

/** The terms as far as the device knows them: on a newcomer's they are still on their way. */
export function useTariff(): Tariff {
  const singleOffers = useRows(offers);
  const discounts = useRows(saleDiscounts);
  const internationalDiscounts = useRows(internationalSaleDiscounts);
  const presaleDays = useFlag('qfoOffer202407StartDate') ? groupPresaleDays : 0;
  return useMemo(
    () => ({ offers: singleOffers, discounts, internationalDiscounts, groupPresaleDays: presaleDays }),
    [singleOffers, discounts, internationalDiscounts, presaleDays],
  );
}

/** The same for what happens at a tap. */
export async function knownTariff(): Promise<Tariff> {
  return {
    offers: await knownRows(offers),
    discounts: await knownRows(saleDiscounts),
    internationalDiscounts: await knownRows(internationalSaleDiscounts),
    groupPresaleDays: isFlagEnabled('qfoOffer202407StartDate') ? groupPresaleDays : 0,
  };
}
