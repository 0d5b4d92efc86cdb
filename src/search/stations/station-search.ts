import { isFlagEnabled } from '#core/operator/feature-flags';
import { t, translatePlural } from '#core/texts/translations';
import { plainWords } from '#records/stations/fold-text';
import { bySlug, isForeignStation, isMetastation, type Station } from '#records/stations/station';
import { isSameStation } from '#records/stations/station-code';
import type { StationDirectory } from '#store/station-directory';
import { namePattern } from './name-pattern';

/** A station or, before anything is typed, the offer to find the one nearest to the traveller. */
export type StationSuggestion = Station | 'nearestStation';

/** What a field takes besides single Polish stations. */
export interface StationKinds {
  readonly metastations: boolean;
  readonly foreign: boolean;
  /** Where the way begins, in the field for its end. */
  readonly otherEnd?: Station | undefined;
}

/** The stations that are offered before anything is typed. */
const firstCodes: readonly number[] = [242, 40, 248, 85, 159, 201];

/**
 * What the field offers for a typed text: names that begin with it before those that only contain it. The other end of the way is
 * among them only when nothing else is.
 */
export function suggestStations(
  directory: StationDirectory,
  text: string,
  kinds: StationKinds,
): readonly StationSuggestion[] {
  const found = findStations(directory, text, kinds);
  const { otherEnd } = kinds;
  const others = found.filter(
    (station) => !otherEnd || station === 'nearestStation' || !isSameStation(station.code, otherEnd.code),
  );
  return others.length > 0 ? others : found;
}

function findStations(
  directory: StationDirectory,
  text: string,
  kinds: StationKinds,
): readonly StationSuggestion[] {
  const words = plainWords(text);
  if (words === '') {
    return ['nearestStation', ...directory.stations.filter(({ code }) => firstCodes.includes(code.value))];
  }
  const code = Number(words);
  return ofKinds(code > 0 ? withCode(directory, code) : withName(directory, words), kinds);
}

/** The stations among these that a field takes. */
export function ofKinds(stations: readonly Station[], { metastations, foreign }: StationKinds): Station[] {
  const allowed = metastations && isFlagEnabled('allowMetastations');
  return stations.filter(
    (station) => (allowed || station.type !== 'metastation') && (foreign || !isForeignStation(station)),
  );
}

/** The same without where the way begins: neither that station nor, as one of them would stand for the other, its whole city. */
export function elsewhere(stations: readonly Station[], kinds: StationKinds): Station[] {
  const { otherEnd } = kinds;
  return ofKinds(stations, kinds).filter((station) => !otherEnd || !isSameByAgglomeration(station, otherEnd));
}

/** Whether they are one station, or a city and a station in it, by the agglomeration that both name. */
export function isSameByAgglomeration(one: Station, other: Station): boolean {
  const isSameCity = one.agglomerationCode > 0 && one.agglomerationCode === other.agglomerationCode;
  return isSameStation(one.code, other.code) || (isSameCity && (isMetastation(one) || isMetastation(other)));
}

function withCode({ stations }: StationDirectory, code: number): Station[] {
  const found = [
    ...stations.filter((station) => station.code.value === code),
    ...stations.filter((station) => station.evaCode.value === code),
  ];
  const names = found.map(({ name }) => name);
  return found.filter(({ name }, place) => names.indexOf(name) === place).toSorted(bySlug);
}

/** The station of just that name stands first: "Łódź" before "Łódź Chojny". */
function withName({ byName }: StationDirectory, typed: string): Station[] {
  const pattern = namePattern(typed);
  const named: Station[] = [];
  const beginning: Station[] = [];
  const containing: Station[] = [];
  for (const { station, words } of byName) {
    const place = words.search(pattern);
    if (words === typed) named.push(station);
    else if (place === 0) beginning.push(station);
    else if (place > 0) containing.push(station);
  }
  const first = [...named, ...beginning];
  const codes = new Set(first.map(({ code }) => code.value));
  return [...first, ...containing.filter(({ code }) => !codes.has(code.value))];
}

/** What the screen reader tells about the suggestions: how many stations there are, and the first of them. */
export function suggestionsAloud(suggestions: readonly StationSuggestion[]): string {
  const stations = suggestions.filter((suggestion) => suggestion !== 'nearestStation');
  if (stations.length < suggestions.length) return t('sHintInputStationFocus');
  if (stations.length === 0) return t('sStationTypeaheadNotFound');
  const names = stations.slice(0, 3).map(({ name }) => name);
  return translatePlural('sStationTypeaheadFound.length', stations.length, { names: names.join(', ') });
}
