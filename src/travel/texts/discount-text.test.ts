import { expect, test } from 'vitest';
import { setLanguage } from '#core/texts/translations';
import type { SaleDiscount } from '#records/offers/sale-discount';
import { polishOnly } from '#records/services/localized-names';
import { exampleTariff } from '#travel/example-tariff';
import { discountAmounts, discountClasses, discountTitle } from './discount-text';
import { onlyTrainsOf } from './discount-trains';
import { findDiscounts } from './find-discounts';

const { discounts } = await exampleTariff();

function discountOf(code: number): SaleDiscount {
  const found = discounts.find((discount) => discount.code === code);
  if (!found) throw new Error(`The tariff has no discount ${code}`);
  return found;
}

test.each([
  ['en', 'pe', undefined],
  ['en', 'PEN', 'Pensioner'],
  ['pl', 'eme', 'Emeryt lub rencista'],
  ['pl', 'uczen', 'Uczeń do 24 lat'],
  ['de', 'schuler', 'Schüler/in unter 24'],
  ['uk', 'ПЕН', 'Пенсіонер'],
])('in "%s", "%s" finds %s', async (language, typed, first) => {
  await setLanguage(language);
  const found = findDiscounts(discounts, typed);
  if (first) expect(found.map(discountTitle)[0]).toBe(first);
  else expect(found).toEqual(discounts);
});

const described = (description: string) => ({
  ...discountOf(1020),
  name: polishOnly('Inwalida II gr. i I gr.'),
  description: polishOnly(description),
});

test.each([
  ['pl', 'klasa 1 - ---%, klasa 2 - 51%', '2. klasa', '51%'],
  ['en', 'klasa 1 - 30%, klasa 2 - 51%', '1st class: 30%, 2nd class: 51%', '30%/51%'],
  ['de', 'klasa 1 - ---%, klasa 2 - 51%', '2. Klasse', '51 %'],
  ['uk', 'klasa 1 - UUT%, klasa 2 - UUT%', '1 клас, 2 клас', 'UUT'],
  ['en', '50% w pociągach nocnych', '50% w pociągach nocnych', '50%'],
])('in "%s" the discount "%s" is "%s", in short "%s"', async (language, description, classes, amounts) => {
  await setLanguage(language);
  const discount = described(description);
  const texts = [discountClasses(discount), discountAmounts(discount)];
  expect(texts.map((text) => text.replaceAll('\u00a0', ' '))).toEqual([classes, amounts]);
});

test('a card tells the groups of disabled travellers in full', async () => {
  await setLanguage('pl');
  expect(discountTitle(described(''))).toBe('Inwalida druga grupa i\u00a0pierwsza grupa');
});

test('a discount tells its trains where not all know it', () => {
  expect(onlyTrainsOf(discountOf(1600))).toEqual(['VXC', 'VXD']);
  expect(onlyTrainsOf(discountOf(1020))).toBeUndefined();
});
