/*
 * Checks how carriages are grouped by service, how their numbers are shortened, with which
 * carriage the map begins and for which classes a seat counts. Each test builds a small train with
 * the helper below and compares plain results; no component is rendered.
 */
import { expect, test } from 'vitest';
import type { MappedCarriage, MappedTrain } from '#seatmap/data/seat-map-source';
import { anySeat } from '#travel/travel';
import { numberRanges, rareServices, servicesByCarriage } from './carriage-services';
import { firstInView, isSeatInClass } from './travel-classes';

/**
 * Numbers the carriages from 1 in the order given. What a case passes wins over the usual values,
 * the number included, so train({}, {}) has the carriages 1 and 2, both open and of class 2.
 */
function train(...carriages: readonly Partial<MappedCarriage>[]): MappedTrain {
  const usual = { classes: [2], services: [], isOpen: true, startsClasses: [], cab: undefined };
  return {
    vehicle: 'VT250',
    carriages: carriages.map((carriage, place) => ({ number: place + 1, ...usual, ...carriage })),
    direction: 'left',
    changesDirection: false,
    hasLocomotive: false,
  };
}

test('the legend names each service once, with its carriages, and no sockets', () => {
  const shown = train({ services: [301, 313] }, { services: [305, 313] }, { services: [301, 305] });
  expect(servicesByCarriage(shown)).toEqual([
    { code: 301, carriages: [1, 3] },
    { code: 305, carriages: [2, 3] },
  ]);
});

test('a carriage shows what few others have', () => {
  const shown = train(
    { services: [301, 303, 305] },
    { services: [302, 303, 305] },
    { services: [302, 303] },
    {},
  );
  // Half of the train still counts as few: 305 is in 2 of 4 carriages and stays, 303 is in 3 of 4
  // and drops out. 301 is in one only, but the codes of the classes are left out of the rare ones.
  expect(shown.carriages.map(({ number }) => rareServices(shown, number))).toEqual([[305], [305], [], []]);
});

test.each([
  [[11], '11'],
  [[11, 12], '11, 12'],
  [[11, 12, 14, 15], '11–15'],
  [[11, 14, 15, 16], '11, 14–16'],
])('in a train with the carriages 16 to 11 without 13, %j is written "%s"', (numbers, text) => {
  // The falling order shows that the ranges don't depend on how the carriages are sorted. As this
  // train has no 13, 12 and 14 follow one another.
  const gapped = train(...[16, 15, 14, 12, 11].map((number) => ({ number })));
  expect(numberRanges(numbers, gapped)).toBe(text);
});

const chosenIn = (carriage: number) => [{ ...anySeat, carriage, seat: 14 }];

test.each([
  ['that of the chosen seats', train({}, {}, { startsClasses: [2] }), chosenIn(2), 2],
  ['another one if that is closed', train({}, { isOpen: false }), chosenIn(2), 1],
  ['the one that the service names', train({}, {}, { startsClasses: [2] }), [], 3],
  [
    'the first open one, where that is closed',
    train({ classes: [1] }, {}, { isOpen: false, startsClasses: [2] }),
    [],
    2,
  ],
  ['none, where no carriage has the class', train({ classes: [1] }, { classes: [0] }), [], undefined],
])('the map begins with %s', (_case, shown, seats, carriage) => {
  expect(firstInView(shown, { travelClass: 2, bicyclesNeeded: 0, held: [] }, seats)).toBe(carriage);
});

test('for bicycles the map begins where they can stand', () => {
  // Carriage 1 starts the class, yet code 308 in carriage 2 is looked for earlier once a bicycle
  // is needed.
  const shown = train({ startsClasses: [2] }, { services: [308] });
  expect(firstInView(shown, { travelClass: 2, bicyclesNeeded: 1, held: [] }, [])).toBe(2);
});

test('for an exchange the map begins where one sits by now', () => {
  const wanted = { travelClass: 2, bicyclesNeeded: 0, held: [{ carriageNo: 2, seatNo: 14 }] };
  // The held seat wins over the carriage that starts the class, and in the next line a newly
  // chosen seat wins over the held one.
  expect(firstInView(train({ startsClasses: [2] }, {}, {}), wanted, [])).toBe(2);
  expect(firstInView(train({ startsClasses: [2] }, {}, {}), wanted, chosenIn(3))).toBe(3);
});

test.each([
  ['VT161', { classes: [1, 2] }, 2, 11, [1]],
  ['VT161', { classes: [1, 2] }, 2, 56, [2]],
  ['VT250', { classes: [1, 2] }, 2, 11, [1, 2]],
  ['VT250', { classes: [2] }, 2, 11, [2]],
  ['VT250', { classes: [] }, 2, 11, [1, 2]],
])('in "%s", %j, carriage %i, seat %i is for class %j', (vehicle, carriage, number, seat, classes) => {
  // The carriage in question comes second, behind a usual one, so that its number is 2. Where both
  // classes come back, seatClass knew none for the seat, and isSeatInClass lets that pass for
  // either.
  const shown = { ...train({}, carriage), vehicle };
  expect([1, 2].filter((travelClass) => isSeatInClass(shown, number, seat, travelClass))).toEqual(classes);
});
