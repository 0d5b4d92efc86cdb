import { expect, test } from 'vitest';
import { setLanguage } from './translations';
import { withinLine } from './within-line';

test.each([
  ['en', 'At a table', 'at a table'],
  ['en', '6-berth', '6-berth'],
  ['pl', 'Strefa ciszy', 'strefa ciszy'],
  ['pl', 'Z\u00a0rowerem', 'z\u00a0rowerem'],
  ['uk', 'У купе', 'у купе'],
  ['de', 'Am Tisch', 'am Tisch'],
  ['de', 'Beliebiger Platz', 'beliebiger Platz'],
  ['de', 'Ruhebereich', 'Ruhebereich'],
])('within a line in "%s", "%s" is "%s"', async (language, name, shown) => {
  await setLanguage(language);
  expect(withinLine(name)).toBe(shown);
});
