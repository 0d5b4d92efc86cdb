import * as v from 'valibot';
import { beforeAll, expect, test } from 'vitest';
import { formatApiDate, now } from '#core/time/warsaw-time';
import { purchasedTickets, type TicketGroup } from '#records/tickets/ticket-group';
import upgrade from '/assets/sql/upgrade_62.sql?raw';
import { database } from './connection/database';
import { fetchTables } from './fetch-tables';
import { seasonOffers } from './tables/season-offer-tables';
import { stations } from './tables/station-table';
import {
  findPurchasePage,
  findReservations,
  findTicketPage,
  findUpcoming,
  type TicketPageQuestion,
} from './ticket-lists';
import { describeTicketGroup, findTicketGroups, removeTicketGroup, storeTicketGroup } from './ticket-store';

const at = now();
const inHours = (hours: number) => formatApiDate(at.add({ minutes: Math.round(hours * 60) }));

/** A train that leaves and arrives so many hours from now. */
const train = (departure: number, arrival: number, differences = {}) => ({
  wyjazdData: inHours(departure),
  przyjazdData: inHours(arrival),
  stacjaOdKod: 242,
  stacjaDoKod: 40,
  ...differences,
});

const journey = (...odcinki: object[]) => ({ biletRodzaj: 1, ofertaKod: 1, odcinki });
const season = (from: number, to: number) => ({
  biletRodzaj: 1001,
  ofertaKod: 833,
  waznoscBiletuOd: inHours(from),
  waznoscBiletuDo: inHours(to),
});
const returned = { zwrotData: inHours(-1) };
const dog = { biletRodzaj: 21, ofertaKod: 10, odcinki: [train(1, 90)] };

/** The first offer of each is named by what it is. */
const purchases: Readonly<Record<string, readonly object[]>> = {
  'leaves in an hour': [journey(train(1, 3)), dog],
  'runs, its first train has arrived': [journey(train(-9, -7), train(-1, 2))],
  'arrived two hours ago': [journey(train(-4, -2))],
  'arrived yesterday': [journey(train(-30, -25)), dog],
  'leaves in 23 hours': [journey(train(23, 24))],
  'leaves in 25 hours': [journey(train(25, 26))],
  'was returned': [{ ...journey(train(1, 3)), ...returned }],
  'one of two was returned': [{ ...journey(train(30, 33)), ...returned }, journey(train(2, 4))],
  'there last week, back next week': [journey(train(-170, -165), train(170, 175))],
  'names no train': [journey()],
  'valid season ticket': [season(-100, 100)],
  'season ticket of next month': [season(700, 1400)],
  'season ticket of last month': [season(-1400, -700)],
};

beforeAll(async () => {
  await fetchTables([stations]);
  let transakcjaNr = 0;
  for (const [ofertaNazwa, tickets] of Object.entries(purchases)) {
    transakcjaNr += 1;
    const numbered = tickets.map((ticket) => ({ ofertaNazwa, ...ticket, transakcjaNr, biletSeria: 'WN' }));
    await store(...numbered.map((ticket, place) => ({ ...ticket, biletNr: 10 * transakcjaNr + place })));
  }
  const ofAnother = { ...journey(train(1, 2)), transakcjaNr: 99 };
  await storeTicketGroup({ userId: 8, tickets: v.parse(purchasedTickets, [ofAnother]) });
});

const store = (...tickets: object[]) =>
  storeTicketGroup({ userId: 7, tickets: v.parse(purchasedTickets, tickets) });

const namesOf = (purchases: readonly TicketGroup[]) => purchases.map(({ tickets }) => tickets[0]?.offerName);

async function listed(question: Partial<TicketPageQuestion> = {}) {
  const current = { userId: 7, kind: 'journeys', isHistory: false, search: '', offset: 0 } as const;
  return namesOf((await findTicketPage({ ...current, ...question })).purchases);
}

test('each purchase is in the list of its kind as long as any of its tickets is valid, the earliest first', async () => {
  const current = [
    'there last week, back next week',
    'runs, its first train has arrived',
    'arrived two hours ago',
    'leaves in an hour',
    'one of two was returned',
    'leaves in 23 hours',
    'leaves in 25 hours',
    'names no train',
  ];
  const past = ['was returned', 'arrived two hours ago', 'arrived yesterday'];
  const stored = async () => [
    await listed(),
    await listed({ isHistory: true }),
    await listed({ kind: 'seasonTickets' }),
    await listed({ kind: 'seasonTickets', isHistory: true }),
  ];
  const all = [
    current,
    past,
    ['valid season ticket', 'season ticket of next month'],
    ['season ticket of last month'],
  ];
  expect(await stored()).toEqual(all);
  expect(await listed({ userId: 0 })).toEqual([]);

  // Also after an update of the app that knew less of them.
  const [, fill = ''] = upgrade.match(/(UPDATE .*?;)/s) ?? [];
  await database.run(`UPDATE TicketGroup SET isSeason = 0, startsAt = 0, endsAt = 0; ${fill}`);
  expect((await stored()).map((names) => names.toSorted())).toEqual(all.map((names) => names.toSorted()));
});

test('for the search form there are the purchases with a train that runs or leaves within a day', async () => {
  expect(namesOf(await findUpcoming(7, at))).toEqual([
    'runs, its first train has arrived',
    'leaves in an hour',
    'one of two was returned',
    'leaves in 23 hours',
  ]);
});

test.each([
  ['krakow', true],
  ['KRAKÓW  lodz', true],
  ['Łódź Kal', true],
  ['Muenchen', true],
  ['münchen', true],
  ['munchen', true],
  ['slazak', true],
  ['EIP 5300', true],
  ['eip5300', true],
  ['WN 7001', true],
  ['wn7002', true],
  ['święta', true],
  ['babci Krak', true],
  ['Gdynia', false],
  ['%', false],
  ['_', false],
  ['  ', true],
])('"%s" finds a journey from Cracow by the Ślązak, called "Święta u babci": %s', async (search, isFound) => {
  const trains = { pociagNr: 5300, pociagNazwa: 'Ślązak', pociagKategoriaNazwa: 'EIP' };
  const tickets = [7001, 7002].map((biletNr) => ({
    ...journey(
      train(-9, -8, { stacjaOdKod: 40, stacjaDoKod: 1015, ...trains }),
      train(-8, -7, { stacjaDoKod: 8000261 }),
    ),
    ofertaNazwa: 'wanted',
    transakcjaNr: 7001,
    biletSeria: 'WN',
    biletNr,
  }));
  await store(...tickets);
  const purchase = (await findTicketGroups({ transactionNo: 7001 }))[0] as TicketGroup;
  await describeTicketGroup(purchase, 'Święta u babci');
  // The name is still found when the purchase has been read anew.
  await store(...tickets);
  expect((await listed({ search, isHistory: true })).includes('wanted')).toBe(isFound);
  await removeTicketGroup(purchase);
});

test.each([
  ['10.01', ['10 January', 'back on 10 January', 'season of January', 'called 10.01']],
  ['10.1.2027', ['10 January', 'back on 10 January', 'season of January']],
  ['Zako 10/01/27', ['10 January']],
  ['10.01.2026', []],
  ['31.02', []],
])('"%s" finds %j', async (search, found) => {
  const on = (wyjazdData: string, stacjaDoKod = 40) => ({ wyjazdData, stacjaOdKod: 242, stacjaDoKod });
  const zakopane = 1409;
  const bought: Readonly<Record<string, object>> = {
    '10 January': journey(on('2027-01-10 23:50:00', zakopane)),
    'back on 10 January': journey(on('2027-01-02 08:00:00'), on('2027-01-10 00:00:00')),
    '11 January': journey(on('2027-01-11 00:00:00')),
    'season of January': {
      ...season(0, 0),
      waznoscBiletuOd: '2027-01-01 00:00:00',
      waznoscBiletuDo: '2027-01-31 23:59:59',
    },
    'called 10.01': journey(on('2027-03-01 08:00:00')),
  };
  const purchases = Object.entries(bought).map(([ofertaNazwa, ticket], place) => {
    const numbers = { transakcjaNr: 1001 + place, biletSeria: 'WN', biletNr: 1001 + place };
    const tickets = v.parse(purchasedTickets, [{ ...numbers, ofertaNazwa, ...ticket }]);
    return { userId: 10, tickets };
  });
  for (const purchase of purchases) await storeTicketGroup(purchase);
  const named = purchases.at(-1);
  if (named) await describeTicketGroup(named, 'Wyjazd 10.01');
  const { purchases: page } = await findPurchasePage(10, { search, offset: 0 });
  expect(namesOf(page)).toEqual(found);
});

test.each(['monthly', 'miesięczny', 'MONATSKARTE', 'місяць', 'monthly krakow ewa', 'former offer'])(
  '"%s" finds a monthly ticket, whatever the language in which it was bought',
  async (search) => {
    const monthly = { ...season(-100, 100), ofertaKod: 43, odcinki: [{ stacjaOdKod: 242, stacjaDoKod: 40 }] };
    const tickets = {
      'Former offer': { ...monthly, podroznyNazwa: 'Ewa Kowalska' },
      quarterly: { ...monthly, ofertaKod: 59 },
      journey: journey(train(1, 2)),
    };
    for (const [place, [ofertaNazwa, ticket]] of Object.entries(tickets).entries()) {
      const numbered = { ...ticket, ofertaNazwa, transakcjaNr: 1101 + place };
      await storeTicketGroup({ userId: 11, tickets: v.parse(purchasedTickets, [numbered]) });
    }
    // On a newcomer's phone the tickets may be there first.
    await fetchTables([seasonOffers]);
    expect(namesOf((await findPurchasePage(11, { search, offset: 0 })).purchases)).toEqual(['Former offer']);
  },
);

test('a list comes in pages of thirty, and in place of one that is gone comes the last', async () => {
  for (let number = 1; number <= 65; number++) {
    const { odcinki } = journey(train(-number, -number));
    await storeTicketGroup({
      userId: 9,
      tickets: v.parse(purchasedTickets, [
        {
          biletRodzaj: 1,
          transakcjaNr: 9000 + number,
          biletSeria: 'WN',
          biletNr: 9000 + number,
          sprzedazData: inHours(number - 100),
          odcinki,
        },
      ]),
    });
  }
  const question = { userId: 9, kind: 'journeys', isHistory: true, search: '' } as const;
  const pages = await Promise.all([0, 30, 60, 90].map((offset) => findTicketPage({ ...question, offset })));
  const told = pages.map(({ purchases, ...page }) => [
    purchases[0]?.tickets[0]?.ticketNo,
    purchases.length,
    page,
  ]);
  expect(told).toEqual([
    [9001, 30, { total: 65, offset: 0 }],
    [9031, 30, { total: 65, offset: 30 }],
    [9061, 5, { total: 65, offset: 60 }],
    [9061, 5, { total: 65, offset: 60 }],
  ]);
  const { purchases } = await findPurchasePage(9, { search: '', offset: 0 });
  expect(purchases[0]?.tickets[0]?.ticketNo).toBe(9065);
});

test('the reservations for a season ticket are found, the earliest train first', async () => {
  const reservations = [50, 20].map((hours) => ({
    biletRodzaj: 30,
    ofertaNazwa: `in ${hours} hours`,
    transakcjaNr: hours,
    biletSeria: 'WN',
    biletNr: 6000 + hours,
    biletPodstawowySeria: 'WE',
    biletPodstawowyNr: 77,
    odcinki: [train(hours, hours + 2)],
  }));
  for (const reservation of reservations) await store(reservation);
  const found = await findReservations(7, { transactionNo: 5, ticketSeries: 'WE', ticketNo: 77 });
  expect(namesOf(found)).toEqual(['in 20 hours', 'in 50 hours']);
  const searched = await findReservations(7, { transactionNo: 5, ticketSeries: 'WE', ticketNo: 77 }, '6050');
  expect(namesOf(searched)).toEqual(['in 50 hours']);
  expect(await findReservations(8, { transactionNo: 5, ticketSeries: 'WE', ticketNo: 77 })).toEqual([]);
  expect(await findReservations(7, { transactionNo: 5, ticketSeries: '', ticketNo: 0 })).toEqual([]);
});
