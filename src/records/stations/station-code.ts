import { countryOfRailway } from './railway-countries';

/**
 * A number that names a station, in one of the systems that do so:
 * - `ibnr`: the short number of a Polish station, up to four digits
 * - `epa`, `eva`: seven digits, abroad too
 * - `station`: the sale service's own number, up to four digits
 */
export interface StationCode {
  readonly kind: 'ibnr' | 'epa' | 'eva' | 'station';
  /** 0 where no number was given, -1 for one that doesn't fit its system. */
  readonly value: number;
}

const none = 0;
const invalid = -1;

export function stationCode(kind: StationCode['kind'], value: number | null | undefined): StationCode {
  if (!value) return { kind, value: none };
  const { length } = String(value);
  const fits = kind === 'epa' || kind === 'eva' ? length === 7 : length <= 4;
  return { kind, value: value > 0 && fits ? value : invalid };
}

/** A code of unknown kind, which its length tells. */
export function stationCodeOf(value: number): StationCode {
  return stationCode(String(value).length > 4 ? 'eva' : 'ibnr', value);
}

/** Whether there is a number, and one that fits its system. */
export function isKnown({ value }: StationCode): boolean {
  return value > 0;
}

export function isSameStation(one: StationCode, other: StationCode): boolean {
  return one.kind === other.kind && one.value === other.value;
}

/** The number of the railway, and with it of the country, that an EVA code begins with. */
export function railwayOf({ kind, value }: StationCode): number | undefined {
  return kind === 'eva' ? Math.floor(value / 100_000) : undefined;
}

/** The country that an EVA code tells, in lower case. */
export function countryOf(code: StationCode): string | undefined {
  const railway = railwayOf(code);
  return railway === undefined ? undefined : countryOfRailway(railway);
}

export function isForeign(code: StationCode): boolean {
  return code.kind === 'eva' && isKnown(code) && countryOf(code) !== 'pl';
}
