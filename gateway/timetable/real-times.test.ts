/*
 * Checks the guessed delays by playing through time: `realTimes` is asked minute after minute
 * about trains of one fixed day, and its answers are compared with the plan and with each other.
 * The day is fixed because chance is drawn from train numbers and times, which keeps the picked
 * trains the same.
 */
import { Temporal } from 'temporal-polyfill';
import { expect, test } from 'vitest';
import { realTimes } from './real-times.ts';
import { type Train, trainsOn } from './trains.ts';

const minute = 60_000;
const trains = trainsOn(Temporal.PlainDate.from('2027-01-13'));

/** From half an hour before a train sets out until it must have arrived. */
function minutesOf({ calls }: Train): number[] {
  const start = (calls[0]?.departure ?? 0) - 30 * minute;
  const end = (calls.at(-1)?.arrival ?? 0) + 60 * minute;
  return Array.from({ length: (end - start) / minute }, (_, minutes) => start + minutes * minute);
}

function timesAt(train: Train, now: number): number[] {
  // Flattened, the arrival at stop n stands at 2n and the departure at 2n + 1.
  return (realTimes(train, now) ?? []).flatMap(({ arrival, departure }) => [arrival, departure]);
}

test('no train leaves too early, stands in two places at once, or takes back where it has been', () => {
  for (const train of trains.filter((_, place) => place % 25 === 0)) {
    let passed: readonly number[] = [];
    for (const now of minutesOf(train)) {
      const times = timesAt(train, now);
      expect(times).toEqual(times.toSorted((one, other) => one - other));
      const left = train.calls.slice(0, -1);
      expect(left.filter(({ departure }, place) => (times[2 * place + 1] ?? 0) < departure)).toEqual([]);
      // Whatever had happened by the minute before must open the new answer unchanged, while later
      // times may still move.
      expect(times.slice(0, passed.length)).toEqual(passed);
      passed = times.filter((time) => time <= now);
    }
    expect(passed).toHaveLength(2 * train.calls.length);
  }
});

test('many trains are late, and by how much is told anew every minute, the same to everybody', () => {
  const start = (train: Train) => train.calls[0]?.departure ?? 0;
  const late = trains.filter((train) => {
    const times = timesAt(train, start(train));
    // Second from the end is the arrival at the last stop, as a departure follows it even there.
    return (times.at(-2) ?? 0) - (train.calls.at(-1)?.arrival ?? 0) > 2 * minute;
  });
  expect(late.length / trains.length).toBeGreaterThan(0.3);
  const [train] = late as [Train];
  const told = Array.from({ length: 10 }, (_, minutes) => timesAt(train, start(train) - minutes * minute));
  expect(new Set(told.map((times) => times.at(-1))).size).toBeGreaterThan(1);
  // The last millisecond of the same minute still gives the same guess.
  expect(timesAt(train, start(train))).toEqual(timesAt(train, start(train) + minute - 1));
  // One minute beyond the hour of foresight.
  expect(realTimes(train, start(train) - 61 * minute)).toBeUndefined();
});
