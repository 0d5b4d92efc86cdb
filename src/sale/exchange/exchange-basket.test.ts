import * as v from 'valibot';
import { expect, test } from 'vitest';
import { warsawTime } from '#core/time/warsaw-time';
import { isGivenBack } from '#records/tickets/ticket';
import { purchasedTickets } from '#records/tickets/ticket-group';
import { fetchTables } from '#store/fetch-tables';
import { stationDirectory } from '#store/station-directory';
import { find } from '#store/table';
import { railwayCompanies } from '#store/tables/reference-tables';
import { stations } from '#store/tables/station-table';
import { exampleSeasonTicket } from '#tickets/season/example-season-ticket';
import type { SeasonTicket } from '#tickets/season/season-reservation';
import { type Basket, changeTravel } from '#travel/basket';
import { withConnection } from '#travel/change-travel';
import { exampleTariff } from '#travel/example-tariff';
import { exampleConnection } from '#travel/example-travel';
import { settleBasket } from '#travel/settle';
import type { Travel, TravelRoute } from '#travel/travel';
import { travelDefaults } from '#travel/travel-defaults';
import { stationIssues } from '#travel/validation/station-rules';
import { type ExchangeAim, exchangeBasket, leadsBeyond, withOtherRoute } from './exchange-basket';

await fetchTables([stations, railwayCompanies]);
const directory = await stationDirectory();
const terms = {
  tariff: await exampleTariff(),
  stations: directory,
  railwayCompanies: await find(railwayCompanies),
  now: warsawTime(2026, 5, 10, 8, 15),
};

const [warszawa, krakow, zakopane, gdansk, berlin, praha] = [242, 40, 1409, 248, 8_011_160, 5_400_014];
const returned = { zwrotData: '2026-05-09 12:00:00' };
const returning = { zwrotRozpoczety: 1 };

let transaction = 0;
function ticket(stacjaOdKod: number, stacjaDoKod: number, differences = {}) {
  transaction += 1;
  const odcinki = [{ stacjaOdKod, stacjaDoKod, wyjazdData: '2026-05-31 08:00' }];
  const numbers = { biletRodzaj: 1, ofertaKod: 1, transakcjaNr: transaction, biletSeria: 'WN', biletNr: 7 };
  const podrozni = [{ kodZakupowyZnizki: 1010 }, { kodZakupowyZnizki: 1370 }];
  return { ...numbers, odcinki, podrozni, ...differences };
}
const [dog, guideDog] = [
  { biletRodzaj: 21, ofertaKod: 10 },
  { biletRodzaj: 22, ofertaKod: 9998 },
];
const toBerlin = ticket(warszawa, berlin, { biletRodzaj: 24, ofertaKod: 2, podrozni: [{}, {}] });

function exchangeOf(tickets: readonly object[], aim: ExchangeAim = 'sameWay', season?: SeasonTicket): Basket {
  return exchangeBasket({ userId: 5, tickets: v.parse(purchasedTickets, tickets) }, aim, terms, season);
}

function way({ fromStation, viaStations, toStation }: TravelRoute): string {
  const stops = viaStations.map(({ station, stopMinutes }) => `${station.name} (${stopMinutes})`);
  return [fromStation?.name, ...stops, toStation?.name ?? '?'].join(' – ');
}

test.each<[string, object[], string, string[], number]>([
  [
    'on two tickets',
    [ticket(warszawa, krakow), ticket(krakow, zakopane)],
    'Warszawa Centralna – Zakopane',
    [],
    2,
  ],
  [
    'of which the second was given back',
    [ticket(warszawa, krakow), ticket(krakow, zakopane, returned)],
    'Warszawa Centralna – Kraków Główny',
    [],
    1,
  ],
  [
    'of which the first is on its way back',
    [ticket(warszawa, krakow, returning), ticket(krakow, zakopane)],
    'Kraków Główny – Zakopane',
    [],
    1,
  ],
  [
    'with a bicycle, a guide dog and a dog that was given back',
    [
      ticket(warszawa, krakow, { liczbaRowerow: 1 }),
      ticket(warszawa, krakow, { ...dog, ...returned }),
      ticket(warszawa, krakow, guideDog),
    ],
    'Warszawa Centralna – Kraków Główny',
    ['guideDog', 'bike'],
    3,
  ],
])('a journey %s is exchanged for what is still held of it', (_, tickets, expected, luggage, held) => {
  const { journey, exchanged } = exchangeOf(tickets);
  const { route, passengers, additionalTickets, departure } = journey.outbound;
  expect(way(route)).toBe(expected);
  expect(passengers.map(({ discount }) => discount?.code)).toEqual([1010, 1370]);
  expect(departure.toPlainDateTime().toString()).toBe('2026-05-31T08:00:00');
  expect(additionalTickets).toEqual(luggage);
  expect(exchanged.filter((one) => !isGivenBack(one))).toHaveLength(held);
});

test.each([
  ['home', [ticket(warszawa, krakow)], 'Warszawa Centralna – Kraków Główny (0) – ?', 'domestic'],
  ['abroad, where no search takes a stop', [toBerlin], 'Warszawa Centralna – ?', 'international'],
])('another destination lies behind the old one at %s', (_, tickets, expected, kind) => {
  const { outbound } = exchangeOf(tickets, 'otherDestination').journey;
  expect(way(outbound.route)).toBe(expected);
  expect(outbound.kind).toBe(kind);
});

test('a seat is exchanged for one that goes with the same season ticket', () => {
  const season = exampleSeasonTicket();
  const { journey, exchanged } = exchangeOf(
    [ticket(krakow, warszawa, { biletRodzaj: 30 })],
    'sameWay',
    season,
  );
  expect(way(journey.outbound.route)).toBe('Kraków Główny – Warszawa Centralna');
  expect(journey.outbound).toMatchObject({
    kind: 'reservationOnly',
    isExchange: true,
    seasonTicket: { ticketSeries: 'WE', ticketNo: 33 },
    passengers: [{}],
  });
  expect(exchanged).toHaveLength(1);
});

test.each([
  ['can go on from a place on the way', true, {}, zakopane],
  ['can’t go on from where it ends', false, {}, krakow],
  ['can’t go on from where it begins', false, {}, warszawa],
  ['can go on from anywhere, if it is for any route', true, { typ: 2 }, krakow],
])('whoever has a season ticket %s', (_, isPossible, offer, destination) => {
  const odcinki = [{ stacjaOdKod: warszawa, stacjaDoKod: krakow }];
  const seat = ticket(gdansk, destination, { biletRodzaj: 30 });
  const old = { userId: 5, tickets: v.parse(purchasedTickets, [seat]) };
  expect(leadsBeyond(old, exampleSeasonTicket(offer, { odcinki }))).toBe(isPossible);
});

test.each([
  ['home', 'home', ticket(warszawa, krakow), gdansk, []],
  ['home', 'abroad', ticket(warszawa, krakow), berlin, ['validationStationToPolish']],
  ['abroad', 'another country', toBerlin, praha, []],
  ['abroad', 'home', toBerlin, gdansk, ['validationStationForeign']],
])(
  'a ticket for a journey at %s is exchanged for one that leads to %s only if it may be',
  (...[, , old, to, issues]) => {
    const { outbound } = exchangeOf([old]).journey;
    const toStation = directory.stations.find(({ code }) => code.value === to);
    const route = { ...outbound.route, toStation };
    const changed = withOtherRoute(outbound, route, travelDefaults(terms.tariff, route));
    expect(changed.kind).toBe(outbound.kind);
    expect(stationIssues(changed).map(({ text }) => text)).toEqual(issues);
  },
);

test.each([
  ['at home', ticket(warszawa, krakow, { podrozni: [{ kodZakupowyZnizki: 1010 }] })],
  ['abroad', { ...toBerlin, podrozni: [{}] }],
])('two dogs of one traveller stay, whatever train is chosen %s', (_, old) => {
  const basket = exchangeOf([old, ticket(warszawa, krakow, dog), ticket(warszawa, krakow, dog)]);
  const choose = (travel: Travel) => withConnection(travel, exampleConnection);
  const { journey } = settleBasket(changeTravel(basket, 'there', choose), terms);
  expect(journey.outbound.additionalTickets).toEqual(['dog', 'dog']);
});
