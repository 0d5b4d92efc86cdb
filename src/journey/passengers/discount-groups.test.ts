/*
 * Checks that passengers with one discount are counted by age, and that the word for years takes
 * the right plural form in Polish and Ukrainian.
 */
import { expect, test } from 'vitest';
import { setLanguage } from '../../core/texts/translations';
import type { SaleDiscount } from '../../records/offers/sale-discount';
import { fromLanguageMap } from '../../records/services/localized-names';
import { exampleDefaults, exampleTravel, gdansk, poznan } from '../example-travel';
import { newPassenger } from '../travel/passenger';
import { discountTextsWithAge } from './discount-groups';

const discount: SaleDiscount = {
  ...(exampleDefaults.discount as SaleDiscount),
  name: fromLanguageMap({ pl: 'Dziecko', uk: 'Дитина' }),
};

/**
 * The birthday falls on the day of departure, 10 May 2026, so the new year of age counts already:
 * born in 2025 means 1.
 */
function bornIn(year: number) {
  return {
    ...newPassenger('child', discount),
    birthDate: Temporal.PlainDate.from({ year, month: 5, day: 10 }),
  };
}

test.each([
  [
    'pl',
    [
      '2x Dziecko (1 rok)',
      '1x Dziecko (2 lata)',
      '1x Dziecko (5 lat)',
      '1x Dziecko (12 lat)',
      '1x Dziecko (22 lata)',
      '1x Dziecko',
    ],
  ],
  [
    'uk',
    [
      '2x Дитина (1 рік)',
      '1x Дитина (2 роки)',
      '1x Дитина (5 років)',
      '1x Дитина (12 років)',
      '1x Дитина (22 роки)',
      '1x Дитина',
    ],
  ],
])('children of one discount are told apart by their age, in the words of "%s"', async (language, texts) => {
  await setLanguage(language);
  // The ages are 1, 2, 5, 12, 22 and 1 again. The last child joins the first one's group, and the
  // passenger added below has no birth date and so no age.
  const children = [2025, 2024, 2021, 2014, 2004, 2025].map(bornIn);
  const passengers = [...children, newPassenger('child', discount)];
  expect(discountTextsWithAge({ ...exampleTravel(gdansk, poznan), passengers })).toEqual(texts);
});
