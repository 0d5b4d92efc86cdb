import { beforeAll, expect, test } from 'vitest';
import { setLanguage } from '#core/texts/translations';
import type { TicketTraveler } from '#records/tickets/ticket-traveler';
import { exampleTariff } from '#travel/example-tariff';
import { travellerTexts } from './traveller-texts';

const { discounts: saleDiscounts } = await exampleTariff();
const discounts = [{ code: 71, name: 'Młodzież', percent: 30, updatedOn: undefined }];

beforeAll(() => setLanguage('pl'));

function traveller(discountCode: number, railwayCompanyCode = 0, isSaleDiscount = true): TicketTraveler {
  return { discountCode, railwayCompanyCode, isSaleDiscount, birthDate: undefined, sharedPlace: 'none' };
}

test.each<[string, readonly TicketTraveler[], readonly string[]]>([
  [
    'equal travellers',
    [traveller(1010), traveller(1020), traveller(1010)],
    ['2x Normalny', '1x Student do 26 lat'],
  ],
  ['a code that offers use', [traveller(1)], ['Normalny']],
  ['staff of two railways', [traveller(1010), traveller(1010, 3)], ['1x Normalny', '1x Normalny (3)']],
  ['a discount from abroad', [traveller(71, 3, false)], ['Młodzież']],
  ['unknown discounts', [traveller(9999), traveller(9, 0, false)], ['Bez zniżki', 'Bez zniżki']],
  ['nobody', [], []],
])('%s', (_, travellers, texts) => {
  expect(travellerTexts(travellers, { saleDiscounts, discounts })).toEqual(texts);
});
