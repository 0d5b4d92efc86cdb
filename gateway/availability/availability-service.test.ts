import { afterEach, expect, test, vi } from 'vitest';
import { createGateway } from '../app.ts';
import { appRequest } from '../test-request.ts';

const [centralna, krakow] = [5_150_242, 5_150_040];
const friday = '2027-01-15';
const gateway = createGateway();

afterEach(() => {
  vi.useRealTimers();
});

async function ask(path: string, now = `${friday}T06:00:00Z`) {
  vi.setSystemTime(now);
  const response = await gateway.fetch(appRequest(`/gateway/availability/frequency/${path}`));
  return { status: response.status, answer: await response.json() };
}

function trainOn(day: string): string {
  return `VXA/1002/${day}T08:17:00/${day}T10:36:00/${centralna}/${krakow}`;
}

test('a train fills up until it leaves, and is as full to everybody who asks in the same minute', async () => {
  const moments = ['2026-12-20T06:00:00Z', '2027-01-08T06:00:00Z', '2027-01-15T06:00:00Z'];
  const answers = [];
  for (const moment of moments) answers.push((await ask(trainOn(friday), moment)).answer);
  const reserved = answers.map(({ CLASS2 }) => CLASS2[0].noOfReservedSpots);
  expect(reserved).toEqual(reserved.toSorted((one, other) => one - other));
  expect(new Set(reserved).size).toBe(3);
  expect((await ask(trainOn(friday), '2027-01-15T06:00:59Z')).answer).toEqual(answers[2]);
});

test('on a Friday more places are taken than on a Wednesday', async () => {
  const reservedOn = async (day: string) => {
    let reserved = 0;
    for (let hour = 10; hour < 20; hour++) {
      const path = trainOn(day)
        .replace('1002', String(1002 + 2 * (hour - 8)))
        .replace('T08', `T${hour}`);
      reserved += (await ask(path, `${day}T06:00:00Z`)).answer.CLASS2[0].noOfReservedSpots;
    }
    return reserved;
  };
  expect(await reservedOn(friday)).toBeGreaterThan(await reservedOn('2027-01-13'));
});

test('the places of each class add up', async () => {
  const { answer } = await ask(trainOn(friday));
  expect(Object.keys(answer)).toEqual(['CLASS1', 'CLASS2', 'serviceType', 'availabilityPercent']);
  for (const [entry, trainClass] of [
    [answer.CLASS1[0], 'CLASS_1'],
    [answer.CLASS2[0], 'CLASS_2'],
  ]) {
    expect(entry).toMatchObject({ trainClass, type: 'SEAT' });
    const { noOfAllSpots, noOfAvailableSpots, noOfBlockedSpots, noOfReservedSpots } = entry;
    expect(noOfAvailableSpots).toBeGreaterThanOrEqual(0);
    expect(noOfAvailableSpots + noOfBlockedSpots + noOfReservedSpots).toBe(noOfAllSpots);
  }
});

test.each([
  [
    'a train that calls elsewhere',
    `VXA/1002/${friday}T08:17:00/${friday}T10:36:00/${krakow}/${centralna}`,
    404,
  ],
  ['another category', trainOn(friday).replace('VXA', 'VXB'), 404],
  ['an impossible day', trainOn('2027-02-30'), 400],
])('%s has no places', async (_, path, status) => {
  expect((await ask(path)).status).toBe(status);
});
