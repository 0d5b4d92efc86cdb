/*
 * Checks where each key leads from a place on a small drawn carriage. The text drawing becomes a
 * list of places, and each case looks its start up in that list by number, asks stepFrom for the
 * next place and compares the number.
 */
import { expect, test } from 'vitest';
import type { DrawnPlace } from '#seatmap/data/seat-map-source';
import { stepFrom } from './step-between-places';

/** Two window rows and an aisle row, as they lie; dots are taken. The one numbered 9 is drawn a little lower. */
const drawing = ['1 . 2 3', '. 4 . .', '. . 5 9'];

const places = drawing.flatMap((row, y) =>
  row.split(' ').flatMap((number, x) =>
    number === '.'
      ? []
      : {
          number: Number(number),
          x: x * 48,
          y: y * 48 + (number === '9' ? 6 : 0),
          width: 40,
          height: 40,
          isFree: true,
          facing: undefined,
          placeType: 0,
          special: 0,
          description: [],
        },
  ),
);

function goal(from: number, key: string): number | undefined {
  // The start has to be the very object from the list, since stepFrom finds its row and index by
  // identity; a copy would be in no row.
  const start = places.find(({ number }) => number === from) as DrawnPlace;
  return stepFrom(start, key, places)?.number;
}

test('the arrow to the right leads through every place, that to the left back', () => {
  const order = [1, 2, 3, 4, 5, 9];
  expect(order.map((number) => goal(number, 'ArrowRight'))).toEqual([...order.slice(1), undefined]);
  expect(order.map((number) => goal(number, 'ArrowLeft'))).toEqual([undefined, ...order.slice(0, -1)]);
});

// Down from 1, place 4 costs 4 * 48 + 48 = 240 and place 5 costs 4 * 96 + 96 = 480, so 4 wins. 3
// and 9 are equally far back, and the stable sort keeps 3 first.
test.each([
  ['down the column, past taken places', 2, 'ArrowDown', 5],
  ['up the column', 9, 'ArrowUp', 3],
  ['to the next column where its own is taken', 1, 'ArrowDown', 4],
  ['nowhere from the last row', 5, 'ArrowDown', undefined],
  ['to the front of the carriage', 5, 'Home', 1],
  ['to its back', 4, 'End', 3],
  ['nowhere by other keys', 4, 'a', undefined],
])('a key leads %s', (_where, from, key, to) => {
  expect(goal(from, key)).toBe(to);
});
