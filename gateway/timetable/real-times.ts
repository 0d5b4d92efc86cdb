import { chance } from '../availability/occupancy.ts';
import type { Call, Train } from './trains.ts';

type Times = Pick<Call, 'arrival' | 'departure'>;

const minute = 60_000;

/** So long before a train sets out it is known whether it will be late. */
const foresight = 60 * minute;

/** By how many minutes the delay changes from one stop to the next. No two stops are less than three minutes apart. */
const changes = [-1, -1, -1, 0, 0, 3];

/**
 * When a train really arrives and leaves, for each of its stops. What has happened stays as it was, and what lies ahead is
 * a guess that is another one every minute. Nothing is known of a train that runs later.
 */
export function realTimes(train: Train, now: number): readonly Times[] | undefined {
  const start = train.calls[0]?.departure ?? 0;
  if (start - now > foresight) return undefined;
  const thisMinute = Math.floor(now / minute);
  const guess = Math.floor(3 * chance(`guess ${train.number} ${thisMinute}`)) - 1;
  const expected = (planned: number, delay: number) => {
    const time = planned + delay * minute;
    if (time <= now || delay <= 0) return time;
    return Math.max(planned, time + guess * minute, (thisMinute + 1) * minute);
  };
  const delays = delaysOf(train);
  return train.calls.map(({ arrival, departure }, place) => {
    const delay = delays[place] ?? 0;
    return { arrival: expected(arrival, delay), departure: expected(departure, delay) };
  });
}

/** In minutes, for each stop. Only the last one may be reached too early. */
function delaysOf({ number, calls }: Train): readonly number[] {
  const run = `${number} ${calls[0]?.departure}`;
  let delay = Math.max(0, Math.round(25 * chance(`late ${run}`) ** 2 - 2));
  return calls.map((_, place) => {
    const change = changes[Math.floor(changes.length * chance(`late ${run} ${place}`))] ?? 0;
    if (place > 0) delay = Math.max(place === calls.length - 1 ? -1 : 0, delay + change);
    return delay;
  });
}
