import { expect, test } from 'vitest';
import { polishOnly } from '#records/services/localized-names';
import { withRoute } from '#travel/change-route';
import { exampleTariff } from '#travel/example-tariff';
import { berlin, exampleReservation, exampleTravel, gdansk, poznan } from '#travel/example-travel';
import type { Travel } from '#travel/travel';
import { travelDefaults } from '#travel/travel-defaults';
import { canJoin, countOf, withOneLess, withOneMore, withOtherAge } from './party';

const tariff = await exampleTariff();
const travel = exampleTravel(gdansk, poznan);
const route = { ...travel.route, toStation: berlin };
const abroad = withRoute(travel, route, travelDefaults(tariff, route));

const terms = {
  defaults: travelDefaults(tariff, route),
  userName: { firstName: 'Anna', lastName: 'Nowak' },
};
const joinTimes = (count: number, age: 'adult' | 'child', begin: Travel) =>
  Array.from({ length: count }).reduce<Travel>((party) => withOneMore(party, age, terms), begin);
const namesOf = ({ passengers }: Travel) => passengers.map(({ firstName }) => firstName);

test('six may travel at home and five abroad', () => {
  expect(canJoin(joinTimes(4, 'child', travel), 'adult')).toBe(true);
  expect(canJoin(joinTimes(5, 'child', travel), 'adult')).toBe(false);
  expect(canJoin(joinTimes(4, 'adult', abroad), 'child')).toBe(false);
  expect(canJoin({ ...travel, offer: undefined }, 'adult')).toBe(false);
});

test('adults begin with the full fare; which discount a child has at home must be chosen', () => {
  expect(joinTimes(1, 'adult', travel).passengers.at(-1)?.discount?.code).toBe(1010);
  expect(joinTimes(1, 'child', travel).passengers.at(-1)).toMatchObject({
    discount: undefined,
    age: 'child',
  });
  expect(joinTimes(1, 'child', abroad).passengers.at(-1)).toMatchObject({
    discount: { age: 'child', evaPrefix: 80, offer: -1 },
    sharedPlace: 'separate',
  });
  const reserved = joinTimes(1, 'child', exampleReservation(travel));
  expect(reserved.passengers.at(-1)?.discount?.name).toEqual(polishOnly('Rezerwacja'));
});

test('newcomers are booked under the first name of the party, or else under the user’s own', () => {
  expect(namesOf(joinTimes(1, 'adult', travel))).toEqual(['', 'Anna']);
  const [first] = travel.passengers;
  const named = {
    ...travel,
    passengers: [{ ...first, firstName: 'Olena', lastName: 'Kovalenko' }],
  } as Travel;
  expect(namesOf(joinTimes(2, 'child', named))).toEqual(['Olena', 'Olena', 'Olena']);
});

test('an exchange keeps the size of the party', () => {
  const party = joinTimes(1, 'child', joinTimes(1, 'adult', travel));
  const changed = withOtherAge(party, 'adult', terms);
  expect([countOf(changed, 'adult'), countOf(changed, 'child')]).toEqual([1, 2]);
  const adults = withOtherAge(
    withOtherAge(withOtherAge(changed, 'child', terms), 'child', terms),
    'child',
    terms,
  );
  expect([countOf(adults, 'adult'), countOf(adults, 'child')]).toEqual([3, 0]);
  expect(withOneLess(adults, 'child')).toBe(adults);
});
