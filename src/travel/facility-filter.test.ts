import { expect, test } from 'vitest';
import {
  activeFilterCount,
  domesticFilter,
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
