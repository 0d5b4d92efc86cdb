import { Temporal } from 'temporal-polyfill';
import * as v from 'valibot';
import { expect, test } from 'vitest';
import { commercialAttributes } from '../reference/commercial-attributes.ts';
import { placeTypes } from '../reference/place-types.ts';
import { timetableService } from './timetable-service.ts';

const [warsaw, centralna, krakow, gdansk, gdynia, zakopane] = [1, 242, 40, 248, 1034, 1409];
const [hel, zamosc, kielce, berlin, katowice, lviv] = [1138, 1410, 1165, 8011160, 201, 2200025];
const poznan = 85;

const time = v.pipe(v.string(), v.regex(/^\d{4}-\d\d-\d\dT\d\d:\d\d:00\+0[12]:00$/));
const whole = v.pipe(v.number(), v.integer(), v.minValue(0));
const some = v.pipe(v.number(), v.integer(), v.minValue(1));
const among = <const Option extends string | number>(...options: Option[]) => v.array(v.picklist(options));

const train = v.strictObject({
  stacjaWyjazdu: some,
  stacjaPrzyjazdu: some,
  stacjaWyjazduMeta: v.picklist([0, 1, 2]),
  stacjaPrzyjazduMeta: v.picklist([0, 1, 2]),
  nrPociagu: some,
  kategoriaPociagu: v.picklist(['VXA', 'VXB', 'VXC', 'VXD', 'ZKA']),
  nazwaPociagu: v.pipe(v.string(), v.nonEmpty()),
  dataWyjazdu: time,
  dataPrzyjazdu: time,
  czasJazdy: some,
  uwagi: among(...commercialAttributes.entries.map(({ symbol }) => symbol)),
  rodzajeMiejsc: among(1, 2, 3),
  typyMiejsc: among(...placeTypes.entries.map(({ kod }) => kod)),
  grm: v.picklist([0, 1]),
  informacjePasazerskie: v.array(v.record(v.string(), v.string())),
  kilometry: some,
  przedzialPlec: v.optional(among(0, 1, 2, 3)),
});

const answer = v.strictObject({
  bledy: v.tuple([]),
  polaczenia: v.array(
    v.strictObject({
      dataWyjazdu: time,
      dataPrzyjazdu: time,
      czasJazdy: some,
      czasNaPrzesiadke: whole,
      pociagi: v.pipe(v.array(train), v.minLength(1), v.maxLength(3)),
    }),
  ),
});

type Connection = v.InferOutput<typeof answer>['polaczenia'][number];

function post(request: object) {
  return timetableService().request('/', { method: 'POST', body: JSON.stringify(request) });
}

/** A Wednesday, unless the test asks for another day. */
async function search(from: number, to: number, more: object = {}): Promise<Connection[]> {
  const response = await post({
    urzadzenieNr: 900,
    metoda: 'wyszukajPolaczenia',
    dataWyjazdu: '2027-01-13 00:00:00',
    dataPrzyjazdu: '',
    stacjaWyjazdu: from,
    stacjaPrzyjazdu: to,
    liczbaPolaczen: 0,
    polaczeniaNajszybsze: 0,
    polaczeniaBezposrednie: 0,
    czasNaPrzesiadkeMin: 0,
    czasNaPrzesiadkeMax: 600,
    liczbaPrzesiadekMax: 2,
    braille: false,
    ...more,
  });
  return v.parse(answer, await response.json()).polaczenia;
}

function trainsOf(connections: readonly Connection[]) {
  return connections.flatMap(({ pociagi }) => pociagi);
}

test('a day between two large cities has dozens of direct trains, in order', async () => {
  const connections = await search(centralna, krakow);
  expect(connections.length).toBeGreaterThanOrEqual(60);
  const departures = connections.map(({ dataWyjazdu }) => dataWyjazdu);
  expect(departures).toEqual(departures.toSorted());
  expect(departures.every((departure) => departure.startsWith('2027-01-13'))).toBe(true);
  expect(connections.find(({ pociagi }) => pociagi[0]?.nrPociagu === 1002)).toEqual({
    dataWyjazdu: '2027-01-13T08:17:00+01:00',
    dataPrzyjazdu: '2027-01-13T10:36:00+01:00',
    czasJazdy: 139,
    czasNaPrzesiadke: 0,
    pociagi: [
      expect.objectContaining({
        stacjaWyjazdu: centralna,
        stacjaPrzyjazdu: krakow,
        nazwaPociagu: 'Latarnik',
      }),
    ],
  });
});

test.each([
  [gdansk, zakopane],
  [hel, zamosc],
  [zamosc, berlin],
  [lviv, gdynia],
  [warsaw, katowice],
])('from %i to %i each train waits for the one before', async (from, to) => {
  const connections = await search(from, to);
  expect(connections).not.toEqual([]);
  for (const { pociagi, czasJazdy, czasNaPrzesiadke, dataWyjazdu, dataPrzyjazdu } of connections) {
    const waits = pociagi.slice(1).map((next, index) => {
      const before = pociagi[index];
      expect(next.stacjaWyjazdu).toBe(before?.stacjaPrzyjazdu);
      return (Date.parse(next.dataWyjazdu) - Date.parse(before?.dataPrzyjazdu ?? '')) / 60_000;
    });
    expect(Math.min(5, ...waits)).toBe(5);
    expect(czasNaPrzesiadke).toBe(waits.reduce((sum, wait) => sum + wait, 0));
    expect(czasJazdy).toBe((Date.parse(dataPrzyjazdu) - Date.parse(dataWyjazdu)) / 60_000);
  }
});

test.each([
  ['an ordinary night', '2027-01-13', '2027-01-13T21:50:00+01:00', '2027-01-14T07:16:00+01:00'],
  ['the night with an hour less', '2027-03-27', '2027-03-27T21:50:00+01:00', '2027-03-28T08:16:00+02:00'],
  ['the night with an hour more', '2027-10-30', '2027-10-30T21:50:00+02:00', '2027-10-31T06:16:00+01:00'],
])('in %s the night train takes as long as ever', async (_, day, departure, arrival) => {
  const question = { dataWyjazdu: `${day} 00:00:00`, rodzajeMiejsc: ['2', '3'] };
  expect(await search(gdansk, zakopane, question)).toMatchObject([
    {
      dataWyjazdu: departure,
      dataPrzyjazdu: arrival,
      czasJazdy: 566,
      pociagi: [{ uwagi: expect.arrayContaining(['RR', 'LW', 'SW', 'JP']) }],
    },
  ]);
});

test('travellers learn of every kind of place: seats by day, and by night also couchettes and beds', async () => {
  const kindsOn = async (more: object) => {
    const [train] = trainsOf(await search(gdansk, krakow, more));
    const places = placeTypes.entries.filter(({ kod }) => train?.typyMiejsc.includes(kod));
    return new Set(places.flatMap(({ rodzajeMiejsc }) => rodzajeMiejsc));
  };
  expect(await kindsOn({ kategoriePociagow: ['VXA'] })).toEqual(new Set([1]));
  expect(await kindsOn({ rodzajeMiejsc: ['3'] })).toEqual(new Set([1, 2, 3]));
});

test('one of the night trains has compartments for anybody', async () => {
  const question = { rodzajeMiejsc: ['3'], polaczeniaBezposrednie: true };
  const [[sowa], [nocnyMarek]] = [
    trainsOf(await search(poznan, krakow, question)),
    trainsOf(await search(gdansk, krakow, question)),
  ];
  expect([sowa?.przedzialPlec, nocnyMarek?.przedzialPlec]).toEqual([undefined, [1, 2, 3]]);
});

test('a train that set out before midnight can be boarded after it', async () => {
  const [first] = await search(centralna, krakow, { liczbaPolaczen: 1 });
  expect(first).toMatchObject({ dataWyjazdu: '2027-01-13T02:17:00+01:00', pociagi: [{ nrPociagu: 5000 }] });
});

test('a city stands for all its stations, and the answer tells that it did', async () => {
  const [first] = trainsOf(await search(warsaw, krakow));
  expect(first).toMatchObject({ stacjaWyjazdu: centralna, stacjaWyjazduMeta: 1, stacjaPrzyjazduMeta: 0 });
});

test('a middle station is passed, or stayed at for as long as asked', async () => {
  const passing = await search(centralna, krakow, {
    stacjePrzez: [{ stacjaPrzez: kielce, czasNaPrzesiadke: 0 }],
  });
  expect(new Set(trainsOf(passing).map(({ nazwaPociagu }) => nazwaPociagu))).toEqual(new Set(['Krzemień']));

  const staying = await search(centralna, krakow, {
    stacjePrzez: [{ stacjaPrzez: kielce, czasNaPrzesiadke: 90 }],
  });
  expect(staying).not.toEqual([]);
  for (const { pociagi, czasNaPrzesiadke } of staying) {
    expect(pociagi.slice(1).map(({ stacjaWyjazdu }) => stacjaWyjazdu)).toContain(kielce);
    expect(czasNaPrzesiadke).toBeGreaterThanOrEqual(90);
  }
});

test('only trains that have all that is asked for are found', async () => {
  const trains = trainsOf(
    await search(gdansk, krakow, { typyMiejsc: ['24'], kategoriePociagow: ['VXB', 'VXC'] }),
  );
  expect(trains).not.toEqual([]);
  expect(trains.filter(({ typyMiejsc }) => !typyMiejsc.includes(24))).toEqual([]);
  expect(trains.filter(({ kategoriaPociagu }) => !/VX[BC]/.test(kategoriaPociagu))).toEqual([]);
});

test('changes take no less and no more time than asked', async () => {
  const patient = await search(gdansk, zakopane, { czasNaPrzesiadkeMin: 60 });
  expect(patient.some(({ pociagi }) => pociagi.length > 1)).toBe(true);
  expect(
    patient.filter(({ pociagi, czasNaPrzesiadke }) => czasNaPrzesiadke < 60 * (pociagi.length - 1)),
  ).toEqual([]);
  const hurried = await search(gdansk, zakopane, { czasNaPrzesiadkeMax: 20 });
  expect(hurried.some(({ pociagi }) => pociagi.length > 1)).toBe(true);
  expect(
    hurried.filter(({ pociagi, czasNaPrzesiadke }) => czasNaPrzesiadke > 20 * (pociagi.length - 1)),
  ).toEqual([]);
});

test.each([
  ['no direct train', hel, zamosc, { polaczeniaBezposrednie: true }],
  ['an unknown station', 9999, krakow, {}],
  ['a station of the same city', warsaw, centralna, {}],
])('%s gives an empty list', async (_, from, to, more) => {
  expect(await search(from, to, more)).toEqual([]);
});

test('the same question gives the same answer', async () => {
  expect(await search(gdansk, berlin)).toEqual(await search(gdansk, berlin));
});

test.each([{ metoda: 'wyszukajPolaczenia' }, { metoda: 'unheardOf' }])(
  'a request that lacks what it needs is refused: %o',
  async (request) => {
    expect((await post(request)).status).toBe(400);
  },
);

test('the route of a train has its platforms, and until the train runs nothing but planned times', async () => {
  const ask = async (numerPociagu: number, dataWyjazdu: string, from: number, to: number) => {
    const stations = { stacjaWyjazdu: 5_100_000 + from, stacjaPrzyjazdu: to > 9_999 ? to : 5_100_000 + to };
    const request = { urzadzenieNr: 900, metoda: 'pobierzTrasePrzejazdu', numerPociagu, dataWyjazdu };
    return (await post({ ...request, ...stations })).json();
  };
  const day = Temporal.Now.plainDateISO('Europe/Warsaw').add({ days: 7 });
  const { trasePrzejezdu } = await ask(1002, `${day}T08:17`, centralna, krakow);
  const stops = trasePrzejezdu.trasaPrzejazdu;
  expect(stops).toHaveLength(9);
  expect(stops[6]).toEqual({
    nazwaStacji: 'Warszawa Centralna',
    kodStacji: '5100242',
    typStacji: 'TRAIN_STATION',
    numerStacji: 7,
    peron: expect.stringMatching(/^[IV]+a?$/),
    tor: expect.stringMatching(/^\d+$/),
    dataPrzyjazdu: expect.stringMatching(/^[A-Z][a-z]{2} [A-Z][a-z]{2} \d\d 08:15:00 CES?T \d{4}$/),
    dataWyjazdu: expect.stringContaining(' 08:17:00 '),
    dataPrzyjazduRzeczywista: null,
    dataWyjazduRzeczywista: null,
  });
  expect([stops[0].dataPrzyjazdu, stops[8].dataWyjazdu]).toEqual([null, null]);
  expect(stops[8].peron).toMatch(/^\d+a?$/);

  const bus = await ask(9000, `${day}T07:20`, gdynia, hel);
  expect(bus.trasePrzejezdu.trasaPrzejazdu[0].peron).toBe('BUS');
  expect(await ask(1002, `${day}T08:18`, centralna, krakow)).toMatchObject({ bledy: [{ kod: 2 }] });
});

test('announcements of either station are told once', async () => {
  const ask = async (from: number, to: number) => {
    const request = {
      urzadzenieNr: 900,
      metoda: 'pobierzKomunikatyStacyjne',
      wyjazdData: '2027-01-13 00:00:00',
    };
    return (await post({ ...request, stacjaOdKod: from, stacjaDoKod: to })).json();
  };
  expect(await ask(hel, 1397)).toEqual({
    bledy: [],
    komunikatyStacyjne: [expect.objectContaining({ trescEN: expect.stringContaining('Hel') })],
  });
  expect(await ask(krakow, gdansk)).toEqual({ bledy: [], komunikatyStacyjne: [] });
});
