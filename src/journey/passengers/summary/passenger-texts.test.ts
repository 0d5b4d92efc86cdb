import { beforeEach, expect, test } from 'vitest';
import { setLanguage } from '#core/texts/translations';
import type { SaleDiscount } from '#records/offers/sale-discount';
import { fromLanguageMap, polishOnly } from '#records/services/localized-names';
import { withRoute } from '#travel/change-route';
import {
  berlin,
  exampleDefaults,
  exampleReservation,
  exampleTravel,
  gdansk,
  poznan,
} from '#travel/example-travel';
import { newPassenger } from '#travel/party/passenger';
import type { Travel } from '#travel/travel';
import { discountTexts, discountTextsWithAge, newDiscounts, partyText } from './passenger-texts';

beforeEach(() => setLanguage('pl'));

function passengerWith(code: number, name: string) {
  const discount: SaleDiscount = {
    ...(exampleDefaults.discount as SaleDiscount),
    code,
    name: polishOnly(name),
  };
  return newPassenger('adult', discount);
}

const student = passengerWith(1510, 'Student');
const normal = passengerWith(1010, 'Normalny');
const travel = { ...exampleTravel(gdansk, poznan), passengers: [student, normal, student] };
const withOffer = (code: number) => ({ ...travel, offer: travel.offer && { ...travel.offer, code } });
const abroad = withRoute(
  exampleTravel(gdansk, poznan),
  { ...travel.route, toStation: berlin },
  exampleDefaults,
);

test.each<[string, Travel, readonly string[]]>([
  ['a party, in the order of its discounts', travel, ['2x Student', '1x Normalny']],
  ['a seat for a season ticket', exampleReservation(travel), ['1x Rezerwacja']],
  ['a journey abroad', abroad, ['1x Dorosły']],
  [
    'a name that just fits',
    { ...travel, passengers: [passengerWith(1, 'x'.repeat(25))] },
    [`1x ${'x'.repeat(25)}`],
  ],
  [
    'a name that is too long',
    { ...travel, passengers: [passengerWith(1, 'x'.repeat(26))] },
    [`1x ${'x'.repeat(25)}...`],
  ],
])('%s', (_, shown, texts) => {
  expect(discountTexts(shown)).toEqual(texts);
});

test.each<[Travel, string]>([
  [travel, '3 osoby dorosłe'],
  [withOffer(4), '3 osoby dorosłe · Bilet rodzinny'],
  [withOffer(14), '3 osoby dorosłe · Bilet grupowy'],
  [withOffer(15), '3 osoby dorosłe · Karta Dużej Rodziny'],
  [
    { ...travel, passengers: [student, newPassenger<SaleDiscount>('child', undefined)] },
    '1 osoba dorosła, 1 dziecko',
  ],
  [exampleReservation(travel), 'Rezerwacja'],
])('one line tells who travels (%#)', (shown, text) => {
  expect(partyText(shown).replaceAll('\u00a0', ' ')).toBe(text);
});

test.each([
  ['pl', 'Dziecko', ['1 rok', '2 lata', '5 lat', '12 lat', '22 lata']],
  ['uk', 'Дитина', ['1 рік', '2 роки', '5 років', '12 років', '22 роки']],
])(
  'children of one discount are told apart by their age, in the words of "%s"',
  async (language, name, ages) => {
    await setLanguage(language);
    const discount = { ...exampleDefaults.discount, name: fromLanguageMap({ pl: 'Dziecko', uk: 'Дитина' }) };
    const child = newPassenger('child', discount as SaleDiscount);
    const children = [1, 2, 5, 12, 22, 1].map((years) => ({
      ...child,
      birthDate: travel.departure.toPlainDate().subtract({ years }),
    }));
    expect(discountTextsWithAge({ ...travel, passengers: [...children, child] })).toEqual([
      ...ages.map((age, place) => `${place === 0 ? 2 : 1}x ${name} (${age})`),
      `1x ${name}`,
    ]);
  },
);

test('only discounts that nobody had before are new, each once', () => {
  const pensioner = passengerWith(1390, 'Emeryt');
  const changed = { ...travel, passengers: [normal, pensioner, pensioner] };
  expect(newDiscounts(travel, changed)).toEqual(['Emeryt']);
  expect(newDiscounts(changed, { ...travel, passengers: [normal] })).toEqual([]);
});
