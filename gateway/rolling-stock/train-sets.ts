/*
 * Puts carriage plans together into whole trains, once at load, and picks the set for a given
 * train. `trainSet` turns a list of numbered kinds into carriages, then gathers their bookable
 * places and the types among them. Every train of a category gets the same object, so callers must
 * not change it.
 */
import type { Category } from '../timetable/lines.ts';
import type { Train } from '../timetable/trains.ts';
import type { CarriagePlace } from './carriage-plan.ts';
import { type CarriageKind, carriagePlans } from './carriages/carriages.ts';

/** The carriages that run as a train. */
export interface TrainSet {
  /** Carriages behind a locomotive have no name together. */
  name: 'VT250' | 'VT161' | 'VT84' | '';
  /** From left to right. */
  carriages: readonly Carriage[];
  /** All that can be booked. */
  places: readonly TrainPlace[];
  /**
   * Each type once, in ascending order.
   */
  placeTypes: readonly number[];
}

export interface Carriage {
  number: number;
  kind: CarriageKind;
  /**
   * A closed carriage stays in `carriages`, but its places are missing from `places` and
   * `placeTypes`.
   */
  isInUse: boolean;
  /** 0 stands for berths and the dining car. */
  classes: readonly number[];
}

/**
 * Seat numbers start again in each carriage, so a place is only identified together with its
 * carriage.
 */
export interface TrainPlace extends CarriagePlace {
  carriage: number;
}

/** Kinds of carriages by their number. */
type Composition = Readonly<Record<number, CarriageKind>>;

const behindLocomotive: Composition = {
  11: 'compartmentsFirst',
  12: 'openFirst',
  14: 'bistro',
  15: 'accessible',
  16: 'compartments',
  17: 'compartments',
  18: 'open',
};

const byDay: Record<Category, TrainSet | undefined> = {
  VXA: trainSet('VT250', {
    1: 'cabFirst',
    2: 'openFirst',
    3: 'bistro',
    4: 'accessible',
    5: 'open',
    6: 'open',
    7: 'cabOpen',
  }),
  VXB: trainSet('VT161', {
    1: 'cabFirst',
    2: 'mixedVT161',
    3: 'bistro',
    4: 'accessible',
    5: 'open',
    6: 'open',
    7: 'open',
    8: 'cabOpen',
  }),
  VXC: trainSet('', behindLocomotive),
  VXD: trainSet('VT84', { 1: 'cabFirst', 2: 'accessible', 3: 'mixedVT84', 4: 'open', 5: 'cabOpen' }),
  ZKA: undefined,
};

const byNight = trainSet('', {
  1: 'beds',
  2: 'beds',
  3: 'couchettes',
  4: 'couchettes',
  5: 'couchettes',
  6: 'dining',
  7: 'compartmentsFirst',
  8: 'accessible',
  9: 'compartments',
  10: 'compartments',
  11: 'open',
  12: 'open',
});

/** On this line one carriage runs along closed. */
const withClosedCarriage = { line: 'Krzemień', set: trainSet('', behindLocomotive, 17) };

/** A bus has no carriages. */
export function trainSetOf({ category, name, hasBerths }: Train): TrainSet | undefined {
  // Berths are asked about first, so a night train gets this set whatever its name or category.
  if (hasBerths) return byNight;
  return name === withClosedCarriage.line ? withClosedCarriage.set : byDay[category];
}

export function hasKitchen(train: Train): boolean {
  // A train without a set, such as a bus, has no kitchen.
  return trainSetOf(train)?.carriages.some(({ kind }) => kind === 'bistro' || kind === 'dining') ?? false;
}

function trainSet(name: TrainSet['name'], composition: Composition, outOfUse?: number): TrainSet {
  // Whole-number keys come out in ascending order however they are written, so carriages run left
  // to right by number. They come as strings, hence the conversion.
  const carriages = Object.entries(composition).map(([key, kind]) => {
    const number = Number(key);
    return { number, kind, isInUse: number !== outOfUse, classes: classesOf(kind) };
  });
  // The plan of the dining car does have seats, 11 to 26, but they are not for booking.
  const places = carriages
    .filter(({ kind, isInUse }) => isInUse && kind !== 'dining')
    .flatMap(({ number, kind }) => {
      return carriagePlans[kind].places.map((place) => ({ ...place, carriage: number }));
    });
  const placeTypes = new Set(places.map(({ type }) => type));
  // Without the comparison, numbers would sort as text, with 50 before 6.
  return { name, carriages, places, placeTypes: [...placeTypes].toSorted((one, other) => one - other) };
}

function classesOf(kind: CarriageKind): readonly number[] {
  if (kind === 'dining') return [0];
  const { places } = carriagePlans[kind];
  // A mixed carriage gives both classes in the order of its places: `mixedVT161` gives 1, 2.
  return [...new Set(places.map((place) => (place.kind === 1 ? place.travelClass : 0)))];
}
