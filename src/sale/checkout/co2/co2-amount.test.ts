import { beforeAll, expect, test } from 'vitest';
import { loadRoomTexts, setLanguage, t } from '#core/texts/translations';
import { co2AmountOf, validateCo2Amount } from './co2-amount';

beforeAll(async () => {
  await setLanguage('en');
  await loadRoomTexts();
});

test.each([
  ['1', 100],
  ['12,5', 1_250],
  ['19.99', 1_999],
  ['19000', 1_900_000],
  ['19000,00', 1_900_000],
])('%s zł can be given for the climate', (text, amount) => {
  expect(validateCo2Amount(text)).toBeUndefined();
  expect(co2AmountOf(text)).toBe(amount);
});

test.each([
  ['', 'validationRequired'],
  ['12.345', 'validationDecimalAmount'],
  ['1e3', 'validationDecimalAmount'],
  ['-5', 'validationDecimalAmount'],
  ['0,99', 'validationGreaterOrEqualThanCompensationAmount'],
  ['19000.01', 'validationLessOrEqualThanCompensationAmount'],
] as const)('"%s" is refused as "%s" says', (text, key) => {
  const bounds = { minAmount: '1,00\u00a0zł', maxAmount: '19\u00a0000,00\u00a0zł' };
  expect(validateCo2Amount(text)).toBe(t(key, bounds));
});
