import { referenceTasks } from '#store/reference-update';
import { find } from '#store/table';
import { offers } from '#store/tables/offer-tables';
import { internationalSaleDiscounts, saleDiscounts } from '#store/tables/reference-tables';
import { groupPresaleDays, type Tariff } from './tariff';

/** For tests: the terms that the stand-in gateway publishes. */
export async function exampleTariff(): Promise<Tariff> {
  const tables = [offers, saleDiscounts, internationalSaleDiscounts];
  for (const { name } of tables) await referenceTasks.find((task) => task.name === name)?.update();
  return {
    offers: await find(offers),
    discounts: await find(saleDiscounts),
    internationalDiscounts: await find(internationalSaleDiscounts),
    groupPresaleDays,
  };
}
