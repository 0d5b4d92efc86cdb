import * as v from 'valibot';
import { expect, test } from 'vitest';
import { warsawTime } from '#core/time/warsaw-time';
import { forecast, isForetold, weatherOn } from './forecast';

const tonight = warsawTime(2027, 1, 15, 22, 30);
const seconds = (time: Temporal.ZonedDateTime) => time.epochMilliseconds / 1_000;

/** The service tells of eight days, each by its noon. Here it gets a degree warmer every day. */
const told = v.parse(forecast, {
  current: { dt: seconds(tonight), temp: -6.4, weather: [{ description: 'now' }] },
  daily: Array.from({ length: 8 }, (_, ahead) => ({
    dt: seconds(tonight.add({ days: ahead }).with({ hour: 12, minute: 0 })),
    temp: { day: ahead, night: -9 },
    weather: [{ description: `in ${ahead} days` }],
  })),
});

test.each([
  ['tonight', warsawTime(2027, 1, 15, 23, 50), 'now'],
  ['tomorrow at 8:00', warsawTime(2027, 1, 16, 8), 'in 1 days'],
  ['in three days at 15:00', warsawTime(2027, 1, 18, 15), 'in 3 days'],
  ['in a week, late', warsawTime(2027, 1, 22, 23, 59), 'in 7 days'],
  ['in nine days', warsawTime(2027, 1, 24, 12), undefined],
  ['this morning', warsawTime(2027, 1, 15, 6), 'now'],
  ['yesterday', warsawTime(2027, 1, 14, 23, 59), undefined],
])('the weather of %s is that of its day', (_, time, sky) => {
  expect(weatherOn(time, told)?.sky).toBe(sky);
  expect(isForetold(time, tonight)).toBe(sky !== undefined);
});

test('an answer of before midnight still tells today’s weather', () => {
  expect(weatherOn(warsawTime(2027, 1, 16, 0, 10), told)).toEqual({ temperature: 1, sky: 'in 1 days' });
});
