/*
 * Checks how a discount is searched for and put into words, against the discounts of the example
 * tariff, which are loaded once for the whole module. The language is state that the tests share,
 * so those that depend on it set it before they read any text.
 */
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
  // An entry without an expected title stands for a search that narrows nothing: "pe" gives back
  // the whole list in its old order.
  if (first) expect(found.map(discountTitle)[0]).toBe(first);
  else expect(found).toEqual(discounts);
});

test('a card tells the groups in full, the classes that count, and each percentage once', async () => {
  await setLanguage('pl');
  const described = (description: string) => ({
    ...discountOf(1020),
    name: polishOnly('Inwalida II gr. i I gr.'),
    description: polishOnly(description),
  });
  expect(discountTitle(described(''))).toBe('Inwalida druga grupa i pierwsza grupa');
  const secondClass = described('klasa 1 - ---%, klasa 2 - 51%');
  expect([discountClasses(secondClass), discountAmounts(secondClass)]).toEqual(['klasa 2 51%', '51%']);
  // Both classes carry the same label here, so the amounts name it once, while the classes still
  // list it for each.
  const staff = described('klasa 1 - UUT%, klasa 2 - UUT%');
  expect([discountClasses(staff), discountAmounts(staff)]).toEqual(['klasa 1 UUT, klasa 2 UUT', 'UUT']);
  expect(discountAmounts(described('klasa 1 - 30%, klasa 2 - 51%'))).toBe('30%/51%');
});

test('a discount tells its trains where not all know it', () => {
  expect(onlyTrainsOf(discountOf(1600))).toEqual(['VXC', 'VXD']);
  expect(onlyTrainsOf(discountOf(1020))).toBeUndefined();
});
