import type { AskedStation } from './asked-station.ts';
import { type Category, type Line, lines, type Stop } from './lines.ts';
import { isPolish } from './trains.ts';

/** How one gets from one station to another in Poland: on one line, or on two. */
export interface LineWay {
  /** From the first station to the last. */
  readonly stations: readonly number[];
  readonly kilometres: number;
  readonly changeAt?: number;
}

/** By how much a way may be longer than the shortest one. Any further, it leads somewhere else first. */
const longestDetour = 1.2;

/** The shortest first. A change is looked for only where no train goes all the way. */
export function waysBetween(
  from: AskedStation,
  to: AskedStation,
  categories: readonly Category[],
): readonly LineWay[] {
  if (from.stations.some((station) => to.stations.includes(station))) return [];
  const suitable = lines.filter(({ category }) => categories.includes(category));
  const direct = suitable.flatMap(({ stops }) => partOf(stops, from.stations, to.stations) ?? []);
  const ways = (direct.length > 0 ? direct : waysWithChange(suitable, from, to)).filter(({ stations }) =>
    stations.every(isPolish),
  );
  const shortest = Math.min(...ways.map(({ kilometres }) => kilometres));
  return ways
    .filter(({ kilometres }) => kilometres <= longestDetour * shortest)
    .toSorted(
      (one, other) => one.kilometres - other.kilometres || one.stations.length - other.stations.length,
    );
}

function waysWithChange(
  suitable: readonly Line[],
  { stations: from }: AskedStation,
  { stations: to }: AskedStation,
): readonly LineWay[] {
  const last = suitable.filter(({ stops }) => foremost(stops, to));
  return suitable.flatMap(({ stops }) => {
    const start = foremost(stops, from);
    return stops.slice(start ? stops.indexOf(start) + 1 : stops.length).flatMap(({ station: changeAt }) => {
      const toChange = partOf(stops, from, [changeAt]);
      return last.flatMap((line) => {
        const rest = partOf(line.stops, [changeAt], to);
        if (!toChange || !rest) return [];
        const stations = [...toChange.stations, ...rest.stations.slice(1)];
        // Who passes a station twice has changed too late.
        if (new Set(stations).size < stations.length) return [];
        return { stations, kilometres: toChange.kilometres + rest.kilometres, changeAt };
      });
    });
  });
}

function partOf(stops: readonly Stop[], from: readonly number[], to: readonly number[]): LineWay | undefined {
  const [start, end] = [foremost(stops, from), foremost(stops, to)];
  if (!start || !end || start.kilometre >= end.kilometre) return undefined;
  const stations = stops.slice(stops.indexOf(start), stops.indexOf(end) + 1).map(({ station }) => station);
  return { stations, kilometres: end.kilometre - start.kilometre };
}

/** Of the stations of a city, where one gets on or off. */
function foremost(stops: readonly Stop[], stations: readonly number[]): Stop | undefined {
  for (const station of stations) {
    const stop = stops.find((one) => one.station === station);
    if (stop) return stop;
  }
  return undefined;
}
