/*
 * Reads single routes through foundSeasonRoutes and checks their places, length and directness.
 */
import * as v from 'valibot';
import { expect, test } from 'vitest';
import { foundSeasonRoutes } from './season-route';

function read(route: object) {
  return v.parse(foundSeasonRoutes, { trasaPrzejezduBiletuOkresowego: [route] })[0];
}

test('a route is read however the service writes the places on its way', () => {
  // A place may come as a number or as digits, even in a name field. The fourth, 123 with a plain
  // name, is left out.
  const route = read({
    numerStacji1: 5100028,
    numerStacji2: '5100069',
    nazwaStacji3: '5100011',
    numerStacji4: 123,
    nazwaStacji4: 'Tarnów',
    kilometry: 88,
  });
  expect(route).toEqual({
    places: [5100028, 5100069, 5100011].map((value) => ({ kind: 'eva', value })),
    distanceKm: 88,
    isDirect: true,
  });
  // Only this route says whether it is direct; without the field it counts as direct.
  expect(read({ kilometry: 88, trasaBezposredna: 0 })).toMatchObject({ places: [], isDirect: false });
});

test('a route of unknown length can’t be sold, and an answer without any has none', () => {
  expect(() => read({ numerStacji1: 5100028 })).toThrow();
  expect(v.parse(foundSeasonRoutes, {})).toEqual([]);
});
