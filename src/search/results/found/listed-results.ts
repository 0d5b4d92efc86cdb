import { isBefore, type VxcDateTime } from '#core/time/warsaw-time';
import type { Connection } from '#records/connections/connection';
import { isSameStation, type StationCode } from '#records/stations/station-code';
import { replacementBus } from '#records/trains/train-categories';
import { type SeasonLimits, whyNotOn } from '#tickets/season/season-reservation';
import type { ShownTrains } from '#travel/basket';
import { isOtherStation } from '#travel/texts/connection-facts';
import { onlyTrainsOf, trainsOf } from '#travel/texts/discount-trains';
import type { Travel } from '#travel/travel';

/** What a search gives to choose from: the connections that can still be caught, in the order in which they leave. */
export function dayResults(found: readonly Connection[], now: VxcDateTime): readonly Connection[] {
  return found
    .filter(({ departure }) => !isBefore(departure, now))
    .toSorted(
      (one, other) =>
        one.departure.epochMilliseconds - other.departure.epochMilliseconds ||
        one.arrival.epochMilliseconds - other.arrival.epochMilliseconds,
    );
}

interface ListedTravel extends Pick<Travel, 'route' | 'passengers'> {
  /** Of the season ticket, where only a seat is bought. */
  readonly season?: SeasonLimits | undefined;
}

/** What of a day's connections is listed for a travel, and what leaves others out: a season ticket, or some discounts. */
export function listResults(
  { route, passengers, season }: ListedTravel,
  connections: readonly Connection[],
  shown: Required<ShownTrains>,
) {
  const { fromStation, toStation } = route;
  const obstacles = connections.map((connection) => season && whyNotOn(season, connection));
  const valid = connections.filter((_, place) => !obstacles[place]);
  const admitted = filterResults(valid, {
    ...everyResult,
    fromStations: fromStation ? [fromStation.code] : [],
    toStations: toStation ? [toStation.code] : [],
    metastations: everyResult.metastations.filter((kind) => shown.otherStations || !isOtherStation(kind)),
  });
  const { discounts, categories } = limitedDiscounts(season ? [] : passengers);
  // Discounts hold on the buses that run instead of trains too.
  const discounted =
    discounts.length > 0 && categories.length > 0
      ? filterResults(admitted, { ...everyResult, categories: [...categories, replacementBus] })
      : admitted;
  return {
    valid,
    seasonObstacles: obstacles.filter((obstacle) => obstacle !== undefined),
    results: shown.allCategories ? admitted : discounted,
    limitingDiscounts: discounted.length < admitted.length ? discounts : [],
  };
}

type Discount = NonNullable<Travel['passengers'][number]['discount']>;

interface LimitedDiscounts {
  /** Those that hold in some categories of trains only, each once. */
  readonly discounts: readonly Discount[];
  /** The categories in which at least one of the travellers pays less. */
  readonly categories: readonly string[];
}

function limitedDiscounts(passengers: Travel['passengers']): LimitedDiscounts {
  const chosen = passengers.flatMap(({ discount }): readonly Discount[] => (discount ? [discount] : []));
  const different = [...new Map(chosen.map((discount) => [discount.code, discount])).values()];
  return {
    discounts: different.filter((discount) => onlyTrainsOf(discount)),
    categories: [...new Set(different.flatMap(trainsOf))],
  };
}

/** Which of the found connections are shown. A list that is empty lets all of them through. */
export interface ResultFilter {
  readonly categories: readonly string[];
  readonly fromStations: readonly StationCode[];
  readonly toStations: readonly StationCode[];
  /**
   * What counts as one of these stations: 0 is the station itself, another number any metastation of that kind. Here, empty
   * means nothing.
   */
  readonly metastations: readonly number[];
}

export const everyResult: ResultFilter = {
  categories: [],
  fromStations: [],
  toStations: [],
  metastations: [0, 1, 2, 3],
};

export function filterResults(
  connections: readonly Connection[],
  filter: ResultFilter,
): readonly Connection[] {
  return connections.filter((connection) => passes(connection, filter));
}

function passes(connection: Connection, filter: ResultFilter): boolean {
  const { legs } = connection;
  const categories = legs.map((leg) => leg.category);
  return admits(filter.categories, categories) && admitsEnds(connection, filter);
}

function admits<Value>(chosen: readonly Value[], values: readonly Value[]): boolean {
  return chosen.length === 0 || values.some((value) => chosen.includes(value));
}

function admitsEnds({ legs }: Connection, { fromStations, toStations, metastations }: ResultFilter): boolean {
  const first = legs.at(0);
  const last = legs.at(-1);
  if (!first || !last) return false;
  const admitsEnd = (chosen: readonly StationCode[], station: StationCode, metastation: number) =>
    chosen.length === 0 ||
    (metastation > 0 && metastations.includes(metastation)) ||
    (metastations.includes(0) && chosen.some((code) => isSameStation(code, station)));
  return (
    admitsEnd(fromStations, first.fromStation, first.fromMetastation) &&
    admitsEnd(toStations, last.toStation, last.toMetastation)
  );
}
