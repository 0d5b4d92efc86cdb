import { type Connection, hasSeatMap, innerLegs } from '#records/connections/connection';
import { isSameStation, type StationCode } from '#records/stations/station-code';

/** Which of the found connections are shown. A list that is empty lets all of them through. */
export interface ResultFilter {
  readonly categories: readonly string[];
  readonly connectionKinds: readonly ('direct' | 'transfer')[];
  readonly seatMaps: readonly ('grm' | 'noGrm')[];
  readonly fromStations: readonly StationCode[];
  readonly toStations: readonly StationCode[];
  /**
   * What counts as one of these stations: 0 is the station itself, another number any metastation of that kind. Here, empty
   * means nothing.
   */
  readonly metastations: readonly number[];
  /** The types of places of which a train has to offer one. */
  readonly placeTypes: readonly number[];
}

export const everyResult: ResultFilter = {
  categories: [],
  connectionKinds: [],
  seatMaps: [],
  fromStations: [],
  toStations: [],
  metastations: [0, 1, 2, 3],
  placeTypes: [],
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
  const placeTypes = legs.flatMap((leg) => leg.placeTypes);
  return (
    admits(filter.categories, categories) &&
    admits(filter.connectionKinds, [innerLegs(connection).length > 0 ? 'transfer' : 'direct']) &&
    admits(filter.seatMaps, [hasSeatMap(connection) ? 'grm' : 'noGrm']) &&
    admitsEnds(connection, filter) &&
    admits(filter.placeTypes, placeTypes)
  );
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
