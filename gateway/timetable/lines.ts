/*
 * Turns the table of lines into two `Line` objects per row, one for each direction, once, when the
 * module is first imported. Station names in a row are looked up among the reference stations,
 * whose coordinates give the kilometres, while the departures get their train numbers and
 * weekdays. An unknown station or weekday letter throws, so the import fails instead of a line
 * going missing.
 */
import { readFileSync } from 'node:fs';
import { stations } from '../reference/stations.ts';

/** From the fastest train to the slowest, and the bus that replaces one. */
export type Category = 'VXA' | 'VXB' | 'VXC' | 'VXD' | 'ZKA';

export interface Stop {
  /** The code that the app asks with. */
  station: number;
  kilometre: number;
}

export interface Line {
  category: Category;
  name: string;
  hasBerths: boolean;
  stops: readonly Stop[];
  departures: readonly Departure[];
}

export interface Departure {
  trainNumber: number;
  time: string;
  /** From 1, a Monday, to 7. */
  weekdays: readonly number[];
}

type Station = (typeof stations.entries)[number];

/**
 * Keyed by what follows the five characters of the time: "06:10C" leaves on days 6 and 7.
 */
const weekdaysOf: Record<string, readonly number[]> = {
  '': [1, 2, 3, 4, 5, 6, 7],
  A: [1, 2, 3, 4, 5],
  B: [1, 2, 3, 4, 5, 7],
  C: [6, 7],
};

/** Rails take a longer way than a bird. */
const detour = 1.2;

const stationsByName = new Map(stations.entries.map((station) => [station.nazwa, station]));

/** Each line twice: there and back. */
export const lines: readonly Line[] = readFileSync(new URL('lines.tsv', import.meta.url), 'utf8')
  .trim()
  .split('\n')
  .filter((row) => !row.startsWith('#'))
  .flatMap(readLine);

function readLine(row: string): Line[] {
  const [number, category, name = '', berths, there = '', back = '', stops = ''] = row.split('\t');
  const way = stops.split(', ').map(stationNamed);
  const shared = { category: category as Category, name, hasBerths: berths === 'beds' };
  return [
    { ...shared, stops: withKilometres(way), departures: readDepartures(there, Number(number)) },
    {
      ...shared,
      stops: withKilometres(way.toReversed()),
      departures: readDepartures(back, Number(number) + 1),
    },
  ];
}

function readDepartures(text: string, firstNumber: number): Departure[] {
  return text.split(' ').map((departure, index) => {
    const weekdays = weekdaysOf[departure.slice(5)];
    if (!weekdays) throw new Error(`On which days does a train leave at "${departure}"?`);
    // Steps of two keep both directions of a row apart: from 100, there gets 100, 102, 104 and
    // back gets 101, 103, 105.
    return { trainNumber: firstNumber + 2 * index, time: departure.slice(0, 5), weekdays };
  });
}

function stationNamed(name: string): Station {
  const station = stationsByName.get(name);
  if (!station) throw new Error(`No station is called "${name}"`);
  return station;
}

function withKilometres(way: readonly Station[]): Stop[] {
  let kilometre = 0;
  return way.map((station, index) => {
    const before = way[index - 1];
    // At least 1, so that kilometres rise at every stop even between close neighbours; `partOf` in
    // line-ways.ts finds no way between stops with equal ones. Ten kilometres by air count as 12.
    if (before) kilometre += Math.max(1, Math.round(kilometresBetween(before, station) * detour));
    return { station: station.kod || station.kodEVA, kilometre };
  });
}

function kilometresBetween(one: Station, other: Station): number {
  const latitude = Number(one.szerokoscGeograficzna);
  const north = Number(other.szerokoscGeograficzna) - latitude;
  const east = Number(other.dlugoscGeograficzna) - Number(one.dlugoscGeograficzna);
  // A degree of latitude is about 111 km, and one of longitude shrinks with the cosine of the
  // latitude: at 60° it counts 55.5 km.
  return 111 * Math.hypot(north, east * Math.cos((latitude * Math.PI) / 180));
}
