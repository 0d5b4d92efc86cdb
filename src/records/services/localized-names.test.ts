import { expect, test } from 'vitest';
import { textFor } from './localized-names';

test.each([
  [{ pl: 'Wagon', en: 'Car', de: 'Wagen' }, 'de', 'Wagen'],
  [{ pl: 'Wagon', en: 'Car', de: '' }, 'de', 'Car'],
  [{ pl: 'Wagon', en: '' }, 'de', 'Wagon'],
  [{ pl: '', en: 'Car' }, 'de', 'Car'],
  [{ pl: '', en: 'Car' }, 'pl', ''],
  [{}, 'uk', ''],
  [{ pl: 'Bilet w jedną stronę' }, 'pl', 'Bilet w\u00a0jedną stronę'],
])('of the names %j the one for "%s" is "%s"', (names, language, text) => {
  const list = Object.entries(names).map(([language, text]) => ({ language, text }));
  expect(textFor(list, language)).toBe(text);
});
