import * as v from 'valibot';
import { expect, test } from 'vitest';
import { warsawTime } from '#core/time/warsaw-time';
import { exampleConnections } from '#records/connections/example-connections';
import { saleDiscount } from '#records/offers/sale-discount';
import { exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { newPassenger } from '#travel/party/passenger';
import { type Facility, withFacility } from '#travel/search/facility-filter';
import { searchDays } from '#travel/search/search-days';
import type { Travel } from '#travel/travel';
import { exampleSeasonTicket as seasonTicket } from './example-season-ticket';
import { holdsOnWayBack, seasonTicketsFor, seatTravel } from './season-reservation';

const terms = {
  tariff: { offers: [], discounts: [], internationalDiscounts: [], groupPresaleDays: 14 },
  railwayCompanies: [],
  now: warsawTime(2026, 3, 1),
};

const there = { stacjaWyjazdu: 7, stacjaPrzyjazdu: 30 };
const back = { stacjaWyjazdu: 30, stacjaPrzyjazdu: 7 };
const train = { nrPociagu: 3000, kategoriaPociagu: 'VXC', kilometry: 205 };

function chosen(leg: object, codes: readonly number[] = [1010]) {
  const [connection] = exampleConnections(['08:00', '10:00', { ...train, ...leg }]);
  const passengers = codes.map((kodZakupowy) =>
    newPassenger('adult', v.parse(saleDiscount, { kodZakupowy, opisy: [] })),
  );
  return { ...exampleTravel(gdansk, poznan), connection, passengers };
}

function wishing(facility: Facility) {
  const travel = chosen(there);
  return { ...travel, filter: withFacility(travel.filter, facility, true) };
}

test.each<[string, ReturnType<typeof seasonTicket>, Travel, boolean]>([
  ['on its own way', seasonTicket(), chosen(there), true],
  ['on the way back, where it holds both ways', seasonTicket(), chosen(back), true],
  ['on the way back, where it holds one way', seasonTicket({ typ: 0 }), chosen(back), false],
  ['anywhere, where it is for any route', seasonTicket({ typ: 2 }, { odcinki: [] }), chosen({}), true],
  ['from another station', seasonTicket(), chosen({ ...there, stacjaWyjazdu: 12 }), false],
  ['on a train of another category', seasonTicket(), chosen({ ...there, kategoriaPociagu: 'VXA' }), false],
  [
    'on a bus in place of one',
    seasonTicket(),
    chosen({ ...there, kategoriaPociagu: 'VXA', nrPociagu: 650 }),
    true,
  ],
  ['by a detour', seasonTicket(), chosen({ ...there, kilometry: 211 }), false],
  ['before it begins', seasonTicket({}, { waznoscBiletuOd: '2026-03-06 00:00:00' }), chosen(there), false],
  ['after it was returned', seasonTicket({}, { zwrotData: '2026-03-02 00:00:00' }), chosen(there), false],
  ['with a discount that it admits', seasonTicket(), chosen(there, [1370]), true],
  ['with another discount', seasonTicket(), chosen(there, [1200]), false],
  ['for two', seasonTicket(), chosen(there, [1010, 1010]), false],
  [
    'for its holder',
    seasonTicket({}, { podroznyNazwa: 'NOWAK Ł' }),
    { ...chosen(there), travelerName: 'Lucja Maria Lis' },
    true,
  ],
  [
    'for a child who is booked under the name of the account',
    seasonTicket({}, { podroznyNazwa: 'Kuba Nowak' }),
    {
      ...chosen(there),
      passengers: chosen(there).passengers.map((one) => ({ ...one, firstName: 'Anna' })),
    },
    true,
  ],
  [
    'for somebody else in the family',
    seasonTicket({}, { podroznyNazwa: 'Łucja Nowak' }),
    { ...chosen(there), travelerName: 'Ewa Nowak' },
    false,
  ],
  ['with a dog', seasonTicket(), { ...chosen(there), additionalTickets: ['dog'] }, false],
  [
    'with a dog that was on the train chosen before',
    seasonTicket(),
    { ...chosen(there), formerTickets: ['dog'] },
    false,
  ],
  ['with a bicycle', seasonTicket(), wishing('bike'), false],
  ['for a couchette', seasonTicket(), wishing('couchette'), false],
  ['in the quiet zone', seasonTicket(), wishing('silentZone'), true],
])('a season ticket is of use %s: %#', (_, season, travel, isOfUse) => {
  expect(seasonTicketsFor(travel, [season, season], terms)).toEqual(isOfUse ? [season] : []);
});

test.each<[string, ReturnType<typeof seasonTicket>, boolean]>([
  ['is for both ways', seasonTicket(), true],
  ['is for any route', seasonTicket({ typ: 2 }, { odcinki: [] }), true],
  ['is for one way', seasonTicket({ typ: 0 }), false],
  ['is over by then', seasonTicket({}, { waznoscBiletuDo: '2026-03-04 23:59:59' }), false],
  ['was returned', seasonTicket({}, { zwrotData: '2026-03-01 00:00:00' }), false],
])('with a season ticket that %s, a seat on the way back is enough: %s', (_, season, isEnough) => {
  expect(holdsOnWayBack(season, warsawTime(2026, 3, 5), terms.now)).toBe(isEnough);
});

const { route } = exampleTravel(gdansk, poznan);

test('a seat is sold in the classes of the ticket', () => {
  const classes = (season: ReturnType<typeof seasonTicket>) =>
    seatTravel(season, route, terms.now, terms).offer?.trainClass;
  expect(classes(seasonTicket())).toEqual([2]);
  expect(classes(seasonTicket({}, { odcinki: [{ klasa: 1 }] }))).toEqual([1, 2]);
});

test.each([
  ['2026-02-10 00:00:00', '2026-03-09 23:59:59', '2026-03-01', '2026-03-09'],
  ['2026-03-20 00:00:00', '2026-04-19 23:59:59', '2026-03-20', '2026-03-31'],
  ['2026-03-06 19:00:00', '2026-03-09 06:00:00', '2026-03-06', '2026-03-09'],
])('on 1 March, seats with a ticket from %s until %s are searched for from %s until %s', (...days) => {
  const [waznoscBiletuOd, waznoscBiletuDo, first, last] = days;
  const travel = seatTravel(seasonTicket({}, { waznoscBiletuOd, waznoscBiletuDo }), route, terms.now, terms);
  const found = searchDays(travel, terms.now);
  expect([found.first.toString(), found.last.toString()]).toEqual([first, last]);
});
