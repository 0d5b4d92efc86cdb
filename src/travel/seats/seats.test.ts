import { expect, test } from 'vitest';
import type { ConnectionLeg } from '#records/connections/connection';
import { type Basket, changeTravel } from '#travel/basket';
import { costOf } from '#travel/change-cost';
import { addPassenger, removePassenger, updatePassenger, withConnection } from '#travel/change-travel';
import { withOneMoreTicket } from '#travel/composition/additional-tickets';
import { withSeatsOn } from '#travel/composition/bikes';
import { withPriceChoice } from '#travel/composition/change-class';
import { exampleBasket } from '#travel/example-basket';
import { exampleTrain } from '#travel/example-travel';
import { newPassenger } from '#travel/party/passenger';
import { settleBasket } from '#travel/settle';
import { anySeat, type SeatPreference, type Travel } from '#travel/travel';
import { fillsCompartment, gendersOn, needsGender, placeKindOn } from './compartments';
import { countOwnSeats, ownSeats } from './party-seats';
import { choiceOnTrain, trainWithoutPlace } from './train-seats';

const { terms, oneWay, tariff } = await exampleBasket();
const fullFare = tariff.discounts.find(({ code }) => code === 1010);
const [adult, child] = (['adult', 'child'] as const).map((age) => newPassenger(age, fullFare));
const [bicycle, four, six, double, triple, quadruple] = [24, 13, 14, 102, 103, 104];

type Change = (basket: Basket) => Basket;
const change =
  (step: (travel: Travel) => Travel): Change =>
  (basket) =>
    changeTravel(basket, 'there', step);

const [leg] = exampleTrain(20, 22).legs;
if (!leg || !adult || !child) throw new Error('The examples have changed');
const nightTrain = {
  ...leg,
  placeKinds: [1, 2, 3],
  placeTypes: [1, 2, bicycle, four, six, double, triple],
  compartmentGenders: ['male', 'female'] as const,
};
const dayTrain = { ...leg, placeKinds: [1], placeTypes: [2, 52, bicycle] };

const by = (placeKind: number, travelClass = 2): Change => {
  const choice = { placeKind, travelClass, offer: 0, flexibility: 0 };
  return (basket) => withPriceChoice(basket, 'there', choice, []);
};
const [seats, noClass, otherFare, first, couchettes, beds] = [
  by(1),
  (basket: Basket) => withPriceChoice(basket, 'there', undefined, []),
  (basket: Basket) =>
    withPriceChoice(basket, 'there', { placeKind: 1, travelClass: 2, offer: 0, flexibility: 2 }, []),
  by(1, 1),
  by(2),
  by(3),
];
const join = change((travel) => addPassenger(travel, adult));
const joinChild = change((travel) => addPassenger(travel, child));
const leave = change((travel) => removePassenger(travel, 0));
const giveName = change((travel) => updatePassenger(travel, 0, { ...adult, firstName: 'Ola' }));

const pick = (...numbers: readonly number[]) =>
  change((travel) =>
    withSeatsOn(
      travel,
      0,
      numbers.map((seat): SeatPreference => {
        const placeType = seat > 100 ? bicycle : 2;
        return { ...anySeat, seatType: 'selected', placeType, carriage: 5, seat, description: [] };
      }),
    ),
  );
const wish = (wanted: Partial<SeatPreference>, berths?: number) =>
  change((travel) => {
    const count = berths ?? countOwnSeats(travel.passengers);
    return withSeatsOn(travel, 0, Array<SeatPreference>(count).fill({ ...anySeat, ...wanted }));
  });
const certain = { seatType: 'selected', carriage: 3, seat: 11 } as const;

function make(changes: readonly Change[], legs: readonly ConnectionLeg[] = [nightTrain]) {
  const train = { ...exampleTrain(20, 22), legs };
  const begun = change((travel) => withConnection(travel, train))(oneWay);
  return changes.reduce<{ basket: Basket; lost: readonly string[] }>(
    ({ basket: before }, step) => {
      const basket = settleBasket(step(before), terms);
      return { basket, lost: costOf(before, basket).forced };
    },
    { basket: begun, lost: [] },
  );
}

/** Each place in a word: its number, else its type, its location and its company. */
function placesIn({ journey }: Basket): string {
  const words = ownSeats(journey.outbound.seatPreferences[0]).map(
    ({ seat, placeType, location, gender }) =>
      seat || [placeType, location && `at ${location}`, gender !== 'any' && gender].filter(Boolean).join(' '),
  );
  return words.join(', ');
}

test.each<[string, readonly Change[], left: string, lost: readonly string[]]>([
  ['a name keeps the seats', [seats, pick(14), giveName], '14', []],
  ['another fare keeps them', [seats, pick(14), otherFare], '14', []],
  ['a class that is taken back and chosen again, too', [seats, pick(14), noClass, seats], '14', []],
  ['another class gives them up', [seats, pick(14), noClass, first], '', []],
  ['and sits everybody where the bicycle goes', [seats, join, pick(14, 101), first], '24, 24', []],
  ['a certain place of the form, too', [seats, wish(certain), first], '', []],
  ['but keeps the wish for a window', [seats, wish({ location: 1 }), first], 'at 1', []],
  ['one more has no seat yet', [seats, pick(14), join], '14', []],
  ['one less gives up the last seat', [seats, join, pick(14, 15), leave], '14', ['lastSeatGivenUp']],
  ['a certain place is for one alone', [seats, wish(certain), join], ', ', ['certainSeatLost']],
  ['two sit at the window', [seats, wish({ location: 1 }), join], 'at 1, at 1', []],
  [
    'three can’t choose where',
    [seats, join, wish({ placeType: 2, location: 1 }), join],
    '2, 2, 2',
    ['seatLocationLost'],
  ],
  ['a compartment has room for four', [couchettes, join, wish({ placeType: four }), join], '13, 13, 13', []],
  [
    'and none for five',
    [couchettes, join, join, join, wish({ placeType: four }), join],
    ', , , , ',
    ['compartmentLost'],
  ],
  [
    'who fills a compartment shares it with nobody',
    [beds, wish({ placeType: double, gender: 'female', location: 4 }), join],
    '102, 102',
    [],
  ],
  [
    'and three of four still say with whom',
    [beds, join, join, wish({ placeType: quadruple, gender: 'female' }), giveName],
    '104 female, 104 female, 104 female',
    [],
  ],
  [
    'a child can do without a berth',
    [couchettes, joinChild, wish({ placeType: four }, 1), giveName],
    '13',
    [],
  ],
  [
    'but not two adults',
    [couchettes, joinChild, wish({ placeType: four }, 1), join],
    '13, 13, 13',
    ['fewerBerthsLost'],
  ],
  [
    'two lie below, and three would be parted by that',
    [couchettes, join, wish({ placeType: six, location: 6 }), join],
    '14, 14, 14',
    ['berthLocationLost'],
  ],
  ['couchettes aren’t beds', [couchettes, wish({ placeType: four }), beds], '', []],
])('%s', (_, changes, left, lost) => {
  const made = make(changes);
  expect(placesIn(made.basket)).toBe(left);
  expect(made.lost).toEqual(lost);
});

test.each<[string, readonly Change[], bikes: number]>([
  ['a bicycle comes with each place for one', [join, join, pick(101, 14, 102)], 2],
  ['and stays at home with the place', [join, pick(101, 14), pick(15, 14)], 0],
  ['also where its place was that of somebody who leaves', [join, pick(14, 101), leave], 0],
  ['a wish for such a place brings one for everybody', [join, wish({ placeType: bicycle })], 2],
  [
    'and leaves those that come along',
    [join, change((travel) => withOneMoreTicket(travel, 'bike')), wish({ placeType: bicycle, location: 1 })],
    1,
  ],
  ['any other wish leaves them at home', [wish({ placeType: bicycle }), wish({ placeType: 2 })], 0],
])('%s', (_, changes, bikes) => {
  const { additionalTickets } = make([seats, ...changes]).basket.journey.outbound;
  expect(additionalTickets).toEqual(Array(bikes).fill('bike'));
});

test.each<[string, readonly Change[], missing: number | undefined, chosen: 'map' | 'wish' | undefined]>([
  ['seats needn’t be chosen', [seats], undefined, undefined],
  ['one of two has picked a seat', [seats, pick(14), join], 0, 'map'],
  ['both have', [seats, join, pick(14, 15)], undefined, 'map'],
  ['a couchette is in a compartment', [couchettes], 0, undefined],
  ['which has been chosen', [couchettes, wish({ placeType: four })], undefined, 'wish'],
  ['who shares a bedroom says with whom', [beds, wish({ placeType: double })], 0, 'wish'],
  ['and has said so', [beds, wish({ placeType: double, gender: 'male' })], undefined, 'wish'],
  ['two have it to themselves', [beds, join, wish({ placeType: double })], undefined, 'wish'],
  ['any seat is no choice', [seats, pick(14), wish({})], undefined, undefined],
])('%s', (_, changes, missing, chosen) => {
  const { outbound } = make(changes).basket.journey;
  expect(trainWithoutPlace(outbound)).toBe(missing);
  expect(choiceOnTrain(outbound, 0)).toBe(chosen);
});

test('seats for a train that was lost while they were chosen are left', () => {
  const lost = change((travel) => withConnection(travel, undefined));
  expect(placesIn(make([seats, lost, pick(14)]).basket)).toBe('');
});

test('a day train before a night train has seats, and needs no compartment', () => {
  const { outbound } = make([couchettes], [dayTrain, nightTrain]).basket.journey;
  expect(trainWithoutPlace(outbound)).toBe(1);
  expect([dayTrain, nightTrain].map((train) => placeKindOn(train, outbound.priceLine))).toEqual([1, 2]);
});

test('who has a compartment to themselves needn’t say with whom they share it', () => {
  const filling = [1, 2, 3, 4, 6].map((travellers) => fillsCompartment(triple, travellers));
  expect(filling).toEqual([false, false, true, true, true]);
  expect([2, 4].map((travellers) => fillsCompartment(104, travellers))).toEqual([false, true]);
  expect([1, 2, 4].map((travellers) => fillsCompartment(four, travellers))).toEqual([false, false, true]);
  const told = (
    compartmentGenders: typeof nightTrain.compartmentGenders | readonly ['any'] | readonly [],
  ) => {
    const train = { ...nightTrain, compartmentGenders };
    return [gendersOn(train), needsGender(train, double, 1)];
  };
  expect(told([])).toEqual([['female', 'male'], true]);
  expect(told(['any'])).toEqual([[], false]);
});
