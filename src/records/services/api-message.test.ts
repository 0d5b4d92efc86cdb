import { expect, test } from 'vitest';
import { messageText } from './api-message';

const polish = { language: 'pl', text: 'Brak miejsc' };
const english = { language: 'en', text: 'No seats' };

test.each([
  [[english, polish], 'en', 'No seats'],
  [[english, polish], 'de', 'Brak miejsc'],
  [[{ ...english, text: '' }, polish], 'en', 'Brak miejsc'],
  [[english], 'de', ''],
  ['Taken', 'de', 'Taken'],
])('of the texts %j the one for "%s" is "%s"', (texts, language, text) => {
  expect(messageText({ code: 42, texts }, language)).toBe(text);
});
