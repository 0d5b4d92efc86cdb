/*
 * Sells season tickets through the example sale and then asks for seats on trains with them. A
 * seat request names its season ticket by series and number; the sale looks that ticket up, checks
 * its state, days, trains and route, and answers with prices or a reason. Most tests send the same
 * request to the price question and to the sale, since both have to agree. Whose ticket it is
 * counts in the sale alone. The clock is set before the tests, because validity is judged against
 * it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { payAtOnce } from './books.ts';
import {
  anyPlace,
  exampleSale,
  type HeldTicket,
  monthly,
  returnOf,
  ride,
  seatFor,
  toCracow,
} from './example-sale.ts';

beforeEach(() => {
  // Without fake timers this mocks only the date, so promises and real timers go on as usual. The
  // monthly ticket below begins two days later, on 8 January.
  vi.setSystemTime('2027-01-06T12:00:00Z');
});

afterEach(() => {
  vi.useRealTimers();
});

type Sale = ReturnType<typeof exampleSale>;

const [centralna, wschodnia, lodz, skierniewice, krakow] = [242, 1001, 1014, 1323, 40];

const toLodz = monthly('2027-01-08 08:00:00');
/**
 * On the way back the start has the last place on the route and the end has place 0. That passes
 * only for an offer whose route is 'bothWays', so the code has to name such an offer.
 */
const bothWays = { ...toLodz, ofertaKod: 43 };
/**
 * Code 1 has to lead to several stations, wschodnia among them. A start at any of these counts as
 * place 0 of the route, even where the way itself lists another station.
 */
const fromAnyStation = { ...toLodz, odcinki: toLodz.odcinki.map((route) => ({ ...route, stacjaOdKod: 1 })) };
const firstClass = { ...toLodz, odcinki: toLodz.odcinki.map((route) => ({ ...route, klasa: 1 })) };

/** A seat on another train, or in another class. */
function seatOn(season: HeldTicket, train: ReturnType<typeof ride>, klasa = 2) {
  // Only the section is replaced. Which season ticket is meant still comes from seatFor, so the
  // seat stays tied to it.
  return { ...seatFor(season), odcinki: [{ ...train, klasa, miejsca: [anyPlace] }] };
}

test.each([
  ['on all of its way', toLodz, ride(3107, centralna, lodz), [2]],
  ['on a part of it', toLodz, ride(3107, centralna, skierniewice), [2]],
  ['from any station of its city', fromAnyStation, ride(3107, wschodnia, lodz), [2]],
  ['on the way back', bothWays, ride(3106, lodz, centralna), [2]],
  ['in its class and below', firstClass, ride(3107, centralna, lodz), [1, 2]],
])('a season ticket gets a seat %s', async (_, request, train, classes) => {
  const { buy, hold, askForPrice } = exampleSale();
  const season = await buy(request);
  // The request keeps the default class 2, yet a first class ticket is answered with prices for 1
  // and 2: the classes come from the season ticket, not from the request.
  const { ceny } = await askForPrice(seatOn(season, train));
  expect(ceny.map(({ klasa }: { klasa: number }) => klasa)).toEqual(classes);
  for (const { klasa, cena } of ceny) {
    // The price has to be the one told before, and the seat has to point back to its season
    // ticket. The lengths of arrays count in toMatchObject, so one empty object stands for exactly
    // one place.
    expect(await hold(seatOn(season, train, klasa))).toMatchObject({
      biletRodzaj: 30,
      ofertaKod: 1,
      cena,
      biletPodstawowySeria: season.biletSeria,
      biletPodstawowyNr: season.biletNr,
      odcinki: [{ miejsca: [{}] }],
    });
  }
});

// Days are checked first, then trains, then the route. The journey to krakow on train 1002 leaves
// the route too, but is answered with the train, because that check comes earlier. A row for a
// later check must therefore pass the earlier ones.
test.each([
  ['on the way back, if it is for one', toLodz, ride(3106, lodz, centralna), 'this route'],
  ['to somewhere else', toLodz, ride(3404, centralna, krakow), 'this route'],
  ['on a train that it isn’t for', toLodz, ride(1002, centralna, krakow), 'this train'],
  [
    'before its first day',
    monthly('2027-01-14 00:00:00'),
    ride(3107, centralna, lodz),
    'isn’t valid on the day',
  ],
])('a seat is neither priced nor sold %s', async (_, request, train, reason) => {
  const { buy, ask, askForPrice, textOf } = exampleSale();
  const seat = seatOn(await buy(request), train);
  expect(textOf(await askForPrice(seat))).toContain(reason);
  expect(textOf(await ask(seat))).toContain(reason);
});

// Each row gives a function that brings the sale into some state and returns the ticket to ask
// with. A ticket for one journey is found in the books but is no season ticket, so it gets the
// same answer as a number that doesn't exist.
test.each<[string, (sale: Sale) => Promise<Pick<HeldTicket, 'biletSeria' | 'biletNr'>>, string]>([
  ['that there isn’t', async () => ({ biletSeria: 'WE', biletNr: 1 }), 'no such ticket'],
  ['that is for one journey', ({ buy }) => buy(), 'no such ticket'],
  ['that isn’t paid', ({ hold }) => hold(toLodz), 'isn’t paid'],
  [
    'that was returned',
    async ({ buy, ask }) => {
      const season = await buy(toLodz);
      // The method is set after the spread, so it wins over one that returnOf brings along.
      await ask({ ...returnOf(season), metoda: 'zwrocBiletOkresowy' });
      return season;
    },
    'return',
  ],
])('a seat is neither priced nor sold for a season ticket %s', async (_, find, reason) => {
  const sale = exampleSale();
  const seat = seatFor(await find(sale));
  expect(sale.textOf(await sale.askForPrice(seat))).toContain(reason);
  expect(sale.textOf(await sale.ask(seat))).toContain(reason);
});

test('a replacement bus has no seats to pay for', async () => {
  const { buy, askForPrice } = exampleSale();
  const [gdynia, hel] = [1034, 1138];
  const bus = ride(9002, gdynia, hel);
  // The length is taken from the ride itself. A journey may be at most 10 km longer than the route
  // of its ticket, so a made-up length could fail for a reason that this test isn't about.
  const route = { stacjaOdKod: gdynia, stacjaDoKod: hel, kilometry: bus.kilometry };
  const season = await buy({ ...toLodz, odcinki: toLodz.odcinki.map((one) => ({ ...one, ...route })) });
  const { ceny } = await askForPrice(seatOn(season, bus));
  // Category 'ZKA' is accepted whatever trains the offer names. The price is 0 rather than
  // missing, and there is one entry because only one class is on offer.
  expect(ceny).toMatchObject([{ klasa: 2, cena: 0 }]);
});

test('whose season ticket it is counts when the seat is sold', async () => {
  const { ask, askAsOther, askForPrice, books, textOf } = exampleSale();
  // The ticket is held by another owner. It is then paid straight in the books, because an unpaid
  // one would be refused for its state before the owner mattered.
  const held = await askAsOther(toLodz);
  payAtOnce(books, held.transakcjaNr, 'Jan Kowalski');
  expect(await askForPrice(seatFor(held))).toMatchObject({ bledy: [] });
  // The answer is the same as for a ticket that doesn't exist, so it doesn't tell that somebody
  // else holds one.
  expect(textOf(await ask(seatFor(held)))).toContain('no such ticket');
});

test('it gives one seat in its class, and nothing that comes along', async () => {
  const { buy, hold, ask, textOf } = exampleSale();
  const season = await buy(toLodz);
  const seat = seatFor(season);
  // Both places are in one section, so it is the number of places that is refused, not the number
  // of trains.
  const two = seat.odcinki.map((section) => ({ ...section, miejsca: [anyPlace, anyPlace] }));
  expect(textOf(await ask({ ...seat, odcinki: two }))).toContain('one seat');
  expect(textOf(await ask({ ...seat, liczbaRowerow: 1 }))).toContain('one seat');
  expect(textOf(await ask(seatOn(season, ride(3107, centralna, lodz), 1)))).toContain('1st class');
  // Luggage is added to a transaction that is already held, so the seat has to be held before the
  // dog can be refused.
  const { transakcjaNr } = await hold(seat);
  const dog = { liczbaPsow: 1, liczbaPsowPrzewodnikow: 0, liczbaBagazy: 0, transakcjaNr };
  expect(textOf(await ask({ metoda: 'wygenerujBiletDodatkowy', ...dog }))).toContain('one seat');
});

test('a seat is exchanged for a seat, and a ticket for a ticket', async () => {
  const { buy, ask, textOf } = exampleSale();
  const season = await buy(toLodz);
  const [seat, ticket] = [await buy(seatFor(season)), await buy()];
  // Turns a ticket that was bought into the two fields that mark a request as an exchange for it.
  // The constant type keeps the 1 as a literal.
  const exchanged = ({ transakcjaNr: wymianaTransakcjaNr }: HeldTicket) =>
    ({ rodzajOperacji: 1, wymianaTransakcjaNr }) as const;
  const later = seatOn(season, ride(3109, centralna, lodz));
  expect(await ask({ ...later, ...exchanged(seat) })).toMatchObject({ bledy: [] });
  expect(textOf(await ask({ ...later, ...exchanged(ticket) }))).toContain('can’t be exchanged');
  expect(textOf(await ask({ ...toCracow(), ...exchanged(seat) }))).toContain('can’t be exchanged');
  // The second argument names what the seat was exchanged for. Naming a ticket for a journey is
  // refused, and the seat stays returnable, which the last step needs.
  expect(textOf(await ask(returnOf(seat, ticket.transakcjaNr)))).toContain('can’t be exchanged');
  // The same exchange was already asked for above but not paid, and that doesn't use up the seat.
  // It is bought here, since the return below names a finished purchase.
  const newSeat = await buy({ ...later, ...exchanged(seat) });
  expect(await ask(returnOf(seat, newSeat.transakcjaNr))).toMatchObject({ bledy: [], kwotaZwrotu: 500 });
});
