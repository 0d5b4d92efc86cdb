import { expect, test } from 'vitest';
import { type TrainCategory, trainCategories } from '#records/trains/train-categories';
import {
  activeFilterCount,
  domesticFilter,
  type FacilityFilter,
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
  const give = (filter: FacilityFilter, category: TrainCategory) =>
    toggleCategory(filter, category, trainCategories);
  const onlyVxa = (['VXB', 'VXC', 'VXD'] as const).reduce(give, domesticFilter);
  expect(onlyVxa.categories).toEqual(['VXA']);
  expect(activeFilterCount(withFacility(onlyVxa, 'direct', true))).toBe(2);
  expect(give(onlyVxa, 'VXA')).toEqual(domesticFilter);
  expect([domesticFilter, internationalFilter].map(activeFilterCount)).toEqual([0, 0]);
  // With a season ticket for two categories, the last of them is the last one.
  const withTicket = ['VXC', 'VXD'] as const;
  const onlyVxc = toggleCategory(domesticFilter, 'VXD', withTicket);
  expect(activeFilterCount(onlyVxc)).toBe(1);
  expect(toggleCategory(onlyVxc, 'VXC', withTicket)).toEqual(domesticFilter);
});
