import { expect, test } from 'vitest';
import { bydgoszcz, exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { emptyRoute, type TravelRoute } from '#travel/travel';
import { domesticFilter, internationalFilter } from './facility-filter';
import { connectionSearchRequest } from './search-request';

const travel = exampleTravel(gdansk, poznan, bydgoszcz);

test('a search names the day, the stations and what the trains should offer', () => {
  const filter = { ...domesticFilter, direct: true, couchette: true, bed: true, wheelchair: true };
  expect(connectionSearchRequest({ ...travel, filter })).toEqual({
    metoda: 'wyszukajPolaczenia',
    dataWyjazdu: '2026-05-10 00:00:00',
    dataPrzyjazdu: '',
    stacjaWyjazdu: 7,
    stacjaPrzyjazdu: 30,
    liczbaPolaczen: 0,
    polaczeniaNajszybsze: 0,
    polaczeniaBezposrednie: 1,
    czasNaPrzesiadkeMin: 10,
    czasNaPrzesiadkeMax: 600,
    liczbaPrzesiadekMax: 3,
    braille: 0,
    stacjePrzez: [{ stacjaPrzez: 12, czasNaPrzesiadke: 10 }],
    rodzajeMiejsc: ['2', '3'],
    typyMiejsc: ['6'],
    kategoriePociagow: ['VXA', 'VXB', 'VXC', 'VXD', 'ZKA'],
  });
});

test('what is not chosen is not sent', () => {
  const request = connectionSearchRequest({ ...travel, route: emptyRoute, filter: internationalFilter });
  expect(request).toMatchObject({ stacjaWyjazdu: 0, stacjaPrzyjazdu: 0 });
  expect(Object.keys(JSON.parse(JSON.stringify(request))).at(-1)).toBe('braille');
});

test.each<[number, TravelRoute['changeTimeMode'], least: number, most: number]>([
  [45, 'atLeast', 45, 600],
  [45, 'notLongerThan', 0, 45],
  [0, 'notLongerThan', 0, 600],
])('%i minutes for a change, %s, are sent as %i to %i', (changeMinutes, changeTimeMode, least, most) => {
  const route = { ...travel.route, changeMinutes, changeTimeMode };
  expect(connectionSearchRequest({ ...travel, route })).toMatchObject({
    czasNaPrzesiadkeMin: least,
    czasNaPrzesiadkeMax: most,
  });
});
