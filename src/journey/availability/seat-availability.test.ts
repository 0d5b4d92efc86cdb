import { beforeAll, beforeEach, expect, test } from 'vitest';
import { queryClient } from '#core/queries';
import { exampleConnections } from '#records/connections/example-connections';
import { referenceTasks } from '#store/reference-update';
import { requestsTo } from '../../test-device';
import { gateway } from '../../test-gateway';
import { availabilityQuestion } from './seat-availability';

const [centralna, krakow] = [242, 40];
const service = '/gateway/availability/*';

beforeAll(async () => {
  await referenceTasks.find(({ name }) => name === 'Stations')?.update();
});
beforeEach(() => queryClient.clear());

function ask(train: object = {}) {
  const known = {
    stacjaWyjazdu: centralna,
    stacjaPrzyjazdu: krakow,
    nrPociagu: 1002,
    kategoriaPociagu: 'vxa',
  };
  const [leg] = exampleConnections(['08:17', '10:36', { ...known, ...train }]).flatMap(({ legs }) => legs);
  if (!leg) throw new Error('The example has no train');
  return queryClient.fetchQuery(availabilityQuestion(leg));
}

test('a train has places in both classes, and is asked for once', async () => {
  const places = await ask();
  expect(places.map(({ trainClass }) => trainClass)).toEqual(['CLASS_1', 'CLASS_2']);
  expect(places.every(({ all, blocked, reserved }) => reserved > 0 && reserved <= all - blocked)).toBe(true);
  expect(await ask()).toBe(places);
  const stations = '5150242/5150040';
  const times = '2026-03-05T08%3A17%3A00/2026-03-05T10%3A36%3A00';
  expect(requestsTo(`/availability/frequency/VXA/1002/${times}/${stations}`)).toHaveLength(1);
});

test('what the timetable calls a train can’t lead to another address', async () => {
  gateway.faults.add({ path: service, body: {} });
  await ask({ kategoriaPociagu: '../a?b' });
  expect(requestsTo('/5150242/5150040')[0]?.url).toContain('/frequency/..%2FA%3FB/1002/');
});

test.each([
  [{ text: '' }, []],
  [
    { body: { CLASS2: [{ noOfAllSpots: 10 }] } },
    [{ trainClass: 'UNKNOWN', all: 10, blocked: 0, reserved: 0 }],
  ],
])('an answer may leave out what it doesn’t know: %j', async (fault, places) => {
  gateway.faults.add({ path: service, ...fault });
  expect(await ask()).toEqual(places);
});

test('after a train that fails the next one is asked for', async () => {
  gateway.faults.add({ path: service, body: { CLASS1: [{ noOfAllSpots: 'many' }] }, times: 1 });
  const failed = expect(ask()).rejects.toMatchObject({ kind: 'malformed' });
  expect(await ask({ stacjaPrzyjazdu: 9999 }).catch(String)).toContain('No EPA code for station 9999');
  await failed;
  expect(await ask()).toHaveLength(2);
});
