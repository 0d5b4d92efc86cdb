import { expect, test } from 'vitest';
import { stations } from './stations.ts';

const list = stations.entries.map((station) => ({
  ...station,
  country: String(station.kodEVA).slice(0, 2),
  latitude: Number(station.szerokoscGeograficzna),
  longitude: Number(station.dlugoscGeograficzna),
}));

type Station = (typeof list)[number];

/** Between which latitudes and longitudes each country lies, by its railway number. */
const bounds: Record<string, [south: number, north: number, west: number, east: number]> = {
  22: [44.3, 52.4, 22.1, 40.3],
  24: [53.8, 56.5, 20.9, 26.9],
  51: [49, 54.9, 14.1, 24.2],
  54: [48.5, 51.1, 12, 18.9],
  55: [45.7, 48.6, 16.1, 22.9],
  56: [47.7, 49.7, 16.8, 22.6],
  80: [47.2, 55.1, 5.8, 15.1],
  81: [46.3, 49.1, 9.5, 17.2],
};

function isInItsCountry({ country, latitude, longitude }: Station): boolean {
  const [south, north, west, east] = bounds[country] ?? [0, 0, 0, 0];
  return latitude > south && latitude < north && longitude > west && longitude < east;
}

function hasCodesOfItsCountry({ country, kod, kodEPA, kodEVA }: Station): boolean {
  const fits = country === '51' ? kod > 0 && kod < 10_000 : kod === 0;
  return fits && [kodEPA, kodEVA].every((code) => new RegExp(`^${country}\\d{5}$`).test(String(code)));
}

function kilometresBetween(one: Station, other: Station): number {
  const east = (one.longitude - other.longitude) * Math.cos((one.latitude * Math.PI) / 180);
  return 111 * Math.hypot(one.latitude - other.latitude, east);
}

test('every station lies in the country that its codes tell', () => {
  expect(list.filter((station) => !isInItsCountry(station))).toEqual([]);
  expect(list.filter((station) => !hasCodesOfItsCountry(station))).toEqual([]);
});

test.each(['kod', 'kodEPA', 'kodEVA', 'nazwa'] as const)('no two stations share their "%s"', (key) => {
  const values = list.map((station) => station[key]).filter((value) => value !== 0);
  expect(values.filter((value, index) => values.indexOf(value) !== index)).toEqual([]);
});

test('the stations of a city lie around the entry that stands for it', () => {
  const inCities = list.filter(({ kodAglomeracji }) => kodAglomeracji !== 0);
  const strays = inCities.filter((station) => {
    const city = list.find(({ kod }) => kod === station.kodAglomeracji);
    return !city || city.typ === 0 || kilometresBetween(station, city) > 15;
  });
  expect(strays).toEqual([]);
});

test('the stations suggested first are those that travellers ask for most', () => {
  const suggested = [242, 40, 248, 85, 159, 201];
  expect(suggested.map((code) => list.find(({ kod }) => kod === code)?.nazwa)).toEqual([
    'Warszawa Centralna',
    'Kraków Główny',
    'Gdańsk Główny',
    'Poznań Główny',
    'Wrocław Główny',
    'Katowice',
  ]);
});
