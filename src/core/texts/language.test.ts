import { expect, test } from 'vitest';
import { languageOf } from './language';

test.each([
  ['EN', 'en'],
  ['de_AT', 'de'],
  ['uk-UA', 'uk'],
  ['pl', 'pl'],
  ['fr', 'pl'],
  ['iw', 'pl'],
  ['', 'pl'],
  ['not a language', 'pl'],
])('for "%s" the app speaks "%s"', (code, language) => {
  expect(languageOf(code)).toBe(language);
});
