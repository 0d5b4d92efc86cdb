import { expect, test } from 'vitest';
import { warsawTime } from '#core/time/warsaw-time';
import { internationalOffer } from '#records/offers/offer';
import type { Station } from '#records/stations/station';
import { stationCode } from '#records/stations/station-code';
import {
  type Basket,
  changeTravel,
  travelOn,
  withDates,
  withFilter,
  withOwnFilter,
  withParty,
  withReturn,
  withSharedFilter,
  withSharedTicket,
  withStations,
  withTravelTime,
} from './basket';
import { costOf } from './change-cost';
import { addPassenger, removePassenger, updatePassenger, withConnection } from './change-travel';
import { exampleBasket } from './example-basket';
import { berlin, bydgoszcz, exampleReservation, exampleTrain, gdansk, poznan, torun } from './example-travel';
import { travelsOf } from './journey';
import { newInternationalPassenger, newPassenger } from './party/passenger';
import { withFacility } from './search/facility-filter';
import { settleBasket } from './settle';
import { anySeat, emptyRoute, type InternationalTravel, type Travel, type TravelRoute } from './travel';

const { tariff, now: minute, terms, route, oneWay, andBack } = await exampleBasket();
const adult = newPassenger(
  'adult',
  tariff.discounts.find(({ code }) => code === 1010),
);

const daysOf = ({ journey }: Basket) => travelsOf(journey).map(({ departure }) => departure.day);
const sizesOf = ({ journey }: Basket) => travelsOf(journey).map(({ passengers }) => passengers.length);

test('the way back leads through the same places at any time of the next day, and turns with the way there', () => {
  const through = [bydgoszcz, torun].map((station) => ({ station, stopMinutes: 10 }));
  const long = withStations(andBack, 'there', { ...route, viaStations: through }, tariff);
  const [there, back] = travelsOf(long.journey);
  expect(back?.route).toEqual({
    ...route,
    fromStation: poznan,
    toStation: gdansk,
    viaStations: through.toReversed(),
  });
  expect(back?.departure).toEqual(there?.departure.add({ days: 1 }).startOfDay());
  const abroad = withStations(long, 'there', { ...route, toStation: berlin }, tariff);
  expect(travelsOf(abroad.journey)).toMatchObject([
    { kind: 'international' },
    { kind: 'international', route: { fromStation: berlin, toStation: gdansk } },
  ]);
});

test('the way back goes elsewhere where that is wanted, and is given up with its stations', () => {
  const elsewhere = withStations(andBack, 'back', { ...route, fromStation: berlin }, tariff);
  expect(travelsOf(elsewhere.journey).map(({ kind }) => kind)).toEqual(['domestic', 'international']);
  expect(withStations(andBack, 'back', emptyRoute, tariff).journey.kind).toBe('oneWay');
});

test('whoever comes back from elsewhere still does when they begin at another station, until they go elsewhere', () => {
  const back = { ...route, fromStation: berlin, toStation: gdansk };
  const routeBack = (there: TravelRoute) => {
    const elsewhere = withStations(andBack, 'back', back, tariff);
    return travelOn(withStations(elsewhere, 'there', there, tariff).journey, 'back')?.route;
  };
  const viaStations = [{ station: bydgoszcz, stopMinutes: 10 }];
  expect(routeBack({ ...route, viaStations })).toEqual(back);
  expect(routeBack({ ...route, fromStation: torun })).toEqual({ ...back, toStation: torun });
  expect(routeBack({ ...route, fromStation: berlin })).toEqual({
    ...back,
    fromStation: poznan,
    toStation: berlin,
  });
  expect(routeBack({ ...route, toStation: torun })).toEqual({ ...back, fromStation: torun });
});

test.each<[string, Partial<TravelRoute>, Station]>([
  ['from abroad to abroad', { fromStation: berlin }, { ...berlin, code: stationCode('eva', 5_400_014) }],
  [
    'within a city',
    { fromStation: { ...torun, agglomerationCode: 5 } },
    { ...bydgoszcz, agglomerationCode: 5 },
  ],
  [
    'through where it ends',
    { fromStation: berlin, viaStations: [{ station: torun, stopMinutes: 10 }] },
    torun,
  ],
  ['from nowhere yet', { fromStation: undefined }, torun],
])('a way back that would lead %s turns with the way there', (_, back, fromStation) => {
  const elsewhere = withStations(andBack, 'back', { ...route, toStation: gdansk, ...back }, tariff);
  const { journey } = withStations(elsewhere, 'there', { ...route, fromStation }, tariff);
  expect(travelOn(journey, 'back')?.route).toEqual({
    ...route,
    fromStation: poznan,
    toStation: fromStation,
  });
});

test('what was picked on the map back from another country stays until it is known who shares a seat there', () => {
  const seats = [11, 12].map((seat) => ({ ...anySeat, carriage: 5, seat, description: [] }));
  const child = newInternationalPassenger('child', undefined);
  const toBerlin = withStations(andBack, 'there', { ...route, toStation: berlin }, tariff);
  const family = changeTravel(toBerlin, 'there', (travel) =>
    addPassenger(travel as InternationalTravel, child),
  );
  const picked = changeTravel(family, 'back', (travel) => ({ ...travel, seatPreferences: [seats] }));
  const onLap = changeTravel(picked, 'there', (travel) =>
    updatePassenger(travel as InternationalTravel, 1, { ...child, sharedPlace: 'together' }),
  );
  expect(travelOn(onLap.journey, 'back')?.seatPreferences).toEqual([seats]);
});

test('stations that are chosen again as they were cost nothing', () => {
  const chosen = changeTravel(oneWay, 'there', (travel) => withConnection(travel, exampleTrain(9, 12)));
  expect(withStations(chosen, 'there', { ...route }, tariff)).toEqual(chosen);
});

test('abroad each way keeps the offer of its own price', () => {
  const abroad = withStations(andBack, 'there', { ...route, toStation: berlin }, tariff);
  const priced = changeTravel(abroad, 'there', (travel) =>
    travel.kind === 'international' ? { ...travel, offer: internationalOffer(2) } : travel,
  );
  expect(travelsOf(priced.journey).map(({ offer }) => offer?.code)).toEqual([2, 0]);
});

test('a slip to one way costs nothing of the way back, and other stations do', () => {
  const elsewhere = withStations(
    andBack,
    'back',
    { ...route, fromStation: torun, toStation: gdansk },
    tariff,
  );
  const planned = withTravelTime(elsewhere, 'back', minute.add({ days: 5 }));
  const oneWayOnly = withReturn(planned, false);
  expect(withReturn(oneWayOnly, true).journey).toEqual(planned.journey);
  expect(withStations(planned, 'there', route, tariff)).toBe(planned);
  const other = withStations(oneWayOnly, 'there', { ...route, toStation: bydgoszcz }, tariff);
  expect(travelsOf(withReturn(other, true).journey)[1]).toMatchObject({
    route: { fromStation: bydgoszcz, toStation: gdansk },
    departure: other.journey.outbound.departure.add({ days: 1 }).startOfDay(),
  });
});

test('whoever looks at the day of the way there sees the whole next day again', () => {
  const there = changeTravel(andBack, 'there', (travel) => withConnection(travel, exampleTrain(9, 12)));
  const lookAt = (basket: Basket, days: number) => {
    const [, back] = travelsOf(basket.journey);
    if (!back) throw new Error('There is no way back');
    return settleBasket(withTravelTime(basket, 'back', back.departure.add({ days })), terms);
  };
  const timeBack = ({ journey }: Basket) => travelsOf(journey)[1]?.departure;
  const sameDay = lookAt(there, -1);
  expect(timeBack(sameDay)).toEqual(warsawTime(2026, 5, 10, 12));
  expect(timeBack(lookAt(sameDay, 1))).toEqual(warsawTime(2026, 5, 11));
});

test('the same people travel both ways until the traveller wants it otherwise', () => {
  const withCompanion = (travel: Travel) => addPassenger(travel, adult);
  const joined = changeTravel(andBack, 'there', withCompanion);
  expect(sizesOf(joined)).toEqual([2, 2]);
  const apart = withSharedTicket(joined, false);
  const alone = changeTravel(apart, 'there', (travel) => removePassenger(travel, 1));
  expect(sizesOf(alone)).toEqual([1, 2]);
  expect(sizesOf(withSharedTicket(alone, true))).toEqual([1, 1]);
  expect(sizesOf(withParty(andBack, 'back', withCompanion(andBack.journey.outbound)))).toEqual([2, 2]);
});

test.each([
  ['there', 'back'],
  ['back', 'there'],
] as const)(
  'a friend who joins %s also needs a ticket where a seat was enough, until they leave again',
  (way, seatWay) => {
    const chosen = changeTravel(andBack, 'there', (travel) => withConnection(travel, exampleTrain(9, 12)));
    const complete = changeTravel(chosen, 'back', (travel) =>
      withConnection(travel, exampleTrain(9, 12, 11)),
    );
    const withSeat = changeTravel({ ...complete, sharesTicket: false }, seatWay, (travel) =>
      travel.kind === 'domestic' ? exampleReservation(travel) : travel,
    );
    const join = (basket: Basket) => {
      const party = travelOn(basket.journey, way);
      return party ? withParty(basket, way, addPassenger(party, adult)) : basket;
    };
    const kindsOf = ({ journey }: Basket) =>
      travelsOf(journey).map(({ kind, passengers }) => `${passengers.length} ${kind}`);

    const together = { ...withSeat, sharesTicket: true };
    expect(kindsOf(join(together))).toEqual(['2 domestic', '2 domestic']);
    expect(costOf(together, join(together)).forced).toEqual(['seasonTicketForOne']);
    const [party] = travelsOf(join(together).journey);
    const alone = party && withParty(join(together), way, removePassenger(party, 1));
    expect(alone && travelOn(alone.journey, seatWay)).toEqual(travelOn(together.journey, seatWay));
    expect(kindsOf(join(withSeat)).toSorted()).toEqual(['1 reservationOnly', '2 domestic']);
  },
);

test('both ways have one filter until the traveller wants two, here or on the results', () => {
  const { filter } = oneWay.journey.outbound;
  const [withBike, direct] = [withFacility(filter, 'bike', true), withFacility(filter, 'direct', true)];
  const filtersOf = ({ journey }: Basket) => travelsOf(journey).map((travel) => travel.filter);
  const shared = withFilter(andBack, 'there', withBike);
  expect(filtersOf(shared)).toEqual([withBike, withBike]);
  const apart = withOwnFilter(shared, 'back', direct);
  expect([filtersOf(apart), apart.sharesFilter]).toEqual([[withBike, direct], false]);
  expect(withOwnFilter(shared, 'there', withBike).sharesFilter).toBe(true);
  expect(filtersOf(withSharedFilter(apart, true))).toEqual([withBike, withBike]);
});

test.each<[string, (basket: Basket) => Basket, days: number[]]>([
  ['moves with the way there', (start) => start, [20, 21]],
  [
    'keeps a longer stay',
    (start) => withDates(start, { there: minute, back: minute.add({ days: 3 }) }),
    [20, 23],
  ],
  [
    'stays where the traveller named it',
    (start) => withTravelTime(start, 'back', warsawTime(2026, 5, 25)),
    [20, 25],
  ],
  [
    'stays with its train',
    (start) =>
      changeTravel(withTravelTime(start, 'back', warsawTime(2026, 5, 20, 8)), 'back', (travel) =>
        withConnection(travel, exampleTrain(9, 12, 20)),
      ),
    [20, 20],
  ],
])('the way back %s', (_, prepare, days) => {
  const moved = withTravelTime(prepare(andBack), 'there', warsawTime(2026, 5, 20, 8));
  expect(daysOf(settleBasket(moved, terms))).toEqual(days);
});
