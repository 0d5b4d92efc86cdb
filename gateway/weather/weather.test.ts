import { afterEach, expect, test, vi } from 'vitest';
import { createGateway } from '../app.ts';
import { appRequest } from '../test-request.ts';

const gateway = createGateway();
afterEach(() => void vi.useRealTimers());

async function weatherAt(time: string, lat = '52.2288', lon = '21.0032', lang = 'en') {
  vi.setSystemTime(time);
  const query = new URLSearchParams({ lat, lon, exclude: 'minutely,hourly,alerts', units: 'metric', lang });
  const response = await gateway.fetch(appRequest(`/gateway/weather/data/2.5/onecall?${query}`));
  return { status: response.status, answer: await response.json() };
}

test('the weather fits the season, and tomorrow is what was foretold', async () => {
  const { answer: winter } = await weatherAt('2027-01-15T08:00:00Z');
  const { answer: summer } = await weatherAt('2027-07-15T08:00:00Z');
  expect(winter.current.temp).toBeLessThan(summer.current.temp);
  expect(winter.daily).toHaveLength(8);
  const { answer: tomorrow } = await weatherAt('2027-01-16T20:00:00Z');
  expect(tomorrow.current.temp).toBe(winter.daily[1].temp.day);
  expect(tomorrow.current.weather).toEqual(winter.daily[1].weather);
  const { answer: polish } = await weatherAt('2027-01-16T20:00:00Z', undefined, undefined, 'pl');
  expect(polish.current.weather).not.toEqual(tomorrow.current.weather);
});

test('a question that no service would understand is refused', async () => {
  expect((await weatherAt('2027-01-15T08:00:00Z', 'north')).status).toBe(400);
});
