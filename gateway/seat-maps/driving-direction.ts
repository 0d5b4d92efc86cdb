import type { Train } from '../timetable/trains.ts';

/** The lines on which trains have to turn where the rails end. */
const turningLines = new Set(['Oscypek', 'Winobranie']);

/** As its carriages are drawn, a train there drives to the left, and one back to the right. */
export function drivingDirectionOf({ number, name }: Train) {
  return {
    begins: number % 2 === 0 ? ('left' as const) : ('right' as const),
    changes: turningLines.has(name),
  };
}
