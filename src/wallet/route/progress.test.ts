/*
 * Checks how a route becomes stop times, and how these tell the stops passed and the minutes left
 * for a change. All times lie on one fixed day. The first three tests share one train, which
 * starts nine minutes late and reaches its last stop a minute early.
 */
import { expect, test } from 'vitest';
import { parseServiceDate, type VxcDateTime } from '#core/time/warsaw-time';
import { stationCodeOf } from '#records/stations/station-code';
import type { TrainStop } from '#records/tickets/train-stop';
import { minutesToChange, reachedStops, stopTimes } from './progress';
import type { TrainRoute } from './train-route';

const at = (time: string): VxcDateTime => parseServiceDate(`2027-01-13 ${time}`);

/** A stop of two minutes. */
function stop(planned: string, delay = 0): TrainStop {
  // The delay moves arrival and departure alike: stop('13:55', 9) is planned from 13:55 to 13:57
  // and really lasts from 14:04 to 14:06.
  const [arrival, departure] = [at(planned), at(planned).add({ minutes: 2 })];
  return {
    stationName: '',
    stationCode: stationCodeOf(40),
    stationType: 'TRAIN_STATION',
    platform: '',
    track: '',
    plannedArrival: arrival,
    plannedDeparture: departure,
    arrival: arrival.add({ minutes: delay }),
    departure: departure.add({ minutes: delay }),
  };
}

const late: TrainRoute = {
  from: stop('13:55', 9),
  between: [stop('14:03', 9), stop('14:52', 7)],
  to: stop('16:32', -1),
  times: 'current',
};

test('of the first stop the departure counts, of all others the arrival', () => {
  const times = stopTimes(late).map(({ planned, delay }) => [planned?.toPlainTime().toString(), delay]);
  expect(times).toEqual([
    ['13:57:00', 9],
    ['14:03:00', 9],
    ['14:52:00', 7],
    ['16:32:00', -1],
  ]);
});

test('without a planned time the real one stands in its place, and no time at all is no delay', () => {
  const { arrival, departure, plannedDeparture, ...untimed } = stop('14:00', 5);
  const [from, to] = stopTimes({
    ...late,
    from: { ...untimed, arrival, departure, plannedDeparture: undefined },
    between: [],
    to: { ...untimed, arrival: undefined, departure: undefined, plannedArrival: undefined, plannedDeparture },
  });
  // The real departure serves as the planned one too, so its five minutes of delay can't be told.
  expect(from).toMatchObject({ planned: departure, delay: 0 });
  expect(to).toMatchObject({ planned: plannedDeparture, delay: 0 });
});

// The real times are 14:06, 14:12, 14:59 and 16:31. A stop counts as reached from its very minute
// on, hence 0 at 14:05 and 1 at 14:06.
test.each([
  ['14:05', 0],
  ['14:06', 1],
  ['14:12', 2],
  ['16:30', 3],
  ['16:31', 4],
])('at %s the train has reached %i of its stops', (time, reached) => {
  expect(reachedStops(late, stopTimes(late), at(time))).toBe(reached);
  expect(reachedStops({ ...late, times: 'planned' }, stopTimes(late), at(time))).toBe(0);
});

// Planned are an arrival at 16:32 and a departure at 16:50, which makes 18 minutes. Delays of 9
// and 5 give 16:41 to 16:55, so 14; a delay of 25 gives 16:57 to 16:50, so -7.
test.each([
  [0, 0, 18],
  [9, 0, 9],
  [9, 5, 14],
  [25, 0, -7],
])('with %i and %i minutes of delay there are %i to change', (first, second, minutes) => {
  const next = { from: stop('16:48', second) };
  expect(minutesToChange({ to: stop('16:32', first) }, next)).toBe(minutes);
  expect(minutesToChange({ to: { ...stop('16:32'), arrival: undefined } }, next)).toBeUndefined();
});
