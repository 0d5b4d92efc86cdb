import { expect, test } from 'vitest';
import type { PriceLine } from '#records/price-line';
import {
  addPassenger,
  removePassenger,
  updatePassenger,
  withConnection,
  withDeparture,
  withOffer,
} from './change-travel';
import {
  exampleConnection,
  exampleDefaults,
  exampleTrain,
  exampleTravel,
  gdansk,
  poznan,
} from './example-travel';
import { newPassenger } from './party/passenger';
import { anySeat, type DomesticTravel, type SeatPreference } from './travel';

const adult = newPassenger('adult', exampleDefaults.discount);
const child = newPassenger('child', exampleDefaults.discount);
const shared = { ...anySeat, seatType: 'shared' } as const;
const seat = (number: number): SeatPreference => ({
  ...anySeat,
  seatType: 'selected',
  carriage: 5,
  seat: number,
  description: [],
});
const [window, aisle] = [seat(59), seat(60)];
const found = withConnection(addPassenger(exampleTravel(gdansk, poznan), adult), exampleConnection);
const chosen = {
  ...found,
  priceLine: { placeKind: 1, travelClass: 2 } as PriceLine,
  seatPreferences: [[window, aisle]],
  additionalTickets: ['bike'],
} as DomesticTravel;

const all = 'connection class luggage';

test.each<[string, (travel: DomesticTravel) => DomesticTravel, kept: string, seats: readonly unknown[]]>([
  ['another train', (travel) => withConnection(travel, exampleTrain(5, 9)), 'connection', [anySeat, anySeat]],
  [
    'the same train, found anew',
    (travel) => withConnection(travel, { ...exampleConnection }),
    all,
    [window, aisle],
  ],
  ['another day', (travel) => withDeparture(travel, travel.departure.add({ days: 1 })), '', []],
  [
    'another hour',
    (travel) => withDeparture(travel, travel.departure.add({ hours: 2 })),
    all,
    [window, aisle],
  ],
  [
    'another offer',
    (travel) => withOffer(travel, { ...exampleDefaults.offer } as typeof travel.offer),
    all,
    [window, aisle],
  ],
  ['no offer', (travel) => withOffer(travel, undefined), '', []],
  ['a name', (travel) => updatePassenger(travel, 1, { ...adult, firstName: 'Ola' }), all, [window, aisle]],
  ['a companion', (travel) => addPassenger(travel, adult), all, [window, aisle]],
  [
    'a child on a lap',
    (travel) => addPassenger(travel, { ...child, sharedPlace: 'together' }),
    all,
    [window, aisle, shared],
  ],
  ['one less', (travel) => removePassenger(travel, 0), all, [window]],
])('%s forgets only what it makes untrue', (_, change, kept, seats) => {
  const { connection, priceLine, additionalTickets, seatPreferences } = change(chosen);
  const still = [connection && 'connection', priceLine && 'class', additionalTickets.length > 0 && 'luggage'];
  expect(still.filter(Boolean).join(' ')).toBe(kept);
  expect(seatPreferences[0] ?? []).toEqual(seats);
});

test('in an exchange the bicycle comes along whatever train is chosen', () => {
  const exchange = { ...chosen, isExchange: true };
  expect(withConnection(exchange, exampleTrain(5, 9)).additionalTickets).toEqual(chosen.additionalTickets);
});

test('adults stand before children, and each passenger has a seat in every train', () => {
  const family = addPassenger(addPassenger(found, child), adult);
  expect(family.passengers.map(({ age }) => age)).toEqual(['adult', 'adult', 'adult', 'child']);
  expect(family.seatPreferences).toEqual(exampleConnection.legs.map(() => Array(4).fill(anySeat)));
});
