/*
 * Runs seatMapSource against a test gateway, from its queries for trains and carriages down to the
 * addresses that are requested. sourceFor makes the source for an example ride; askFor fetches the
 * train first, as the query for a carriage needs it, and then one carriage. Most cases put a fault
 * into the gateway beforehand, which changes or replaces an answer, and look at what comes out.
 * All share one query client, so its cache has to be emptied between tests.
 */
import '#test-document';
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { queryClient } from '#core/queries';
import { exampleConnections } from '#records/connections/example-connections';
import { textFor } from '#records/services/localized-names';
import { referenceTasks } from '#store/reference-update';
import { logged, requestsTo } from '#test-device';
import { gateway } from '#test-gateway';
import { type HeldSeat, seatMapSource } from './seat-map-source';

const [centralna, krakow, wroclaw, legnica] = [242, 40, 159, 1197];

/**
 * The order matters, as sourceFor takes these apart by position: service, departure, arrival, both
 * stations, train number and category. VT84 runs as train 8100, the one whose paths in the first
 * service have a part of their own.
 */
const rides = {
  VT250: ['grm2', '08:17', '10:36', centralna, krakow, 1002, 'VXA'],
  VT161: ['grm', '08:57', '11:52', centralna, krakow, 2408, 'VXB'],
  VT84: ['grm', '05:25', '06:32', wroclaw, legnica, 8100, 'VXD'],
} as const;

type Vehicle = keyof typeof rides;

// The tables have to be filled before any ride is built. PlacesTypes holds the Ukrainian names
// that one of the tests expects.
beforeAll(async () => {
  const tables = referenceTasks.filter(({ name }) => name === 'Stations' || name === 'PlacesTypes');
  await Promise.all(tables.map(({ update }) => update()));
});
// Stations and layouts never go stale, so answers left from one test would keep the next from
// reaching the gateway and its faults.
beforeEach(() => queryClient.clear());

function sourceFor(vehicle: Vehicle, held: readonly HeldSeat[] = []) {
  const [kind, departure, arrival, stacjaWyjazdu, stacjaPrzyjazdu, nrPociagu, kategoriaPociagu] =
    rides[vehicle];
  const ride = { stacjaWyjazdu, stacjaPrzyjazdu, nrPociagu, kategoriaPociagu };
  const [leg] = exampleConnections([departure, arrival, ride]).flatMap(({ legs }) => legs);
  if (!leg) throw new Error('The example has no train');
  return seatMapSource(leg, kind, held);
}

/**
 * Goes through the query client as the app would, so a second call for the same ride may be
 * answered from the cache.
 */
async function askFor(vehicle: Vehicle, carriage = 3) {
  const source = sourceFor(vehicle);
  const train = await queryClient.fetchQuery(source.train);
  return { train, drawn: await queryClient.fetchQuery(source.carriage(train, carriage)) };
}

test.each([
  ['VT250', [[1], [1], [2], [2], [2], [2], [2]]],
  ['VT161', [[1], [1, 2], [2], [2], [2], [2], [2], [2]]],
  ['VT84', [[1], [2], [1, 2], [2], [2]]],
] as const)('a %s has carriages with places, and a cab at each end', async (vehicle, classes) => {
  const { train } = await askFor(vehicle);
  expect(train).toMatchObject({ vehicle, direction: 'left', changesDirection: false, hasLocomotive: false });
  expect(train.carriages.map((carriage) => carriage.classes)).toEqual(classes);
  expect(train.carriages.map(({ cab }) => cab).filter(Boolean)).toEqual(['left', 'right']);
  for (const { number, isOpen, services } of train.carriages) {
    expect(isOpen && services.includes(303)).toBe(true);
    // Asks for each carriage in turn, so every drawing of the example trains is read, not just
    // that of carriage 3.
    expect((await askFor(vehicle, number)).drawn.places.length).toBeGreaterThan(20);
  }
  expect(logged()).not.toContain('exception');
});

// The drawing is the exception with two requests, since it tells which places are free and that
// changes while others choose.
test.each([
  ['VT250', 'sklad', 1],
  ['VT161', 'kierunek', 1],
  ['VT161', 'sklad', 1],
  ['VT161', 'json', 1],
  ['VT161', 'svg', 2],
] as const)(
  'of a %s the gateway is asked for what doesn’t change only once (%s)',
  async (vehicle, call, times) => {
    await askFor(vehicle);
    await askFor(vehicle);
    // The slashes make the name match a whole part of the path, as in "/wagon/json/".
    expect(requestsTo('').filter(({ url }) => url.includes(`/${call}/`))).toHaveLength(times);
  },
);

test('the second service tells which carriages are closed, and where classes begin', async () => {
  gateway.faults.add({
    path: '/gateway/grm/sklad/*',
    merge: {
      pojazdTyp: '',
      kierunekJazdy: -1,
      zmieniaKierunek: true,
      wagonyNiedostepne: [5],
      wagonySchemat: { 1: '1280,1', 2: '', 3: '1200', 4: '1200', 5: '1200', 6: '1200', 7: '1290,2' },
      klasaDomyslnyWagon: { 1: 1, 2: 4 },
    },
  });
  const train = await queryClient.fetchQuery(sourceFor('VT250').train);
  expect(train).toMatchObject({ direction: 'right', changesDirection: true, hasLocomotive: true });
  // Carriage 5 is listed in wagonyNiedostepne, while carriage 2 has an empty wagonySchemat: both
  // count as closed.
  expect(train.carriages.filter(({ isOpen }) => !isOpen).map(({ number }) => number)).toEqual([2, 5]);
  // klasaDomyslnyWagon goes from class to carriage: class 1 begins in carriage 1 and class 2 in
  // carriage 4.
  expect(train.carriages.flatMap(({ startsClasses }) => startsClasses)).toEqual([1, 2]);
});

test('what the service calls a plan can’t lead to another address', async () => {
  gateway.faults.add({
    path: '*/sklad/*',
    merge: { wagonySchemat: { 1: '', 2: '', 3: '../a?b', 4: '', 5: '', 6: '', 7: '' } },
  });
  // The gateway knows no such plan, so the 404 shows that the odd value was sent as it is and not
  // dropped.
  await expect(askFor('VT250')).rejects.toThrow('404');
  // The slash and the question mark are encoded, which keeps "../a?b" a single part of the path:
  // it can neither climb up nor start a query.
  expect(requestsTo('/5150242/5150040').at(-1)?.url).toContain('/VXA/1002/3/..%2Fa%3Fb/202603050817/');
});

test('what the services don’t say in Ukrainian the types of places tell', async () => {
  const { drawn } = await askFor('VT250', 5);
  // Type 52 has a name in the table. Type 0 stands for nothing special, so an ordinary place must
  // stay without a description.
  const [quiet, ordinary] = [52, 0].map((type) => drawn.places.find(({ placeType }) => placeType === type));
  expect(textFor(quiet?.description ?? [], 'uk')).toBe('Зона тиші');
  expect(ordinary?.description).toEqual([]);
});

test('the seats that a party has already can be taken again, and no others', async () => {
  const { train, drawn } = await askFor('VT250');
  // Two seats that are taken when the party holds none: the first is then passed as held, the
  // second is there to compare.
  const [own = 0, other] = drawn.places.filter(({ isFree }) => !isFree).map(({ number }) => number);
  const source = sourceFor('VT250', [{ carriageNo: 3, seatNo: own }]);
  // The same carriage was fetched a moment ago without held seats, and that cached answer must not
  // hide the difference.
  const { places } = await queryClient.fetchQuery(source.carriage(train, 3));
  const isFree = (wanted: number | undefined) => places.find(({ number }) => number === wanted)?.isFree;
  expect([isFree(own), isFree(other)]).toEqual([true, false]);
});

test('in the first service the layout tells where places lie', async () => {
  // The layout names seat 14 alone, and the grid replaces the size that the drawing gives. The
  // position fits into 2000 by 300; a place outside would be left out.
  const layoutNT = { items: { place: [{ nb: '14', x: 1130, y: 50 }] }, gridSize: { x: 2000, y: 300 } };
  gateway.faults.add({ path: '/gateway/grm/wagon/json/*', body: { layoutNT } });
  const { drawn } = await askFor('VT161');
  expect(drawn).toMatchObject({ length: 2000, height: 300 });
  expect(drawn.places.find(({ number }) => number === 14)).toMatchObject({ x: 1130, y: 50 });
});

// Case and underscores don't matter, but the whole word has to fit: "Leftwards" and null give no
// direction, and the train is still answered.
test.each([
  ['LEFT_AND_CHANGE', { direction: 'left', changesDirection: true }],
  ['rightandchange', { direction: 'right', changesDirection: true }],
  ['Right', { direction: 'right', changesDirection: false }],
  ['Leftwards', { direction: undefined, changesDirection: false }],
  [null, { direction: undefined, changesDirection: false }],
])('the first service says where a train drives to: %s', async (kierunek, direction) => {
  gateway.faults.add({ path: '/gateway/grm/kierunek/*', body: { kierunek } });
  expect(await queryClient.fetchQuery(sourceFor('VT161').train)).toMatchObject(direction);
});

// The failure has to show up in the log, since the answer itself looks like that of a train whose
// direction is unknown.
test('where a train drives to isn’t worth a failure', async () => {
  gateway.faults.add({ path: '/gateway/grm/kierunek/*', status: 500 });
  const train = await queryClient.fetchQuery(sourceFor('VT161').train);
  expect(train).toMatchObject({ direction: undefined, changesDirection: false });
  expect(logged()).toContain("Can't get train direction.");
});

/**
 * Carriage 8 is one more than the seven that the VT250 has, so the classes contradict the list of
 * carriages.
 */
const manyCarriages = { klasa2: [3, 4, 5, 6, 7, 8] };

// The station numbers 0 and 1,000,000,000 lie just outside the accepted range. The messages tell
// which request failed, or that its answer was malformed.
test.each([
  ['VT161', { path: '*/Pociagi', merge: { nrOd: 0 } }, 'malformed'],
  ['VT161', { path: '*/Pociagi', merge: { nrDo: 1_000_000_000 } }, 'malformed'],
  ['VT161', { path: '*/sklad/*', status: 503 }, 'Failed to get GrmTrain'],
  ['VT161', { path: '*/json/*', body: {} }, 'Failed to get GrmCarriageJson'],
  ['VT161', { path: '*/svg/*', status: 404 }, 'Failed to get GrmCarriageSvg'],
  ['VT250', { path: '*/sklad/*', status: 503 }, 'Failed to get Grm2Train'],
  ['VT250', { path: '*/sklad/*', merge: manyCarriages }, 'Failed to get Grm2Train'],
  ['VT250', { path: '*/sklad/*', body: {} }, 'Failed to get Grm2Train'],
  ['VT250', { path: '*/svg/*', text: '<svg><image class="place"/></svg>' }, 'malformed'],
  ['VT250', { path: '*/svg/*', text: '<?xml version="1.0"?><error/>' }, 'malformed'],
] as const)(
  'a %s can’t be shown with %j, until the gateway answers again',
  async (vehicle, fault, message) => {
    // The fault strikes one request and is then used up, so the second attempt gets a proper
    // answer. It would fail again if an error were kept in the cache.
    gateway.faults.add({ ...fault, times: 1 });
    await expect(askFor(vehicle)).rejects.toThrow(message);
    expect((await askFor(vehicle)).drawn.places.length).toBeGreaterThan(0);
  },
);
