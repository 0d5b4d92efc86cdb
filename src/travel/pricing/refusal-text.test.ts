import { expect, test } from 'vitest';
import type { AppLanguage } from '#core/texts/language';
import { loadRoomTexts, setLanguage } from '#core/texts/translations';
import { refusalText } from './refusal-text';

const texts = [
  { language: 'pl', text: 'Błąd 254' },
  { language: 'en', text: 'No ticket for this train' },
];

test.each<[AppLanguage, code: number, RegExp]>([
  ['pl', 254, /^Nie udało się przygotować biletu/],
  ['en', 254, /^No ticket for this train$/],
  ['de', 254, /^Wir konnten dein Ticket nicht vorbereiten/],
  ['pl', 7, /^Błąd 254$/],
])('in %s, refusal %i is told in words that help', async (language, code, text) => {
  await setLanguage(language);
  await loadRoomTexts();
  expect(refusalText({ state: 'refused', messages: [{ code, texts }], distanceKm: 0 })).toMatch(text);
});
