import * as v from 'valibot';
import { expect, test } from 'vitest';
import { setLanguage } from '#core/texts/translations';
import { priceCheckResult } from '#records/price-check';
import { classPriceText } from './class-price-text';

async function textOf(line: object, isUnavailable = false, cache = 0) {
  await setLanguage('en');
  const answer = { ceny: [{ rodzajMiejscaKod: 1, cena: 1_234, ...line }], kodKorelacji: '', cache };
  const [read] = v.parse(priceCheckResult, answer).lines;
  return read && classPriceText(read, isUnavailable).replaceAll('\u00a0', ' ');
}

test.each([
  [{}, '12,34 zł'],
  [{ rodzajMiejscaKod: 3 }, 'from 12,34 zł'],
  [{ cenaEuro: 290 }, '12,34 zł\n2,90 €'],
])('a place with %j costs "%s"', async (line, text) => {
  expect(await textOf(line)).toBe(text);
});

test('a remembered price may have risen', async () => {
  expect(await textOf({}, false, 1)).toBe('from 12,34 zł');
});

test('a place that can’t be had has a star at its price, or none', async () => {
  expect(await textOf({ cena: 0 }, true)).toBe('0,00 zł*');
  expect(await textOf({ cena: -1, cenaEuro: 290 }, true)).toBe('Not available');
});
