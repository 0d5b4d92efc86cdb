import { Temporal } from 'temporal-polyfill';
import { expect, test } from 'vitest';
import { trainsOn } from '../timetable/trains.ts';
import { freePlaces } from './free-places.ts';

const hour = 3_600_000;

test('friends find seats beside each other while a carriage’s worth of seats is left', () => {
  const trains = trainsOn(Temporal.PlainDate.from('2027-01-15'));
  const nearlyFull = trains
    .map((train) => freePlaces(train, (train.calls[0]?.departure ?? 0) - hour, new Set()))
    .map((places) =>
      places.filter(({ kind, travelClass, type }) => kind === 1 && travelClass === 2 && type === 2),
    )
    .filter(({ length }) => length > 5 && length < 40);
  expect(nearlyFull.length).toBeGreaterThan(10);
  const withoutPair = nearlyFull.filter(
    (places) =>
      !places.some((one) =>
        places.some(
          (other) => other.carriage === one.carriage && other.x === one.x && Math.abs(other.y - one.y) === 41,
        ),
      ),
  );
  expect(withoutPair).toEqual([]);
});
