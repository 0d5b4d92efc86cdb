import type { AskedStation } from './asked-station.ts';
import { type Category, lines, type Stop } from './lines.ts';
import { isPolish } from './trains.ts';

/** How one gets from one station to another in Poland. */
export interface LineWay {
  /** From the first station to the last. */
  readonly stations: readonly number[];
  readonly kilometres: number;
  /** Where one changes trains. */
  readonly changes: readonly number[];
}

type Stops = readonly Stop[];

/** By how much a way may be longer than the shortest one. Any further, it leads somewhere else first. */
const longestDetour = 1.2;

/** The same for a way with fewer changes, as most people would rather stay on their train. */
const longestForComfort = 1.5;

/**
 * The shortest first. They have as few changes as it takes to get there without going far out of one's way and, where that is
 * possible at all, within the kilometres that are wanted.
 */
export function waysBetween(
  from: AskedStation,
  to: AskedStation,
  categories: readonly Category[],
  wanted: number,
): readonly LineWay[] {
  if (from.stations.some((station) => to.stations.includes(station))) return [];
  const suitable = lines
    .filter(({ category }) => categories.includes(category))
    .map(({ stops }) => stops.filter(({ station }) => isPolish(station)));
  const ways = fewestChanges(suitable, from.stations, to.stations, wanted).flatMap((changes) =>
    waysOver(suitable, from.stations, changes, to.stations),
  );
  const shortest = Math.min(...ways.map(({ kilometres }) => kilometres));
  return ways
    .filter(({ kilometres }) => kilometres <= longestDetour * shortest)
    .toSorted(
      (one, other) => one.kilometres - other.kilometres || one.stations.length - other.stations.length,
    );
}

/** The shortest way to a station. */
type Reach = Pick<LineWay, 'kilometres' | 'changes'>;

/** The places to change at, for each way that is worth taking. */
function fewestChanges(
  suitable: readonly Stops[],
  from: readonly number[],
  to: readonly number[],
  wanted: number,
): readonly (readonly number[])[] {
  const start = new Map<number, Reach>(from.map((station) => [station, { kilometres: 0, changes: [] }]));
  const byTrains = [start];
  for (
    let last = start, next = withAnotherTrain(suitable, last);
    next;
    next = withAnotherTrain(suitable, last)
  ) {
    byTrains.push(next);
    last = next;
  }
  const arrivals = byTrains.map((reached) => lastChanges(suitable, reached, to));
  const shortestOf = (ways: readonly Reach[]) => Math.min(...ways.map(({ kilometres }) => kilometres));
  const shortest = Math.min(...arrivals.map(shortestOf));
  const comfortable = longestForComfort * shortest;
  const longest = shortest <= wanted ? Math.min(comfortable, wanted) : comfortable;
  const fewest = arrivals.find((ways) => shortestOf(ways) <= longest) ?? [];
  const near = fewest.filter(({ kilometres }) => kilometres <= longestDetour * shortestOf(fewest));
  return [...new Map(near.map(({ changes }) => [changes.join(), changes])).values()];
}

/** What is reached with one train more, or nothing if that makes no way shorter. */
function withAnotherTrain(
  suitable: readonly Stops[],
  reached: ReadonlyMap<number, Reach>,
): Map<number, Reach> | undefined {
  const further = new Map(reached);
  let isShorter = false;
  for (const stops of suitable) {
    let boarded: Reach | undefined;
    for (const { station, kilometre } of stops) {
      const here = boarded && { ...boarded, kilometres: boarded.kilometres + kilometre };
      if (here && here.kilometres < (further.get(station)?.kilometres ?? Number.POSITIVE_INFINITY)) {
        further.set(station, here);
        isShorter = true;
      }
      const before = reached.get(station);
      if (before && (!here || before.kilometres < here.kilometres)) {
        boarded = { kilometres: before.kilometres - kilometre, changes: changesAt(before, station) };
      }
    }
  }
  return isShorter ? further : undefined;
}

/** The ways that end with one train more, by each place where one can change to it. */
function lastChanges(
  suitable: readonly Stops[],
  reached: ReadonlyMap<number, Reach>,
  to: readonly number[],
): readonly Reach[] {
  return suitable.flatMap((stops) => {
    const end = foremost(stops, to);
    return stops.slice(0, end ? stops.indexOf(end) : 0).flatMap(({ station, kilometre }) => {
      const before = reached.get(station);
      if (!before || !end || to.includes(station)) return [];
      return {
        kilometres: before.kilometres + end.kilometre - kilometre,
        changes: changesAt(before, station),
      };
    });
  });
}

/** Where the way begins, nobody changes. */
function changesAt({ kilometres, changes }: Reach, station: number): readonly number[] {
  return kilometres === 0 ? [] : [...changes, station];
}

/** By all trains that go from change to change. */
function waysOver(
  suitable: readonly Stops[],
  from: readonly number[],
  changes: readonly number[],
  to: readonly number[],
): readonly LineWay[] {
  const places = [from, ...changes.map((station) => [station]), to];
  return (
    places
      .slice(1)
      .map((end, index) => suitable.flatMap((stops) => partOf(stops, places[index] ?? [], end) ?? []))
      .reduce((ways, parts) =>
        ways.flatMap((way) =>
          parts.map((part) => ({
            stations: [...way.stations, ...part.stations.slice(1)],
            kilometres: way.kilometres + part.kilometres,
          })),
        ),
      )
      // Who passes a station twice has changed too late.
      .filter(({ stations }) => new Set(stations).size === stations.length)
      .map((way) => ({ ...way, changes }))
  );
}

function partOf(
  stops: Stops,
  from: readonly number[],
  to: readonly number[],
): Omit<LineWay, 'changes'> | undefined {
  const [start, end] = [foremost(stops, from), foremost(stops, to)];
  if (!start || !end || start.kilometre >= end.kilometre) return undefined;
  const stations = stops.slice(stops.indexOf(start), stops.indexOf(end) + 1).map(({ station }) => station);
  return { stations, kilometres: end.kilometre - start.kilometre };
}

/** Of the stations of a city, where one gets on or off. */
function foremost(stops: Stops, stations: readonly number[]): Stop | undefined {
  for (const station of stations) {
    const stop = stops.find((one) => one.station === station);
    if (stop) return stop;
  }
  return undefined;
}
