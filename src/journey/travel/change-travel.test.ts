/*
 * Checks that a change to a travel clears the choices that hung on the old one, and that
 * passengers and seats stay in step. Most cases start from chosen, a travel with a connection, a
 * price line, seats and a bike, and apply one change to it. The last starts from the connection
 * alone and builds up a family.
 */
import { expect, test } from 'vitest';
import type { PriceLine } from '../../records/price-line';
import { exampleConnection, exampleDefaults, exampleTravel, gdansk, poznan } from '../example-travel';
import {
  addPassenger,
  removePassenger,
  updatePassenger,
  withConnection,
  withDeparture,
  withOffer,
} from './change-travel';
import { newPassenger } from './passenger';
import type { DomesticTravel } from './travel';

const adult = newPassenger('adult', exampleDefaults.discount);
const child = newPassenger('child', exampleDefaults.discount);
const found = withConnection(exampleTravel(gdansk, poznan), exampleConnection);
const chosen: DomesticTravel = {
  ...found,
  priceLine: { placeKind: 1, travelClass: 2 } as PriceLine,
  seatPreferences: [[{ seatType: 'selected' }], [{ seatType: 'selected' }]],
  additionalTickets: [{ type: 'bike', amount: 1 }],
};

// The copy of exampleConnection holds the same data, yet choosing it resets the selection too. The
// last column tells whether a connection is left.
test.each<[string, (travel: DomesticTravel) => DomesticTravel, keepsConnection: boolean]>([
  ['another connection', (travel) => withConnection(travel, { ...exampleConnection }), true],
  ['another day', (travel) => withDeparture(travel, travel.departure.add({ days: 1 })), false],
  ['another offer', (travel) => withOffer(travel, exampleDefaults.offer), true],
  ['no offer', (travel) => withOffer(travel, undefined), false],
  ['another passenger', (travel) => updatePassenger(travel, 0, adult), true],
])('%s resets what was chosen for the old one', (_, change, keepsConnection) => {
  const changed = change(chosen);
  expect(changed.connection !== undefined).toBe(keepsConnection);
  expect(changed.priceLine).toBeUndefined();
  // Two legs and one passenger give two lists of one seat; without a connection there are no legs
  // and so no lists.
  expect(changed.seatPreferences).toEqual(
    keepsConnection ? [[{ seatType: 'default' }], [{ seatType: 'default' }]] : [],
  );
  expect(changed.additionalTickets).toEqual([]);
  expect(change({ ...chosen, keepAdditionalTickets: true }).additionalTickets).toEqual(
    chosen.additionalTickets,
  );
});

test('another hour of the same day keeps what was chosen', () => {
  // Two hours more must not pass midnight, or the connection would be dropped.
  const later = withDeparture(chosen, chosen.departure.add({ hours: 2 }));
  expect(later).toEqual({ ...chosen, departure: later.departure });
});

test('adults stand before children, and each passenger has a seat in every train', () => {
  // The child goes in before the second adult, so the order adult, adult, child proves the
  // sorting.
  const family = addPassenger(addPassenger(found, { ...child, sharedPlace: 'together' }), adult);
  expect(family.passengers.map(({ age }) => age)).toEqual(['adult', 'adult', 'child']);
  const seats = [{ seatType: 'default' }, { seatType: 'default' }, { seatType: 'shared' }];
  expect(family.seatPreferences).toEqual([seats, seats]);
  expect(removePassenger(family, 0).passengers.map(({ age }) => age)).toEqual(['adult', 'child']);
  // The travel that the family was built from is left unchanged.
  expect(found.passengers).toHaveLength(1);
});
