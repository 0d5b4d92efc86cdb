import { Temporal } from 'temporal-polyfill';
import { expect, test } from 'vitest';
import { stations } from '../reference/stations.ts';
import { askedStation } from './asked-station.ts';
import { findRide, findTrain, trainsOn } from './trains.ts';

const day = (text: string) => Temporal.PlainDate.from(text);

test('no two trains of a day share their number', () => {
  const numbers = trainsOn(day('2027-01-15')).map(({ number }) => number);
  expect(new Set(numbers).size).toBe(numbers.length);
});

test.each([
  ['2027-01-15', 'a Friday', [true, true, false]],
  ['2027-01-16', 'a Saturday', [false, false, true]],
  ['2027-01-17', 'a Sunday', [false, true, true]],
])('%s is %s', (date, _, runs) => {
  const [weekdays, notSaturday, weekend] = [1000, 1030, 3200];
  const trains = [weekdays, notSaturday, weekend].map((number) => findTrain(number, day(date)));
  expect(trains.map(Boolean)).toEqual(runs);
});

test('a ride is found by when and where the traveller gets on', () => {
  const [centralna, krakow] = [242, 40];
  const afterMidnight = Temporal.PlainDateTime.from('2027-01-14T02:17');
  const ride = findRide(5000, afterMidnight, [centralna, krakow]);
  expect(ride).toMatchObject({
    train: { number: 5000 },
    from: { station: centralna },
    to: { station: krakow },
  });
  expect(findRide(5000, afterMidnight, [krakow, centralna])).toBeUndefined();
  expect(findRide(5000, afterMidnight.add({ minutes: 1 }), [centralna, krakow])).toBeUndefined();
});

test('every station that is handed out has a train on each day of the week', () => {
  const week = Array.from({ length: 7 }, (_, days) => day('2027-01-11').add({ days }));
  const forgotten = week.flatMap((date) => {
    const departures = trainsOn(date).flatMap(({ calls }) => calls.slice(0, -1));
    const served = new Set(departures.map(({ station }) => station));
    return stations.entries
      .filter(({ kod, kodEVA }) => !askedStation(kod || kodEVA).stations.some((code) => served.has(code)))
      .map(({ nazwa }) => `${nazwa} on ${date}`);
  });
  expect(forgotten).toEqual([]);
  expect(stations.entries.length).toBeGreaterThanOrEqual(300);
});
