import { expect, test } from 'vitest';
import { numberText } from './seat-texts';

test.each([
  [31, '31'],
  [0, '–'],
  [Number.NaN, '–'],
])('of the seat number %d a ticket shows %s', (number, text) => {
  expect(numberText(number)).toBe(text);
});
