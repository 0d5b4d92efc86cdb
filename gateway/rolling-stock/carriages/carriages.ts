/*
 * Builds the plan of every kind of carriage once, when the module loads, from sections listed left
 * to right. Each section is measured from its own left edge; `carriage` sets them between two
 * entrances, adds the walls and a gangway or cab at either end, and shifts places and scenery to
 * their final x. Sections know nothing of each other's seat numbers, so each `first` has to be
 * chosen past the seats before it. Train sets then read the places from these plans, and a drawing
 * takes both places and scenery.
 */
import type { CarriagePlan } from '../carriage-plan.ts';
import { accessibleArea, bicycleArea } from './accessible-area.ts';
import { attendant, bedroom, bedroomForFour, couchettes, suite } from './berths.ts';
import {
  alongCorridor,
  businessCompartment,
  compartment,
  tableCompartment,
  toiletByCorridor,
} from './compartments.ts';
import { bar, restaurant } from './meals.ts';
import { lobby, openSeating, partition } from './open-seating.ts';
import { room } from './section.ts';
import { carriage } from './shell.ts';
import { symbol } from './symbols.ts';

/**
 * These names are the keys of `carriagePlans` and the values in the compositions of the train
 * sets. A new kind will not compile until it has a plan. `bistro` and `dining` are also compared
 * by name elsewhere, to tell whether a train has a kitchen and which seats can be booked.
 */
export type CarriageKind =
  | 'cabFirst'
  | 'openFirst'
  | 'accessible'
  | 'open'
  | 'cabOpen'
  | 'bistro'
  | 'mixedVT161'
  | 'mixedVT84'
  | 'compartmentsFirst'
  | 'compartments'
  | 'couchettes'
  | 'beds'
  | 'dining';

/**
 * Each symbol is 52 by 80, so the upper one covers y 11 to 91 and the lower one 117 to 197, which
 * leaves the way through the middle free. The plans below are built at load, so this constant has
 * to stand before them.
 */
const toiletAndRack = room(56, `${symbol('toilet', 2, 11)}${symbol('rack', 2, 117)}`);
/**
 * As long as the room with the toilet, so that swapping one for the other moves nothing else in a
 * carriage.
 */
const racks = room(56, `${symbol('rack', 2, 11)}${symbol('rack', 2, 117)}`);

/**
 * A column holds three seats in first class and four in second. In `open`, nine columns from 11
 * give 36 seats, 11 to 46, so the next seating starts at 47; in `mixedVT161`, fifteen first-class
 * columns give 45, 11 to 55, and second class starts at 56. Changing `columns` therefore means
 * changing the `first` that follows. A `lobby` goes right after `alongCorridor`, because its aisle
 * reaches 12 units back into the corridor, and it takes the class of the seats after it, whose
 * aisle it has to meet.
 */
export const carriagePlans: Readonly<Record<CarriageKind, CarriagePlan>> = {
  cabFirst: carriage(
    [
      alongCorridor(businessCompartment({ first: 11 })),
      lobby(1),
      partition(1),
      openSeating({ first: 21, columns: 'RRRLRLLL', travelClass: 1 }),
      partition(1),
      toiletAndRack,
    ],
    { cabOn: 'left' },
  ),
  openFirst: carriage([
    toiletAndRack,
    partition(1),
    openSeating({ first: 11, columns: 'RRRLLRRRLL', travelClass: 1 }),
    partition(1),
    openSeating({ first: 41, columns: 'RRLL', travelClass: 1, zone: 'quiet' }),
    partition(1),
    racks,
  ]),
  accessible: carriage([
    accessibleArea,
    partition(2),
    openSeating({ first: 21, columns: 'RLRL', travelClass: 2, zone: 'family' }),
    partition(2),
    openSeating({ first: 37, columns: 'RRRLLLL', travelClass: 2 }),
    partition(2),
    racks,
  ]),
  open: carriage([
    toiletAndRack,
    partition(2),
    openSeating({ first: 11, columns: 'RRRLLRRLL', travelClass: 2 }),
    partition(2),
    openSeating({ first: 47, columns: 'RRRLLL', travelClass: 2, zone: 'quiet' }),
    partition(2),
    racks,
  ]),
  cabOpen: carriage(
    [
      toiletAndRack,
      partition(2),
      openSeating({ first: 11, columns: 'RRRLLLRRRLLL', travelClass: 2 }),
      partition(2),
      racks,
    ],
    { cabOn: 'right' },
  ),
  bistro: carriage([
    toiletAndRack,
    partition(2),
    openSeating({ first: 11, columns: 'RRLLRRLL', travelClass: 2 }),
    partition(2),
    bar,
  ]),
  mixedVT161: carriage([
    toiletAndRack,
    partition(1),
    openSeating({ first: 11, columns: 'RRRRLLLLRRRRLLL', travelClass: 1 }),
    partition(1),
    openSeating({ first: 56, columns: 'RRLL', travelClass: 2 }),
    partition(2),
    racks,
  ]),
  mixedVT84: carriage([
    alongCorridor(
      toiletByCorridor,
      compartment({ first: 11, travelClass: 1 }),
      compartment({ first: 21, travelClass: 1 }),
    ),
    lobby(2),
    partition(2),
    openSeating({ first: 31, columns: 'RRRLLLRRLL', travelClass: 2 }),
    partition(2),
    bicycleArea,
  ]),
  compartmentsFirst: carriage([
    alongCorridor(
      toiletByCorridor,
      tableCompartment({ first: 11, travelClass: 1 }),
      ...[21, 31, 41, 51, 61].map((first) => compartment({ first, travelClass: 1 })),
      compartment({ first: 71, travelClass: 1, zone: 'quiet' }),
      compartment({ first: 81, travelClass: 1, zone: 'quiet' }),
      toiletByCorridor,
    ),
  ]),
  compartments: carriage([
    alongCorridor(
      toiletByCorridor,
      compartment({ first: 11, travelClass: 2, zone: 'family' }),
      tableCompartment({ first: 21, travelClass: 2 }),
      ...[31, 41, 51, 61, 71].map((first) => compartment({ first, travelClass: 2 })),
      compartment({ first: 81, travelClass: 2, zone: 'quiet' }),
      compartment({ first: 91, travelClass: 2, zone: 'quiet' }),
      toiletByCorridor,
    ),
  ]),
  couchettes: carriage([
    alongCorridor(
      toiletByCorridor,
      attendant,
      ...[1, 2, 3, 4, 5, 6].map((number) => couchettes(number, { inAll: 6 })),
      couchettes(7, { inAll: 4 }),
      couchettes(8, { inAll: 4, zone: 'family' }),
      toiletByCorridor,
    ),
  ]),
  beds: carriage([
    alongCorridor(
      toiletByCorridor,
      attendant,
      bedroomForFour(1),
      bedroom(2, { inAll: 3 }),
      bedroom(3, { inAll: 3 }),
      bedroom(4, { inAll: 2 }),
      bedroom(5, { inAll: 2 }),
      bedroom(6, { inAll: 1 }),
      bedroom(7, { inAll: 1 }),
      suite(8, { inAll: 1 }),
      suite(9, { inAll: 2 }),
      toiletByCorridor,
    ),
  ]),
  dining: carriage([
    toiletAndRack,
    partition(2),
    openSeating({ first: 11, columns: 'RLRL', travelClass: 2 }),
    partition(2),
    restaurant,
  ]),
};
