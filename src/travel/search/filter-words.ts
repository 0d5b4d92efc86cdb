import { trainCategories } from '#records/trains/train-categories';
import { domesticFilter, type FacilityFilter, facilities, withFacility } from './facility-filter';

/** The words by which the account service keeps a filter. They name both classes too, which nobody chooses here. */
export function filterWords(filter: FacilityFilter): readonly string[] {
  return [...facilities.filter((facility) => filter[facility]), ...filter.categories, '1', '2'];
}

/** The filter for a journey at home that such words describe. Without a category all are wanted. */
export function filterOf(words: readonly string[]): FacilityFilter {
  const categories = trainCategories.filter((category) => words.includes(category));
  return facilities
    .filter((facility) => words.includes(facility))
    .reduce<FacilityFilter>((filter, facility) => withFacility(filter, facility, true), {
      ...domesticFilter,
      categories: categories.length > 0 ? categories : trainCategories,
    });
}
