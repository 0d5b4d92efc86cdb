/*
 * Pins down where `firstSentence` ends a text: at a full stop before a capital, otherwise at its
 * limit of length.
 */
import { expect, test } from 'vitest';
import { firstSentence } from './first-sentence';

test.each([
  ['Uwaga. Pociąg jedzie inną trasą.', 'Uwaga.'],
  ['W 2. klasie bilet kosztuje 59.00 zł. Kup go wcześniej.', 'W 2. klasie bilet kosztuje 59.00 zł.'],
  ['Autobus odjeżdża z ul. Dworcowej. Nie zabiera rowerów.', 'Autobus odjeżdża z ul. Dworcowej.'],
  ['Der Zug hält nicht.\n„Ersatz“ fährt um 8.', 'Der Zug hält nicht.'],
])('"%s" begins with "%s"', (text, beginning) => {
  expect(firstSentence(text)).toBe(beginning);
});

test('a single endless sentence is cut', () => {
  // 320 letters and a last stop that nothing follows: the cut at 200 leaves 50 times "tak ", less
  // the last space.
  expect(firstSentence(`${'tak '.repeat(80)}.`)).toBe(`${'tak '.repeat(50).trimEnd()}…`);
});
