/*
 * Checks how options are found by title or subtitle, and how typing leads to a title's beginning,
 * with names that have accents, a stroke or Cyrillic letters.
 */
import { expect, test } from 'vitest';
import { findOptionStart, findOptions } from './option-search';

/**
 * The order matters, as the last test expects places in this list.
 */
const countries = [
  { title: 'Łotwa', subtitle: 'LV' },
  { title: 'Österreich', subtitle: 'AT' },
  { title: 'Polska' },
  { title: 'Україна', subtitle: 'UA' },
  { title: 'Wybrzeże Kości Słoniowej', subtitle: 'CI' },
];

test.each([
  ['', ['Łotwa', 'Österreich', 'Polska', 'Україна', 'Wybrzeże Kości Słoniowej']],
  ['lot', ['Łotwa']],
  ['oster', ['Österreich']],
  ['OESTER', ['Österreich']],
  ['украі', ['Україна']],
  [' kosci  slon', ['Wybrzeże Kości Słoniowej']],
  ['ua', ['Україна']],
  ['xyz', []],
])('"%s" finds %j', (typed, found) => {
  expect(findOptions(countries, typed).map(({ title }) => title)).toEqual(found);
});

test('typing in a list leads to a title that begins so, not to one that has it inside', () => {
  // "Łotwa" and "Polska" hold an "o" as well, but only "Österreich", at place 1, begins with it.
  expect(findOptionStart(countries, 'o')).toBe(1);
  expect(findOptionStart(countries, 'ska')).toBe(-1);
});
