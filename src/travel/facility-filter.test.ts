import { expect, test } from 'vitest';
import {
  activeFilterCount,
  domesticFilter,
  type FacilityFilter,
  filterOf,
  filterWords,
  internationalFilter,
  isExcluded,
  toggleCategory,
  withFacility,
} from './facility-filter';

test('a bicycle rules out the places that it cannot stand at', () => {
  const asleep = withFacility(withFacility(domesticFilter, 'bed', true), 'couchette', true);
  expect(asleep).toMatchObject({ bed: true, couchette: true });

  const cycling = withFacility(asleep, 'bike', true);
  expect(cycling).toEqual({ ...domesticFilter, bike: true });
  expect(isExcluded(cycling, 'silentZone')).toBe(true);
  expect(isExcluded(cycling, 'wheelchair')).toBe(false);
  expect(isExcluded(withFacility(cycling, 'bike', false), 'silentZone')).toBe(false);
});

test('categories count as one filter, and giving up the last one brings all back', () => {
  const onlyVxa = (['VXB', 'VXC', 'VXD'] as const).reduce(toggleCategory, domesticFilter);
  expect(onlyVxa.categories).toEqual(['VXA']);
  expect(activeFilterCount(withFacility(onlyVxa, 'direct', true))).toBe(2);
  expect(toggleCategory(onlyVxa, 'VXA')).toEqual(domesticFilter);
  expect([domesticFilter, internationalFilter].map(activeFilterCount)).toEqual([0, 0]);
});

test.each<[string, Partial<FacilityFilter>, words: string[]]>([
  ['nothing in particular', {}, ['VXA', 'VXB', 'VXC', 'VXD', '1', '2']],
  [
    'silence in two kinds of trains',
    { silentZone: true, categories: ['VXA', 'VXC'] },
    ['silentZone', 'VXA', 'VXC', '1', '2'],
  ],
])('a wish for %s is kept in words', (_, wishes, words) => {
  const filter = { ...domesticFilter, ...wishes };
  expect(filterWords(filter)).toEqual(words);
  expect(filterOf(words)).toEqual(filter);
});

test('words without a category mean all trains, and those that can’t go together give up one', () => {
  expect(filterOf(['silentZone', 'bike', '400'])).toEqual({ ...domesticFilter, bike: true });
});
