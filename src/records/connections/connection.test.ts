import * as v from 'valibot';
import { expect, test } from 'vitest';
import { postSale } from '#core/gateway/sale-api';
import { formatApiDate, now, startOfDay } from '#core/time/warsaw-time';
import { logged } from '#test-device';
import { foundConnections, innerLegs } from './connection';

const dates = { dataWyjazdu: '2026-03-05 07:40:00', dataPrzyjazdu: '2026-03-05 10:05:00' };
const direct = { ...dates, czasJazdy: 145, czasNaPrzesiadke: 0, pociagi: [dates] };

function read(...polaczenia: unknown[]) {
  return v.parse(foundConnections, { bledy: [], polaczenia });
}

function readLeg(train: object) {
  return read({ ...direct, pociagi: [{ ...dates, ...train }] })[0]?.legs[0];
}

test('a connection is read with its trains', () => {
  const train = {
    ...dates,
    stacjaWyjazdu: 242,
    stacjaPrzyjazdu: 8_010_100,
    stacjaPrzyjazduMeta: 2,
    nrPociagu: 1_305,
    kategoriaPociagu: 'VXA',
    uwagi: ['RP'],
    typyMiejsc: [0, 24, -1],
    grm: 1,
    informacjePasazerskie: [{ trescPL: 'Uwaga', trescEN: null }],
    przedzialPlec: [1, 2],
  };
  const [connection] = read({ ...direct, pociagi: [train, dates] });
  if (!connection) throw new Error('It was left out');

  expect(formatApiDate(connection.departure)).toBe('2026-03-05 07:40:00');
  expect(connection.legs[0]).toMatchObject({
    fromStation: { kind: 'ibnr', value: 242 },
    toStation: { kind: 'eva', value: 8_010_100 },
    toMetastation: 2,
    trainNumber: 1_305,
    category: 'VXA',
    remarks: ['RP'],
    placeTypes: [24],
    passengerNotes: [
      [
        { language: 'pl', text: 'Uwaga' },
        { language: 'en', text: '' },
      ],
    ],
    compartmentGenders: ['male', 'female'],
  });
  expect(innerLegs(connection)).toEqual([connection.legs[1]]);
});

test('of a train only its two dates are needed', () => {
  expect(readLeg({ uwagi: null, grm: 2 })).toMatchObject({
    trainNumber: 0,
    category: '',
    durationMinutes: 145,
    remarks: [],
    seatMapKind: 'noGrm',
    compartmentGenders: ['any'],
  });
});

test('a duration that is not told follows from the times, also in the night in which the clocks change', () => {
  const night = { dataWyjazdu: '2026-03-29 01:30:00', dataPrzyjazdu: '2026-03-29 03:30:00' };
  expect(read({ ...direct, ...night, czasJazdy: 0 })[0]?.durationMinutes).toBe(60);
});

test.each([
  ['without its arrival', { ...direct, dataPrzyjazdu: undefined }],
  ['with a date that is none', { ...direct, dataWyjazdu: 'soon' }],
  ['without trains', { ...direct, pociagi: [] }],
  ['with a train without dates', { ...direct, pociagi: [dates, { nrPociagu: 1_305 }] }],
  ['that is nothing', null],
])('a connection %s is logged and left out, and the others stay', (_, bad) => {
  expect(read(bad, direct)).toHaveLength(1);
  expect(logged()).toContain('wyszukajPolaczenia exception');
});

test('an entry of a list that can not be read costs only itself', () => {
  expect(readLeg({ rodzajeMiejsc: [1, 'two', 3] })).toMatchObject({ placeKinds: [1, 3] });
});

test('all that the gateway finds can be read', async () => {
  const found = await postSale(
    {
      metoda: 'wyszukajPolaczenia',
      dataWyjazdu: formatApiDate(startOfDay(now()).add({ days: 1 })),
      dataPrzyjazdu: '',
      stacjaWyjazdu: 242,
      stacjaPrzyjazdu: 85,
      liczbaPolaczen: 0,
      polaczeniaNajszybsze: 0,
      polaczeniaBezposrednie: 0,
      czasNaPrzesiadkeMin: 0,
      czasNaPrzesiadkeMax: 600,
      liczbaPrzesiadekMax: 2,
      braille: 0,
    },
    foundConnections,
  );
  expect(found.length).toBeGreaterThan(0);
  expect(logged()).not.toContain('exception');
  for (const { departure, legs } of found) {
    expect(legs[0]).toMatchObject({ departure, fromStation: { kind: 'ibnr', value: 242 } });
  }
});

test.each([
  ['without the list', {}, false],
  ['of connections that can’t be read', { polaczenia: [null, { ...direct, pociagi: [] }] }, false],
  ['without connections', { polaczenia: [] }, true],
])('an answer %s', (_, answer, isOne) => {
  expect(v.safeParse(foundConnections, { bledy: [], ...answer }).success).toBe(isOne);
});
