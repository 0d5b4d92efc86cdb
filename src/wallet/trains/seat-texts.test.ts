import { expect, test } from 'vitest';
import { setLanguage } from '#core/texts/translations';
import { numberText, withinLine } from './seat-texts';

test.each([
  [31, '31'],
  [0, '–'],
  [Number.NaN, '–'],
])('of the seat number %d a ticket shows %s', (number, text) => {
  expect(numberText(number)).toBe(text);
});

test.each([
  ['en', 'At a table', 'at a table'],
  ['en', '6-berth', '6-berth'],
  ['pl', 'Strefa ciszy', 'strefa ciszy'],
  ['uk', 'У купе', 'у купе'],
  ['de', 'Am Tisch', 'am Tisch'],
  ['de', 'Ruhebereich', 'Ruhebereich'],
])('within a line in "%s", "%s" is "%s"', async (language, name, shown) => {
  await setLanguage(language);
  expect(withinLine(name)).toBe(shown);
});
