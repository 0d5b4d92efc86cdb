import { beforeAll, expect, test } from 'vitest';
import { setLanguage } from '#core/texts/translations';
import type { TicketTraveler } from '#records/tickets/ticket-traveler';
import { exampleTariff } from '#travel/example-tariff';
import { travellerTexts } from './traveller-texts';

const { discounts } = await exampleTariff();

beforeAll(() => setLanguage('pl'));

function traveller(discountCode: number, railwayCompanyCode = 0): TicketTraveler {
  return { discountCode, railwayCompanyCode, birthDate: undefined, sharedPlace: 'none' };
}

test.each<[string, readonly TicketTraveler[], readonly string[]]>([
  [
    'equal travellers',
    [traveller(1010), traveller(1020), traveller(1010)],
    ['2x~Normalny', '1x~Student do 26 lat'],
  ],
  ['a code that offers use', [traveller(1)], ['Normalny']],
  ['staff of two railways', [traveller(1010), traveller(1010, 3)], ['1x~Normalny', '1x~Normalny (3)']],
  ['an unknown discount', [traveller(9999)], ['Bez zniżki']],
  ['nobody', [], []],
])('%s', (_, travellers, texts) => {
  expect(travellerTexts(travellers, discounts)).toEqual(texts.map((text) => text.replace('~', '\u00a0')));
});
