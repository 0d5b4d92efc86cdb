import { placeKindCodes } from '#records/trains/place';
import { type TrainCategory, trainCategories } from '#records/trains/train-categories';

export const facilities = [
  'direct',
  'silentZone',
  'wheelchair',
  'braille',
  'couchette',
  'bed',
  'bike',
] as const;
export type Facility = (typeof facilities)[number];

/** What a traveller wants of the trains. */
export interface FacilityFilter extends Readonly<Record<Facility, boolean>> {
  /** Empty for journeys abroad, where they aren't chosen. */
  readonly categories: readonly TrainCategory[];
}

export const internationalFilter: FacilityFilter = {
  direct: false,
  silentZone: false,
  wheelchair: false,
  braille: false,
  couchette: false,
  bed: false,
  bike: false,
  categories: [],
};

export const domesticFilter: FacilityFilter = { ...internationalFilter, categories: trainCategories };

/** On what a traveller wants to sit or to lie. Who would take a bed as well as a couchette sees the cheaper one. */
export function placeKindWanted({ couchette, bed }: FacilityFilter): number {
  if (couchette) return placeKindCodes.couchette;
  return bed ? placeKindCodes.bed : placeKindCodes.seat;
}

/** One place can't be all of these: a bicycle hangs neither in a silent zone nor in a sleeping car. */
const conflicts: Readonly<Partial<Record<Facility, readonly Facility[]>>> = {
  silentZone: ['couchette', 'bed', 'bike'],
  bike: ['couchette', 'bed', 'silentZone'],
  couchette: ['silentZone', 'bike'],
  bed: ['silentZone', 'bike'],
};

/** Whether something else that was chosen rules it out. */
export function isExcluded(filter: FacilityFilter, facility: Facility): boolean {
  return conflicts[facility]?.some((other) => filter[other]) ?? false;
}

/** Choosing a facility gives up those that don't go with it. */
export function withFacility(filter: FacilityFilter, facility: Facility, chosen: boolean): FacilityFilter {
  const givenUp = chosen ? (conflicts[facility] ?? []) : [];
  return { ...filter, ...Object.fromEntries(givenUp.map((other) => [other, false])), [facility]: chosen };
}

/** Whoever gives up the last category that is offered to them wants them all again. */
export function toggleCategory<Filter extends Pick<FacilityFilter, 'categories'>>(
  filter: Filter,
  category: TrainCategory,
  offered: readonly TrainCategory[],
): Filter {
  const categories = trainCategories.filter(
    (other) => filter.categories.includes(other) !== (other === category),
  );
  const isAnyLeft = offered.some((other) => categories.includes(other));
  return { ...filter, categories: isAnyLeft ? categories : trainCategories };
}

/** The filter that lets all trains through, at home or abroad as the present one. */
export function withoutWishes({ categories }: FacilityFilter): FacilityFilter {
  return categories.length > 0 ? domesticFilter : internationalFilter;
}

export function activeFilterCount(filter: FacilityFilter): number {
  const { length } = filter.categories;
  const choosesCategories = length > 0 && length < trainCategories.length;
  return facilities.filter((facility) => filter[facility]).length + Number(choosesCategories);
}
