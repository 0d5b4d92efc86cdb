import { expect, test } from 'vitest';
import { exampleDefaults, exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { newPassenger } from '#travel/party/passenger';
import type { DomesticTravel } from '#travel/travel';
import { exampleConnections } from './example-connections';
import { listResults } from './listed-results';

const way = { stacjaWyjazdu: 7, stacjaPrzyjazdu: 30 };
const connections = exampleConnections(
  ['06:00', '09:00', { ...way, kategoriaPociagu: 'VXA' }],
  ['07:00', '10:00', { ...way, kategoriaPociagu: 'VXC' }],
  ['08:00', '13:00', { ...way, kategoriaPociagu: 'ZKA' }],
  ['09:00', '14:00', { ...way, kategoriaPociagu: 'VXD', stacjaPrzyjazdu: 31, stacjaPrzyjazduMeta: 2 }],
);

const travel = exampleTravel(gdansk, poznan);
const { discount } = exampleDefaults;
if (!discount) throw new Error('There is no example discount');
const everywhere = { ...discount, availability: ['VXA1', 'VXA2', 'VXB2', 'VXC2', 'VXD2'] };
const limited = { ...discount, code: 1050, availability: ['VXC2', 'VXD1', 'VXD2'] };

function withDiscounts(...discounts: (typeof discount)[]): DomesticTravel {
  return { ...travel, passengers: discounts.map((chosen) => newPassenger('adult', chosen)) };
}

const all = { otherStations: true, allCategories: false };

test.each([
  ['a discount for some categories', withDiscounts(limited), all, [7, 8, 9], [limited]],
  [
    'the same with all trains',
    withDiscounts(limited),
    { ...all, allCategories: true },
    [6, 7, 8, 9],
    [limited],
  ],
  ['one traveller with a discount for all', withDiscounts(limited, everywhere), all, [6, 7, 8, 9], []],
  ['nobody with a discount', { ...travel, passengers: [] }, all, [6, 7, 8, 9], []],
  ['no other stations', withDiscounts(everywhere), { ...all, otherStations: false }, [6, 7, 8], []],
])('with %s the right connections are listed', (_, searched, wishes, hours, limiting) => {
  const { results, limitingDiscounts } = listResults(searched, connections, wishes);
  expect(results.map(({ departure }) => departure.hour)).toEqual(hours);
  expect(limitingDiscounts).toEqual(limiting);
});
