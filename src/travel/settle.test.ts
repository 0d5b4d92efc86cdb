import { expect, test } from 'vitest';
import { warsawTime } from '#core/time/warsaw-time';
import { stationCode } from '#records/stations/station-code';
import { placeTypeCodes } from '#records/trains/place';
import {
  type Basket,
  changeTravel,
  newBasket,
  travelOn,
  type Way,
  ways,
  withStations,
  withTravelTime,
} from './basket';
import { costOf, type Forced } from './change-cost';
import { addPassenger, removePassenger, updatePassenger, withConnection } from './change-travel';
import { withSeatsOn } from './composition/bikes';
import { withPriceChoice } from './composition/change-class';
import { exampleBasket } from './example-basket';
import { berlin, exampleTrain, gdansk } from './example-travel';
import { travelsOf } from './journey';
import { withSwitchedOffer } from './party/offer-switches';
import { newInternationalPassenger, newPassenger } from './party/passenger';
import { groupNotice } from './party/special-offers';
import { ownSeats } from './seats/party-seats';
import { currentBasket, settleBasket, settleTravel } from './settle';
import { anySeat, type InternationalTravel, type Travel } from './travel';
import { travelDefaults } from './travel-defaults';

const { tariff, now: minute, terms, route, oneWay, andBack } = await exampleBasket();
const discountOf = (wanted: number) => tariff.discounts.find(({ code }) => code === wanted);
const [adult, student] = [1010, 1020].map((code) => newPassenger('adult', discountOf(code)));
if (!adult || !student) throw new Error('The tariff has changed');

type Change = (basket: Basket) => Basket;
const withOneMore: Change = (basket) =>
  changeTravel(basket, 'there', (travel) => addPassenger(travel, adult));
const asStudent: Change = (basket) =>
  changeTravel(basket, 'there', (travel) => updatePassenger(travel, 0, student));
const inThreeWeeks: Change = (basket) => withTravelTime(basket, 'there', minute.add({ days: 21 }));
const switched =
  (kind: 'group' | 'family', isUsed: boolean): Change =>
  (basket) =>
    changeTravel(basket, 'there', (travel) =>
      travel.kind === 'domestic' ? withSwitchedOffer(travel, kind, isUsed, tariff) : travel,
    );

function after(...changes: readonly Change[]): Basket {
  return changes.reduce((basket, change) => settleBasket(change(basket), terms), andBack);
}
const offersOf = ({ journey }: Basket) => travelsOf(journey).map(({ offer }) => offer?.code);

test.each<[string, readonly Change[], offer: number]>([
  ['first the party, then the day', [withOneMore, asStudent, inThreeWeeks], 14],
  ['first the day, then the party', [inThreeWeeks, withOneMore, asStudent], 14],
  ['first the discount', [asStudent, inThreeWeeks, withOneMore], 14],
  ['with a companion too many for a while', [inThreeWeeks, withOneMore, withOneMore, asStudent], 14],
  [
    'after another offer was tried',
    [inThreeWeeks, withOneMore, switched('family', true), switched('family', false)],
    14,
  ],
  ['unless it is switched off', [inThreeWeeks, withOneMore, switched('group', false), asStudent], 1],
  ['unless it is too late for it', [withOneMore, asStudent], 1],
])('the same party on the same day travels by the same offer: %s', (_, changes, offer) => {
  expect(offersOf(after(...changes))).toEqual([offer, offer]);
});

test('a family keeps its offer while it looks at a journey abroad, unless its child leaves there', () => {
  const child = newPassenger('child', discountOf(1370));
  const withChild: Change = (basket) =>
    changeTravel(basket, 'there', (travel) => addPassenger(travel, child));
  const withoutChild: Change = (basket) =>
    changeTravel(basket, 'there', (travel) => removePassenger(travel, 1));
  const toBerlin: Change = (basket) => withStations(basket, 'there', { ...route, toStation: berlin }, tariff);
  const home: Change = (basket) => withStations(basket, 'there', route, tariff);
  const family = [withChild, switched('family', true), toBerlin];
  expect(offersOf(after(...family, home))).toEqual([4, 4]);
  expect(offersOf(after(...family, withoutChild, home))).toEqual([1, 1]);
});

const forcedBy = (before: Basket, change: Change) =>
  costOf(before, settleBasket(change(before), terms)).forced;

test('a party is told where it is put together when it becomes a group, and when it is none any more', () => {
  const noticeOf = (before: Basket, change: (travel: Travel) => Travel) => {
    const changed = change(before.journey.outbound);
    return groupNotice(changed, settleTravel(changed, terms));
  };
  const join = (travel: Travel) => addPassenger(travel, adult);
  const two = after(inThreeWeeks, withOneMore);
  expect(noticeOf(after(inThreeWeeks), join)).toEqual(['usedQfoOffer']);
  expect(noticeOf(two, join)).toEqual([]);
  expect(noticeOf(two, (travel) => removePassenger(travel, 1))).toEqual(['lostQfoOffer']);
});

test('another day can make a group ticket possible, or end it, which is told once for both ways', () => {
  const two = after(withOneMore);
  const tomorrow: Change = (basket) => withTravelTime(basket, 'there', minute.add({ days: 1 }));
  expect(forcedBy(two, inThreeWeeks)).toEqual(['usedQfoOffer']);
  expect(forcedBy(after(withOneMore, inThreeWeeks), tomorrow)).toEqual(['lostQfoOffer']);
  expect(forcedBy(two, withOneMore)).toEqual([]);
  expect(forcedBy(after(withOneMore, inThreeWeeks), switched('group', false))).toEqual([]);
  const backIn =
    (days: number): Change =>
    (basket) =>
      withTravelTime(basket, 'back', minute.add({ days }));
  const onlyBack = after(withOneMore, backIn(14));
  expect(offersOf(onlyBack)).toEqual([1, 14]);
  expect(forcedBy(onlyBack, backIn(13))).toEqual(['lostQfoOffer']);
});

test.each<[string, hour: number, arrival: number, back: string, isKept: boolean, Forced[]]>([
  ['in time', 9, 12, '2026-05-10T18:00', true, []],
  ['after the train back has left', 9, 20, '2026-05-10T20:00', false, ['trainBackLost']],
  ['on the next day', 22, 30, '2026-05-11T06:00', false, ['trainBackLost']],
])('a train there that arrives %s', (_, from, to, back, isKept, forced) => {
  const evening = withTravelTime(andBack, 'back', warsawTime(2026, 5, 10, 18));
  const chosen = changeTravel(evening, 'back', (travel) => withConnection(travel, exampleTrain(19, 22)));
  const choose: Change = (basket) =>
    changeTravel(basket, 'there', (travel) => withConnection(travel, exampleTrain(from, to)));
  const [, wayBack] = travelsOf(settleBasket(choose(chosen), terms).journey);
  expect(wayBack?.departure.toPlainDateTime().toString({ smallestUnit: 'minute' })).toBe(back);
  expect(wayBack?.connection !== undefined).toBe(isKept);
  expect(forcedBy(chosen, choose)).toEqual(forced);
});

test('who leaves only after the train back is told to choose another one, and stays as long as before', () => {
  const chosen = changeTravel(andBack, 'back', (travel) => withConnection(travel, exampleTrain(9, 12, 11)));
  expect(forcedBy(chosen, inThreeWeeks)).toEqual(['trainBackLost']);
  expect(travelsOf(settleBasket(inThreeWeeks(chosen), terms).journey)[1]).toMatchObject({
    connection: undefined,
    departure: minute.add({ days: 22 }),
  });
});

test('a night train moves the day on which one comes back', () => {
  const sameDay = withTravelTime(andBack, 'back', warsawTime(2026, 5, 10, 18));
  const night = changeTravel(sameDay, 'there', (travel) => withConnection(travel, exampleTrain(22, 30)));
  expect(travelsOf(settleBasket(night, terms).journey)[1]?.departure.day).toBe(11);
});

test('who arrives after the last day of sale is sold no train back', () => {
  const lastDay = withTravelTime(andBack, 'there', warsawTime(2026, 6, 9, 20));
  const night = changeTravel(lastDay, 'there', (travel) => withConnection(travel, exampleTrain(22, 30, 40)));
  const [, back] = travelsOf(currentBasket(night, terms).journey);
  expect(back?.departure.toPlainDate().toString()).toBe('2026-06-09');
});

test('a way back that had to give way is as it was once it can be', () => {
  const dayBackAfter = (...changes: readonly Change[]) =>
    travelsOf(after(...changes).journey)[1]
      ?.departure.toPlainDate()
      .toString();
  const inDays =
    (days: number): Change =>
    (basket) =>
      withTravelTime(basket, 'there', minute.add({ days }));
  const by =
    (from: number, to: number): Change =>
    (basket) =>
      changeTravel(basket, 'there', (travel) => withConnection(travel, exampleTrain(from, to)));
  const sameDay: Change = (basket) => withTravelTime(basket, 'back', warsawTime(2026, 5, 10, 18));
  expect(dayBackAfter(inDays(30), inDays(28))).toBe('2026-06-08');
  expect(dayBackAfter(sameDay, by(22, 30))).toBe('2026-05-11');
  expect(dayBackAfter(sameDay, by(22, 30), by(9, 12))).toBe('2026-05-10');
});

test('who plans past midnight still stays for a night', () => {
  const tomorrow = { tariff, now: minute.add({ days: 1 }) };
  const days = travelsOf(currentBasket(andBack, tomorrow).journey).map(({ departure }) => departure.day);
  expect(days).toEqual([11, 12]);
});

test('nobody leaves in the past, comes back before leaving, or after the last day of sale', () => {
  const timesOf = (basket: Basket) =>
    travelsOf(currentBasket(basket, terms).journey).map(({ departure }) =>
      departure.toPlainDateTime().toString({ smallestUnit: 'minute' }),
    );
  expect(timesOf(andBack)).toEqual(['2026-05-10T08:16', '2026-05-11T00:00']);
  const early = withTravelTime(withTravelTime(andBack, 'there', warsawTime(2026, 5, 12, 12)), 'back', minute);
  expect(timesOf(early)).toEqual(['2026-05-12T12:00', '2026-05-12T12:00']);
  expect(timesOf(withTravelTime(andBack, 'there', warsawTime(2026, 6, 9, 7)))).toEqual([
    '2026-06-09T07:00',
    '2026-06-09T07:00',
  ]);
});

test('what a newcomer’s device learns after the stations is filled in, and nothing is changed for nothing', () => {
  const nothing = { ...tariff, offers: [], discounts: [], internationalDiscounts: [] };
  const early = withStations(newBasket(minute), 'there', route, nothing);
  const known = currentBasket(early, terms);
  expect(known.journey.outbound).toMatchObject({
    offer: { code: 1 },
    passengers: [{ discount: { code: 1010 } }],
  });
  expect(currentBasket(known, terms)).toBe(known);
});

test('a child whose carer stays at home needs another one, and a seat once it is too old for a lap', () => {
  const abroad = withStations(oneWay, 'there', { ...route, toStation: berlin }, tariff).journey
    .outbound as InternationalTravel;
  const discount = tariff.internationalDiscounts.find(
    ({ age, evaPrefix }) => age === 'child' && evaPrefix === 80,
  );
  const child = {
    ...newInternationalPassenger('child', discount),
    birthDate: Temporal.PlainDate.from('2020-01-01'),
    childCarer: 'withCarer',
    carer: 'isPassenger',
  } as const;
  const family: Travel = addPassenger(abroad, child);
  expect(settleTravel(family, terms)).toMatchObject({ passengers: [{}, { carer: 'isPassenger' }] });
  const alone = settleTravel(removePassenger(family, 0), terms);
  expect(alone).toMatchObject({ passengers: [{ carer: 'other', carerTicketType: 'none' }] });

  const schoolChild = {
    ...child,
    birthDate: Temporal.PlainDate.from('2015-01-01'),
    sharedPlace: 'together',
  } as const;
  const onLap = withConnection(addPassenger(abroad, schoolChild), exampleTrain(9, 12));
  expect(onLap.seatPreferences).toMatchObject([[{ seatType: 'default' }, { seatType: 'shared' }]]);
  const seated = settleTravel(onLap, terms);
  expect(seated.seatPreferences).toMatchObject([[{ seatType: 'default' }, { seatType: 'default' }]]);
});

test('abroad a small child has a seat of its own as long as the chosen fare wants it to', () => {
  const toBerlin = withStations(andBack, 'there', { ...route, toStation: berlin }, tariff);
  const child = {
    ...newInternationalPassenger('child', undefined),
    birthDate: Temporal.PlainDate.from('2021-01-01'),
    childCarer: 'withCarer',
    carer: 'isPassenger',
    sharedPlace: 'togetherIfPossible',
  } as const;
  const trains = { there: exampleTrain(9, 12), back: exampleTrain(9, 12, 11) };
  const family = ways.reduce(
    (basket, way) => changeTravel(basket, way, (travel) => withConnection(travel, trains[way])),
    changeTravel(toBerlin, 'there', (travel) => addPassenger(travel as InternationalTravel, child)),
  );
  const choose = (basket: Basket, way: Way, offer: number) => {
    const fare = { placeKind: 1, travelClass: 2, offer, flexibility: 1 };
    return settleBasket(withPriceChoice(basket, way, fare, []), terms);
  };
  const seatsOn = ({ journey }: Basket) =>
    travelsOf(journey).map(({ seatPreferences }) => seatPreferences.map(countOf));
  const countOf = (seats: InternationalTravel['seatPreferences'][number]) => ownSeats(seats).length;

  const alone = choose(choose(currentBasket(family, terms), 'there', 2), 'back', 2);
  expect(seatsOn(alone)).toEqual([[1], [1]]);
  const together = choose(alone, 'back', 1);
  expect(seatsOn(together)).toEqual([[2], [2]]);
  expect(seatsOn(choose(together, 'back', 2))).toEqual([[1], [1]]);
});

test('a child that comes back from another country than it went to is looked after by the rules there', () => {
  const toPraha = { ...route, toStation: { ...berlin, code: stationCode('eva', 5_400_014) } };
  const fromBerlin = { ...route, fromStation: berlin, toStation: gdansk };
  const child = {
    ...newInternationalPassenger('child', travelDefaults(tariff, toPraha).internationalDiscounts.child),
    birthDate: Temporal.PlainDate.from('2016-01-01'),
  };
  const alone = withStations(withStations(andBack, 'there', toPraha, tariff), 'back', fromBerlin, tariff);
  const family = changeTravel(alone, 'there', (travel) => addPassenger(travel as InternationalTravel, child));
  expect(travelsOf(settleBasket(family, terms).journey)).toMatchObject([
    { passengers: [{}, { discount: { evaPrefix: 54 }, childCarer: 'none' }] },
    { passengers: [{}, { discount: { evaPrefix: 80 }, childCarer: 'withCarer', carer: 'isPassenger' }] },
  ]);
  const student = { ...child, birthDate: Temporal.PlainDate.from('2006-01-01') };
  const studies = changeTravel(alone, 'there', (travel) => ({ ...travel, passengers: [student] }) as never);
  expect(travelsOf(settleBasket(studies, terms).journey)).toMatchObject([
    { passengers: [{ discount: { evaPrefix: 54 } }] },
    { passengers: [{ discount: { evaPrefix: 80 }, childCarer: 'none' }] },
  ]);
});

test('a bicycle on the way back from another country stays behind with the place that was picked for it', () => {
  const toBerlin = withStations(andBack, 'there', { ...route, toStation: berlin }, tariff);
  const companion = newInternationalPassenger('adult', undefined);
  const two = changeTravel(toBerlin, 'there', (travel) =>
    addPassenger(travel as InternationalTravel, companion),
  );
  const seats = [0, placeTypeCodes.bicycle].map((placeType) => ({ ...anySeat, placeType, description: [] }));
  const priceLine = { placeKind: 1, travelClass: 2, offer: 2, flexibility: 1 };
  const picked = changeTravel(two, 'back', (travel) =>
    withSeatsOn({ ...withConnection(travel, exampleTrain(9, 12, 11)), priceLine }, 0, seats),
  );
  const alone = changeTravel(picked, 'there', (travel) => removePassenger(travel, 1));
  const luggageBack = (basket: Basket) =>
    travelOn(settleBasket(basket, terms).journey, 'back')?.additionalTickets;
  expect([picked, alone].map(luggageBack)).toEqual([['bike'], []]);
});

test('a train back that is lost leaves no more dogs to think of than there are travellers', () => {
  const there = changeTravel(andBack, 'there', (travel) => withConnection(travel, exampleTrain(14, 17)));
  const missed = changeTravel(there, 'back', (travel) => ({
    ...withConnection(travel, exampleTrain(15, 18)),
    additionalTickets: ['dog', 'dog', 'dog'],
  }));
  const back = travelOn(settleBasket(missed, terms).journey, 'back');
  expect(back).toMatchObject({ connection: undefined, formerTickets: ['dog'] });
});
