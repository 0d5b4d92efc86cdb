import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { postSale } from '#core/gateway/sale-api';
import { queryClient } from '#core/queries';
import { loadRoomTexts, setLanguage } from '#core/texts/translations';
import { foundConnections } from '#records/connections/connection';
import { stationCodeOf } from '#records/stations/station-code';
import { referenceTasks } from '#store/reference-update';
import { stationDirectory } from '#store/station-directory';
import { requestsTo } from '#test-device';
import { gateway } from '#test-gateway';
import { withRoute } from '#travel/change-route';
import { exampleDefaults, exampleTravel, gdansk } from '#travel/example-travel';
import type { Journey } from '#travel/journey';
import { connectionSearchRequest } from '#travel/search/search-request';
import type { Travel } from '#travel/travel';
import { fetchNoticesAhead, textsToConfirm } from './confirm-trains';

const [warsaw, krakow, vilnius, berlin] = [242, 40, 2_407_905, 8_011_160];
const information = '/gateway/zlm/train-information/*';

const restaurantCar =
  'The restaurant car only goes as far as the border. Bring some food for the rest of the way.';
const arrival = 'We show your arrival in Lithuania in Polish time. Clocks there are one hour ahead.';
const departure = 'We show your departure from Lithuania in Polish time. Clocks there are one hour ahead.';

beforeAll(async () => {
  await referenceTasks.find(({ name }) => name === 'Stations')?.update();
  await loadRoomTexts();
  await setLanguage('en');
});

beforeEach(() => queryClient.clear());

afterEach(() => {
  vi.useRealTimers();
});

/** By the first direct train of a Wednesday. */
async function travelBetween(from: number, to: number): Promise<Travel> {
  const { find } = await stationDirectory();
  const stations = { fromStation: find(stationCodeOf(from)), toStation: find(stationCodeOf(to)) };
  const example = exampleTravel(gdansk, gdansk);
  const travel = withRoute(example, { ...example.route, ...stations }, exampleDefaults);
  const question = {
    dataWyjazdu: '2027-01-13 00:00:00',
    polaczeniaBezposrednie: 1 as const,
    kategoriePociagow: undefined,
  };
  const [connection] = await postSale({ ...connectionSearchRequest(travel), ...question }, foundConnections);
  if (!connection) throw new Error('The stand-in gateway has no such train');
  return { ...travel, connection };
}

async function thereAndBack(from: number, to: number): Promise<Journey> {
  const [outbound, returnTravel] = [await travelBetween(from, to), await travelBetween(to, from)];
  return { kind: 'return', outbound, returnTravel };
}

test('the trains of both ways are told of once, and then the border', async () => {
  const journey = await thereAndBack(warsaw, vilnius);
  expect(await textsToConfirm(journey)).toEqual([restaurantCar, `${arrival}\n\n${departure}`]);
});

test.each([
  ['at home', warsaw, krakow, []],
  ['to Germany', warsaw, berlin, [expect.stringContaining('German border')]],
  ['from Lithuania', vilnius, warsaw, [restaurantCar, departure]],
])('%s there is this to confirm', async (_, from, to, texts) => {
  expect(await textsToConfirm({ kind: 'oneWay', outbound: await travelBetween(from, to) })).toEqual(texts);
});

test('what was asked early is known when the traveller goes on', async () => {
  const journey = await thereAndBack(warsaw, vilnius);
  fetchNoticesAhead(journey);
  await textsToConfirm(journey);
  gateway.faults.add({ path: information, drop: true });
  expect(await textsToConfirm(journey)).toHaveLength(2);
  expect(requestsTo('/6400')).toHaveLength(1);
});

test('a train that can’t be asked about keeps nobody from going on', async () => {
  gateway.faults.add({ path: `${information}/6400`, status: 500 });
  expect(await textsToConfirm(await thereAndBack(warsaw, vilnius))).toEqual([
    restaurantCar,
    `${arrival}\n\n${departure}`,
  ]);
});

test('what hasn’t come after a few seconds is left out', async () => {
  const outbound = await travelBetween(warsaw, vilnius);
  gateway.faults.add({ path: information, delay: 60_000 });
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  const texts = textsToConfirm({ kind: 'oneWay', outbound });
  await vi.advanceTimersByTimeAsync(3_000);
  expect(await texts).toEqual([arrival]);
});
