/*
 * Checks each criterion of filterResults alone, and then several together, on three connections
 * told apart by their departure hour. Each row overrides a part of everyResult, so the criteria
 * that it doesn't name let everything through.
 */
import { expect, test } from 'vitest';
import { stationCodeOf } from '#records/stations/station-code';
import { exampleConnections } from './example-connections';
import { everyResult, filterResults } from './result-filter';

const warsaw = 33;
const krakow = 80;
const gdansk = 7;

const connections = exampleConnections(
  ['07:00', '09:00', { kategoriaPociagu: 'VXA', stacjaWyjazdu: warsaw, stacjaPrzyjazdu: krakow, grm: 1 }],
  [
    '08:00',
    '11:00',
    { kategoriaPociagu: 'VXB', stacjaWyjazdu: warsaw, stacjaPrzyjazdu: gdansk },
    { kategoriaPociagu: 'VXC', stacjaWyjazdu: gdansk, stacjaPrzyjazdu: krakow, typyMiejsc: [6, 24] },
  ],
  ['09:00', '12:00', { kategoriaPociagu: 'VXD', stacjaPrzyjazdu: gdansk, stacjaPrzyjazduMeta: 2 }],
);

const toKrakow = { toStations: [stationCodeOf(krakow)] };

// Within one list any match is enough: place type 24 on the second leg admits 08:00, though no
// train has 52. Between lists all must agree: in the last row 07:00 fails for its seat map and
// 08:00 for its change, which leaves 09:00.
test.each([
  [{}, ['07', '08', '09']],
  [{ categories: ['VXA', 'VXC'] }, ['07', '08']],
  [{ connectionKinds: ['direct'] }, ['07', '09']],
  [{ connectionKinds: ['transfer'] }, ['08']],
  [{ connectionKinds: ['direct', 'transfer'] }, ['07', '08', '09']],
  [{ seatMaps: ['grm'] }, ['07']],
  [{ seatMaps: ['noGrm'] }, ['08', '09']],
  [{ placeTypes: [24, 52] }, ['08']],
  [{ fromStations: [stationCodeOf(warsaw)], metastations: [0] }, ['07', '08']],
  [{ ...toKrakow, metastations: [0] }, ['07', '08']],
  [toKrakow, ['07', '08', '09']],
  [{ ...toKrakow, metastations: [2] }, ['09']],
  [{ ...toKrakow, metastations: [0, 2], seatMaps: ['noGrm'], connectionKinds: ['direct'] }, ['09']],
] as const)('the filter %j shows the connections of %j', (filter, hours) => {
  const shown = filterResults(connections, { ...everyResult, ...filter });
  expect(shown.map(({ departure }) => `0${departure.hour}`)).toEqual(hours);
});
