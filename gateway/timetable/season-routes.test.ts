/*
 * Asks the timetable service for season ticket routes as the app would, with a JSON body, and
 * compares the whole answer. This covers the path from the request through the search for ways to
 * the wording of a route, on the real table of lines, so a changed line or coordinate can shift
 * the expected kilometres.
 */
import { expect, test } from 'vitest';
import { timetableService } from './timetable-service.ts';

/** By the codes that the app asks with. */
const [tarnow, krakow, katowice, opole, centralna, berlin] = [
  5101370, 5100040, 5100201, 5101260, 5100242, 8011160,
] as const;
const [bochnia, gliwice, bytom, tarnowskieGory, zawadzkie] = [5101072, 5101121, 5101082, 5101369, 5101411];
const [poronin, plaszow, sochaczew, fabryczna, lowicz, skierniewice] = [
  5101288, 5101004, 5101330, 5101014, 5101214, 5101323,
];

async function routesOf(from: number, to: number) {
  const body = JSON.stringify({
    urzadzenieNr: 900,
    metoda: 'pobierzTrasePrzejazduDlaBiletuOkresowego',
    dataWyjazdu: '2027-01-18 00:00:00',
    stacjaWyjazdu: from,
    stacjaPrzyjazdu: to,
    kodOferty: 43,
  });
  const answer = await (await timetableService().request('/', { method: 'POST', body })).json();
  // Checked first, so that a refused request shows its errors rather than a puzzling difference in
  // routes.
  expect(answer.bledy).toEqual([]);
  return answer.trasaPrzejezduBiletuOkresowego;
}

// From Katowice to Opole all three ways stay: 115 is below 1.2 times 107, and each is more than 2
// km longer than the one before, so none counts as the same rails. A direct route names up to four
// places passed, one with changes names where to change.
test.each([
  ['the same rails once', tarnow, krakow, [{ kilometry: 88, trasaBezposredna: 1 }]],
  [
    'each way that a train takes, the shortest first',
    katowice,
    opole,
    [
      { kilometry: 107, trasaBezposredna: 1 },
      { numerStacji1: gliwice, kilometry: 110, trasaBezposredna: 1 },
      {
        numerStacji1: bytom,
        numerStacji2: tarnowskieGory,
        numerStacji3: zawadzkie,
        kilometry: 115,
        trasaBezposredna: 1,
      },
    ],
  ],
  [
    'where one changes if no train goes all the way',
    bochnia,
    gliwice,
    [
      { numerStacji1: krakow, kilometry: 156, trasaBezposredna: 0 },
      { numerStacji1: katowice, kilometry: 161, trasaBezposredna: 0 },
    ],
  ],
  [
    'each place where one changes',
    fabryczna,
    sochaczew,
    [{ numerStacji1: skierniewice, numerStacji2: lowicz, kilometry: 123, trasaBezposredna: 0 }],
  ],
  [
    'no change where a train goes almost as straight',
    poronin,
    plaszow,
    [expect.objectContaining({ kilometry: 125, trasaBezposredna: 1 })],
  ],
  ['nothing abroad', centralna, berlin, []],
])('a season ticket has routes: %s', async (_, from, to, routes) => {
  expect(await routesOf(from, to)).toEqual(routes);
});

test('a route that is too long for a season ticket is told all the same', async () => {
  const routes: { kilometry: number }[] = await routesOf(centralna, krakow);
  // Needed because `every` is also true for an empty list.
  expect(routes.length).toBeGreaterThan(0);
  // Once even the shortest way exceeds the 240 km wanted, the search drops that limit instead of
  // finding nothing.
  expect(routes.every(({ kilometry }) => kilometry > 240)).toBe(true);
});
