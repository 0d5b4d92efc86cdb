import { expect, test } from 'vitest';
import { domesticFilter, type FacilityFilter } from './facility-filter';
import { filterOf, filterWords } from './filter-words';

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
