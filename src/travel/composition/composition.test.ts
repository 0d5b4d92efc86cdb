import { expect, test } from 'vitest';
import type { PriceChoice } from '#records/price-line';
import { polishOnly } from '#records/services/localized-names';
import { referenceTasks } from '#store/reference-update';
import { find } from '#store/table';
import { placesTypes } from '#store/tables/reference-tables';
import { type Basket, changeTravel, type Way, withReturn, withStations } from '#travel/basket';
import { costOf } from '#travel/change-cost';
import { addPassenger, removePassenger, withConnection } from '#travel/change-travel';
import { exampleBasket } from '#travel/example-basket';
import { berlin, exampleReservation, exampleTrain } from '#travel/example-travel';
import { travelsOf } from '#travel/journey';
import { newPassenger } from '#travel/party/passenger';
import { sharesNeededPlaces, trainWithoutPlace } from '#travel/seats/train-seats';
import { settleBasket } from '#travel/settle';
import { type AdditionalTicket, anySeat, type Travel } from '#travel/travel';
import {
  admittedLuggage,
  journeyLuggage,
  type LuggageKind,
  refusedLuggage,
  withGuideDog,
  withOneLessTicket,
  withOneMoreTicket,
} from './additional-tickets';
import { bikeObstacle, isWished, withSeatsOn, withTicketsAgain, withWish } from './bikes';
import { withPriceChoice } from './change-class';
import { offeredWishes } from './places';

const { tariff, terms, route, oneWay } = await exampleBasket();
await referenceTasks.find(({ name }) => name === placesTypes.name)?.update();
const types = await find(placesTypes);

const [quiet, table, tableInCompartment, wheelchair, bicycle] = [52, 50, 3, 6, 24] as const;

/** Two trains: only the second has compartments, and both take bicycles and wheelchairs. */
function trains(...placeTypes: readonly (readonly number[])[]) {
  const train = exampleTrain(9, 12);
  return {
    ...train,
    legs: placeTypes.flatMap((named) => train.legs.map((leg) => ({ ...leg, placeTypes: named }))),
  };
}
const fast = [2, quiet, table, wheelchair, bicycle];
const slow = [1, 2, tableInCompartment, wheelchair, bicycle];

type Change = (basket: Basket) => Basket;
const onWay =
  (change: (travel: Travel) => Travel, way: Way = 'there'): Change =>
  (basket) =>
    changeTravel(basket, way, change);
const by = (placeKind: number, travelClass: number, offer = 0): PriceChoice => ({
  placeKind,
  travelClass,
  offer,
  flexibility: 0,
});
const inClass =
  (choice: PriceChoice, way: Way = 'there'): Change =>
  (basket) =>
    withPriceChoice(basket, way, choice, types);
const add = (kind: LuggageKind, way?: Way) => onWay((travel) => withOneMoreTicket(travel, kind), way);
const remove = (kind: LuggageKind) => onWay((travel) => withOneLessTicket(travel, kind));
const sit = (...wanted: readonly number[]) => onWay((travel) => withWish(travel, wanted));
const fullFare = tariff.discounts.find(({ code }) => code === 1010);
const free = fullFare && { ...fullFare, description: polishOnly('klasa 1 - 100%, klasa 2 - 100%') };
const join = (discount = fullFare) =>
  onWay((travel) => addPassenger(travel, newPassenger('adult', discount)));
const wantWheelchair = onWay((travel) => ({ ...travel, filter: { ...travel.filter, wheelchair: true } }));
const leave = onWay((travel) => removePassenger(travel, 0));
const [second, first, couchette] = [inClass(by(1, 2)), inClass(by(1, 1)), inClass(by(2, 2))];

const chosen = onWay((travel) => withConnection(travel, trains(fast, slow)))(oneWay);
const settle = (basket: Basket, changes: readonly Change[]) =>
  changes.reduce((before, change) => settleBasket(change(before), terms), basket);

/** Where everybody sits on each train, and what comes along. */
function summary(basket: Basket) {
  const { seatPreferences, additionalTickets } = basket.journey.outbound;
  const seats = seatPreferences.map((leg) => [...new Set(leg.map(({ placeType }) => placeType))].join('/'));
  return [seats.join(' '), additionalTickets.join(' ')];
}

test.each<[string, readonly Change[], seats: string, luggage: string]>([
  ['a quiet place where there is one', [second, sit(quiet)], '52 0', ''],
  ['a table in either kind of carriage', [second, sit(table, tableInCompartment)], '50 3', ''],
  ['a bicycle takes places with it', [second, join(), add('bike')], '24 24', 'bike'],
  ['places for bicycles bring one for each', [second, join(), sit(bicycle)], '24 24', 'bike bike'],
  ['but none for a child who travels free', [second, join(free), sit(bicycle)], '24 24', 'bike'],
  ['and no more than came along already', [second, join(), add('bike'), sit(bicycle)], '24 24', 'bike'],
  ['the last bicycle frees the places', [second, add('bike'), remove('bike')], '0 0', ''],
  ['another wish leaves the bicycles at home', [second, add('dog'), add('bike'), sit(quiet)], '52 0', 'dog'],
  ['a bicycle ends another wish', [second, sit(quiet), add('bike')], '24 24', 'bike'],
  ['a dog changes no seat', [second, sit(quiet), add('dog')], '52 0', 'dog'],
  ['a class without places for bicycles', [second, add('dog'), add('bike'), first], '0 0', 'dog'],
  ['first the bicycle, then a couchette', [second, add('dog'), add('bike'), couchette], '0 0', 'dog'],
  ['a class without places for wheelchairs', [second, sit(wheelchair), first], '0 0', ''],
  ['a wheelchair space for whoever looked for one', [wantWheelchair, second], '6 6', ''],
  ['a class that has the place, too', [second, sit(quiet), first], '52 0', ''],
  ['a wish is that of whoever joins later', [second, sit(quiet), join()], '52 0', ''],
  ['first the bicycle, then the party', [second, add('bike'), join()], '24 24', 'bike'],
  ['who leaves takes a bicycle along', [second, join(), sit(bicycle), leave], '24 24', 'bike'],
  ['the last dog that was added leaves first', [second, join(), add('dog'), add('dog'), leave], '0 0', 'dog'],
  [
    'another train forgets it all',
    [second, add('bike'), onWay((travel) => withConnection(travel, exampleTrain(5, 9)))],
    '0',
    '',
  ],
])('%s', (_, changes, seats, luggage) => {
  expect(summary(settle(chosen, changes))).toEqual([seats, luggage]);
});

test('a train that has only ordinary seats of one kind gives those, but no place for a bicycle', () => {
  const onTrains = (...placeTypes: readonly (readonly number[])[]) =>
    summary(settle(onWay((travel) => withConnection(travel, trains(...placeTypes)))(oneWay), [second]))[0];
  expect(onTrains([2], [2, 13, 14], [1, 2], [24], [6], [13])).toBe('2 2 0 0 0 0');
});

test('what came along on the last train is remembered, and comes along again as far as there is room', () => {
  const loaded = settle(chosen, [second, join(), add('bike'), add('dog')]);
  const change = (...placeTypes: readonly (readonly number[])[]) =>
    settle(loaded, [onWay((travel) => withConnection(travel, trains(...placeTypes))), second]);
  const again = onWay((travel) => withTicketsAgain(travel, travel.formerTickets, types));
  expect(change(fast).journey.outbound).toMatchObject({
    additionalTickets: [],
    formerTickets: ['bike', 'dog'],
  });
  expect(summary(again(change(fast)))).toEqual(['24', 'bike dog']);
  expect(summary(again(change([2])))).toEqual(['2', 'dog']);
  expect(settle(change(fast), [add('dog')]).journey.outbound.formerTickets).toEqual([]);
});

const exchange = (...additionalTickets: readonly AdditionalTicket[]) =>
  onWay((travel) => ({ ...travel, additionalTickets, isExchange: true }));
const onOneTrain = onWay((travel) => withConnection(travel, trains(fast)));
const pick = (...placeTypes: readonly number[]) =>
  onWay((travel) => {
    const seats = placeTypes.map((placeType) => ({ ...anySeat, placeType, description: [] }));
    return withSeatsOn(travel, 0, seats);
  });

test.each<[string, readonly Change[], seats: string, luggage: string]>([
  ['a bicycle has its places in any class', [second, first], '24 24', 'bike'],
  ['it comes along whatever class is looked at', [second, couchette, second], '24 24', 'bike'],
  ['no other one joins it', [second, join(), add('bike')], '24 24', 'bike'],
  ['nor does it stay behind', [second, remove('bike')], '24 24', 'bike'],
  ['it is no matter of the seats', [onOneTrain, second, join(), pick(bicycle, bicycle)], '24', 'bike'],
])('in an exchange, %s', (_, changes, seats, luggage) => {
  expect(summary(settle(chosen, [exchange('bike'), ...changes]))).toEqual([seats, luggage]);
});

test('in an exchange, picked seats are enough once each bicycle has its place', () => {
  const two = settle(chosen, [exchange('bike', 'bike', 'dog'), onOneTrain, second, join()]);
  const trainLacking = (change: Change) => trainWithoutPlace(change(two).journey.outbound);
  expect([pick(0, 0), pick(0, bicycle), pick(bicycle, bicycle)].map(trainLacking)).toEqual([0, 0, undefined]);
});

test('in an exchange, what comes along closes the places where it may not', () => {
  const refusedBy = (choice: PriceChoice, ...tickets: readonly AdditionalTicket[]) =>
    refusedLuggage(exchange(...tickets)(chosen).journey.outbound, choice, types);
  expect(refusedBy(by(1, 2), 'bike', 'dog')).toBeUndefined();
  expect(refusedBy(by(2, 2), 'dog', 'baggage')).toBeUndefined();
  expect(refusedBy(by(2, 2), 'dog', 'bike')).toBe('bike');
  expect(refusedLuggage(add('bike')(chosen).journey.outbound, by(2, 2), types)).toBeUndefined();

  const abroad = withStations(oneWay, 'there', { ...route, toStation: berlin }, tariff);
  const { outbound } = exchange('guideDog')(abroad).journey;
  expect([1, 2].map((offer) => refusedLuggage(outbound, by(1, 2, offer), types))).toEqual(['dog', undefined]);
});

test('a wish for the whole way holds until somebody sits otherwise on one of the trains', () => {
  const wishesOf = ({ journey: { outbound } }: Basket) =>
    [[0], [quiet], [table, tableInCompartment], [bicycle]].filter((wish) => isWished(outbound, wish));
  const silent = settle(chosen, [second, join(), sit(quiet)]);
  expect([settle(chosen, [second]), silent, add('bike')(silent)].map(wishesOf)).toEqual([
    [[0]],
    [[quiet]],
    [[bicycle]],
  ]);
  const atTable = Array(2).fill({ ...anySeat, placeType: table });
  expect(wishesOf(onWay((travel) => withSeatsOn(travel, 0, atTable))(silent))).toEqual([]);
});

test.each<[string, readonly Change[], boolean]>([
  ['a bicycle for each', [join(), sit(bicycle)], false],
  ['one bicycle for two', [join(), add('bike')], true],
  ['a wheelchair and a companion', [join(), sit(wheelchair)], true],
  ['a wheelchair alone', [sit(wheelchair)], false],
  ['no such need', [join(), sit(quiet)], false],
  ['their places picked on the map', [onOneTrain, second, join(), pick(0, bicycle)], false],
])('whether some sit beside places that others need, with %s: %s', (_, changes, isShared) => {
  expect(sharesNeededPlaces(settle(chosen, [second, ...changes]).journey.outbound)).toBe(isShared);
});

test('a smaller party hears that some of its luggage stays at home', () => {
  const two = settle(chosen, [second, join(), add('bike'), add('bike')]);
  expect(costOf(two, settle(two, [leave])).forced).toEqual(['luggageTakenOut']);
  expect(costOf(two, settle(two, [join()])).forced).toEqual([]);
});

test('only what would be lost by another class is asked about', () => {
  const lostBy = (change: Change, ...before: readonly Change[]) => {
    const basket = settle(chosen, before);
    const { places, tickets } = costOf(basket, change(basket));
    return { places, tickets };
  };
  const nothing = { places: [], tickets: [] };
  expect(lostBy(second)).toEqual(nothing);
  expect(lostBy(first, second, sit(quiet), add('dog'))).toEqual(nothing);
  expect(lostBy(first, second, sit(wheelchair), add('dog'))).toEqual({ places: [wheelchair], tickets: [] });
  expect(lostBy(couchette, second, add('bike'), add('dog'))).toEqual({ places: [], tickets: ['bike'] });
});

const abroad = withReturn(withStations(oneWay, 'there', { ...route, toStation: berlin }, tariff), true);
const andBack = settle(abroad, [
  onWay((travel) => withConnection(travel, trains(fast))),
  onWay((travel) => withConnection(travel, { ...exampleTrain(18, 22), legs: trains(fast).legs }), 'back'),
  inClass(by(1, 2, 2)),
  inClass(by(1, 2, 2), 'back'),
]);

test('the fare for both ways takes neither bicycles nor dogs, there or back', () => {
  const loaded = settle(andBack, [add('bike'), add('dog', 'back')]);
  const luggageOf = ({ journey }: Basket) => travelsOf(journey).map((travel) => travel.additionalTickets);
  expect(luggageOf(loaded)).toEqual([['bike'], ['dog']]);
  expect(journeyLuggage(add('bike', 'back')(loaded).journey)).toEqual(['bike', 'dog']);
  const together = inClass(by(1, 2, 1), 'back')(loaded);
  expect(luggageOf(together)).toEqual([[], []]);
  expect(costOf(loaded, together).tickets).toEqual(['bike', 'dog']);
  const admitted = ({ journey }: Basket) => travelsOf(journey).map((way) => admittedLuggage(journey, way));
  expect(admitted(together)).toEqual([[], []]);
  expect(admitted(loaded)).toEqual([
    ['bike', 'dog'],
    ['bike', 'dog'],
  ]);
});

test('nothing comes along with a mere seat', () => {
  const { outbound } = oneWay.journey;
  if (outbound.kind !== 'domestic') throw new Error('The example leads abroad');
  const seat = { ...oneWay, journey: { kind: 'oneWay', outbound: exampleReservation(outbound) } } as const;
  const { journey } = settle(seat, [add('bike'), add('dog'), add('baggage')]);
  expect(journey.outbound.additionalTickets).toEqual([]);
});

const [flexible, firstClass, together] = [by(1, 2, 2), by(1, 1, 2), by(1, 2, 1)];
const otherTrain = (way: Way) => onWay((travel) => withConnection(travel, exampleTrain(5, 7)), way);
const certainSeat = onWay((travel) =>
  withSeatsOn(travel, 0, [{ ...anySeat, seatType: 'selected', carriage: 5, seat: 14, description: [] }]),
);

test.each<[string, readonly Change[], fares: readonly (PriceChoice | undefined)[], seat: number]>([
  ['counts on both', [certainSeat, inClass(together, 'back')], [together, together], 14],
  [
    'leaves no seat of another class',
    [inClass(firstClass), certainSeat, inClass(together, 'back')],
    [together, together],
    0,
  ],
  [
    'has its own class there, whatever is chosen after it',
    [inClass(together, 'back'), inClass(firstClass), certainSeat],
    [firstClass, flexible],
    14,
  ],
  [
    'ends with another one back',
    [inClass(together, 'back'), inClass(flexible, 'back')],
    [flexible, flexible],
    0,
  ],
  ['ends with another train', [inClass(together, 'back'), otherTrain('back')], [flexible, undefined], 0],
  [
    'ends with the way back',
    [inClass(together, 'back'), (basket) => withReturn(basket, false)],
    [flexible],
    0,
  ],
  [
    'leaves nothing in another class',
    [inClass(firstClass), inClass(together, 'back'), inClass(flexible, 'back')],
    [undefined, flexible],
    0,
  ],
])('the fare for both ways %s', (_, changes, fares, seat) => {
  const { journey } = settle(andBack, changes);
  expect(travelsOf(journey).map(({ priceLine }) => priceLine)).toEqual(fares);
  expect(journey.outbound.seatPreferences[0]?.[0]?.seat).toBe(seat);
});

test('a class offers the places that one of its trains has, and a bicycle needs one in each', () => {
  const connection = trains(fast, slow);
  const offered = (travelClass: number) =>
    offeredWishes(connection, travelClass, types).map((wish) => wish.map(({ code }) => code));
  expect(offered(2)).toEqual([[quiet], [table, tableInCompartment], [bicycle], [wheelchair]]);
  expect(offered(1)).toEqual([[quiet], [table, tableInCompartment]]);

  const obstacle = (priceLine: PriceChoice, ...placeTypes: readonly (readonly number[])[]) =>
    bikeObstacle({ ...chosen.journey.outbound, connection: trains(...placeTypes), priceLine }, types);
  expect(obstacle(by(1, 2), fast, slow)).toBeUndefined();
  expect(obstacle(by(1, 1), fast, slow)).toBe('notInThisClass');
  expect(obstacle(by(1, 2), fast, [2])).toMatchObject({ placeTypes: [2] });
  expect([obstacle(by(2, 2), fast), obstacle(by(3, 2), fast)]).toEqual(['notWithCouchette', 'notWithBed']);

  const { outbound } = certainSeat(chosen).journey;
  const withSeat = { ...outbound, connection: trains(fast) };
  expect(bikeObstacle({ ...withSeat, priceLine: by(1, 2) }, types)).toBe('bikesFollowSeats');
  expect(bikeObstacle({ ...withSeat, priceLine: by(1, 1) }, types)).toBe('notInThisClass');
});

test('a guide dog stays the one that was marked', () => {
  const three = settle(chosen, [second, join(), join(), add('dog'), add('bike'), add('dog')]);
  const marked = settle(three, [onWay((travel) => withGuideDog(travel, 0, true)), add('dog')]);
  expect(summary(marked)[1]).toBe('guideDog dog bike dog');
  expect(summary(settle(marked, [remove('dog'), remove('dog')]))[1]).toBe('guideDog bike');
  expect(summary(onWay((travel) => withGuideDog(travel, 0, false))(marked))[1]).toBe('dog dog dog bike');
});
