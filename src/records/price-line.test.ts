/*
 * Checks which line `findLine` picks from one shared list for different wishes.
 */
import { expect, test } from 'vitest';
import { money } from './money';
import { findLine, type PriceLine } from './price-line';

/**
 * The cast lets a line carry only the fields that the filter and the sort look at.
 */
const lines = [
  { placeKind: 1, travelClass: 2, priceType: 5, price: money({ gross: 9_900 }) },
  { placeKind: 1, travelClass: 2, priceType: 1, price: money({ gross: 4_900 }) },
  { placeKind: 1, travelClass: 2, priceType: 1, price: money({ gross: 5_900 }) },
  { placeKind: 1, travelClass: 1, priceType: 1, price: money({ gross: 8_900 }) },
  { placeKind: 2, travelClass: 2, priceType: 1, price: money({ gross: 12_900 }), offer: 4 },
] as PriceLine[];

// The first wish matches three lines: the special price of 9900 sorts last, and 5900 beats 4900.
test.each([
  [{ placeKind: 1, travelClass: 2 }, 5_900],
  [{ placeKind: 1 }, 8_900],
  [{ placeKind: 2, offer: 4 }, 12_900],
  [{ placeKind: 2, offer: 1 }, undefined],
  [{ placeKind: 3 }, undefined],
])('the price for %j is %s', (wanted, gross) => {
  expect(findLine(lines, wanted)?.price.gross).toBe(gross);
});
