import { expect, test } from 'vitest';
import { foldText, plainWords } from './fold-text';

test.each([
  ['Łódź Żabieniec', 'Lodz Zabieniec', 'Lodz Zabieniec'],
  ['Ärger in Köln, ÜBER', 'Aerger in Koeln, UeBER', 'Arger in Koln, UBER'],
  ['Großræs København Šiauliai', 'Grossraes Kobenhavn Siauliai', 'Grossras Kobenhavn Siauliai'],
  // Written with a letter and its mark apart, as some keyboards do.
  ['Mu\u0308nchen Gdan\u0301sk', 'Muenchen Gdansk', 'Munchen Gdansk'],
])('"%s" is "%s" in plain letters, or "%s" without its umlauts', (text, expanded, reduced) => {
  expect(foldText(text)).toBe(expanded);
  expect(foldText(text, 'reduced')).toBe(reduced);
});

test('what parts words, and how often, makes no difference', () => {
  expect(plainWords('  Kędzierzyn-Koźle  ')).toBe('kedzierzyn kozle');
  expect(plainWords('Frankfurt (Oder)')).toBe('frankfurt oder');
  expect(plainWords(' .- ')).toBe('');
});
