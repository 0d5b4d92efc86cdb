import { expect, test } from 'vitest';
import { formatPrice } from './format-price';

test.each([
  [12345, undefined, '123,45 zł'],
  [0, undefined, '0,00 zł'],
  [5, undefined, '0,05 zł'],
  [-550, undefined, '-5,50 zł'],
  [1234567, 'EUR', '12 345,67 EUR'],
])('%i grosze with the symbol %s are written as %s', (grosze, symbol, text) => {
  expect(formatPrice(grosze, symbol).replaceAll('\u00a0', ' ')).toBe(text);
});
