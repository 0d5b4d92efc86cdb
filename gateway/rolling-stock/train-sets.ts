import type { Train } from '../timetable/trains.ts';
import type { CarriagePlace } from './carriage-plan.ts';
import { type CarriageKind, carriagePlans } from './carriages/carriages.ts';

/** What runs as a train. */
export interface TrainSet {
  /** What the seat maps call it: trains behind a locomotive have no name. */
  vehicle: string;
  /** Which of the two services draws it, if any does. */
  seatMap: 'first' | 'second' | undefined;
  /** From left to right. */
  carriages: readonly Carriage[];
  /** All that can be booked. */
  places: readonly TrainPlace[];
  placeTypes: readonly number[];
}

export interface Carriage {
  number: number;
  kind: CarriageKind;
  isInUse: boolean;
  /** 0 stands for berths and the dining car. */
  classes: readonly number[];
}

export interface TrainPlace extends CarriagePlace {
  carriage: number;
}

const VT250 = trainSet({
  vehicle: 'VT250',
  seatMap: 'second',
  kinds: { 1: 'cabFirst', 2: 'openFirst', 3: 'bistro', 4: 'accessible', 5: 'open', 6: 'open', 7: 'cabOpen' },
});

const VT161 = trainSet({
  vehicle: 'VT161',
  seatMap: 'first',
  kinds: {
    1: 'cabFirst',
    2: 'mixedVT161',
    3: 'bistro',
    4: 'accessible',
    5: 'open',
    6: 'open',
    7: 'open',
    8: 'cabOpen',
  },
});

const kindsOfVT84 = { 1: 'cabFirst', 2: 'accessible', 3: 'mixedVT84', 4: 'open', 5: 'cabOpen' } as const;
const VT84 = trainSet({ vehicle: 'VT84', seatMap: 'first', kinds: kindsOfVT84 });
const VT84WithoutMap = trainSet({ vehicle: 'VT84', seatMap: undefined, kinds: kindsOfVT84 });

const kindsBehindLocomotive = {
  11: 'compartmentsFirst',
  12: 'openFirst',
  14: 'bistro',
  15: 'accessible',
  16: 'compartments',
  17: 'compartments',
  18: 'open',
} as const;
const behindLocomotive = trainSet({ vehicle: '', seatMap: 'second', kinds: kindsBehindLocomotive });
const withClosedCarriage = trainSet({
  vehicle: '',
  seatMap: 'second',
  kinds: kindsBehindLocomotive,
  outOfUse: 17,
});

const nightTrain = trainSet({
  vehicle: '',
  seatMap: 'second',
  kinds: {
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
  },
});

/** The lines of regional trains that have a seat map. */
const mappedLines = new Set([
  'Wydma',
  'Pasikonik',
  'Winobranie',
  'Szuwarek',
  'Źródełko',
  'Renesans',
  'Garncarz',
]);

/** A bus has no carriages. */
export function trainSetOf({ category, name, hasBerths }: Train): TrainSet | undefined {
  if (hasBerths) return nightTrain;
  switch (category) {
    case 'VXA':
      return VT250;
    case 'VXB':
      return VT161;
    case 'VXC':
      return name === 'Krzemień' ? withClosedCarriage : behindLocomotive;
    case 'VXD':
      return mappedLines.has(name) ? VT84 : VT84WithoutMap;
    case 'ZKA':
      return undefined;
  }
}

interface Composition {
  vehicle: string;
  seatMap: TrainSet['seatMap'];
  /** By the number of the carriage. */
  kinds: Readonly<Record<number, CarriageKind>>;
  outOfUse?: number;
}

function trainSet({ vehicle, seatMap, kinds, outOfUse }: Composition): TrainSet {
  const carriages = Object.entries(kinds).map(([number, kind]) => ({
    number: Number(number),
    kind,
    isInUse: Number(number) !== outOfUse,
    classes: classesOf(kind),
  }));
  const places = carriages
    .filter(({ kind, isInUse }) => isInUse && kind !== 'dining')
    .flatMap(({ number, kind }) => {
      return carriagePlans[kind].places.map((place) => ({ ...place, carriage: number }));
    });
  return { vehicle, seatMap, carriages, places, placeTypes: [...new Set(places.map(({ type }) => type))] };
}

function classesOf(kind: CarriageKind): readonly number[] {
  if (kind === 'dining') return [0];
  const { places } = carriagePlans[kind];
  return [...new Set(places.map((place) => (place.kind === 1 ? place.travelClass : 0)))];
}
