import { stations } from '../reference/stations.ts';

/** What a traveller asks for: one station, or all those of a city. */
export interface AskedStation {
  code: number;
  /** 0 is a station, 1 a city, 2 a station that also stands for its city. */
  type: number;
  /** The foremost station of a city comes first. */
  stations: readonly number[];
}

const city = 1;

/** A code that nobody knows stands for no station. */
export function askedStation(code: number): AskedStation {
  const type = stations.entries.find(({ kod, kodEVA }) => code === (kod || kodEVA))?.typ;
  if (!type) return { code, type: 0, stations: type === 0 ? [code] : [] };
  const ofCity = stations.entries.filter(
    ({ kodAglomeracji, typ }) => kodAglomeracji === code && typ !== city,
  );
  return { code, type, stations: ofCity.map(({ kod }) => kod) };
}
