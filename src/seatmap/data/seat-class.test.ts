/*
 * Checks seatClass at the edges of the first-class ranges in mixed carriages, and its fallback to
 * the classes of the carriage elsewhere.
 */
import { expect, test } from 'vitest';
import { seatClass } from './seat-class';

/**
 * Carriages are numbered from 1. A class of 0 doesn't count: carriage 4 with [0, 2] is second
 * class, and carriage 5 with [0] has none that is known.
 */
const carriages = [[1], [1, 2], [1, 2], [0, 2], [0]].map((classes, place) => ({
  ...{ number: place + 1, classes, services: [], isOpen: true, startsClasses: [], cab: undefined },
}));

test.each([
  ['VT161', 2, [11, 55], 1],
  ['VT161', 2, [10, 56], 2],
  ['VT84', 3, [11, 16, 21, 26], 1],
  ['VT84', 3, [10, 17, 20, 27], 2],
  ['VT161', 1, [11], 1],
  ['VT84', 4, [11], 2],
  ['VT250', 2, [11, 99], undefined],
  ['VT250', 5, [11], undefined],
])(
  'in %s the seats of carriage %i with the numbers %j are of class %s',
  (vehicle, carriage, seats, known) => {
    const train = { vehicle, carriages, direction: undefined, changesDirection: false, hasLocomotive: false };
    for (const seat of seats) expect(seatClass(train, carriage, seat), String(seat)).toBe(known);
  },
);
