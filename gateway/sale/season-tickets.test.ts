/*
 * Asks the example sale for season tickets of several offers and checks their last day, their
 * price, the terms of refund and the reasons for a refusal. Requests come from one helper that
 * changes a monthly ticket beginning on 8 January 2027, while the clock stands at 6 January.
 * Prices are compared with each other or with what the sale then takes, not with fixed amounts, so
 * that new tariffs don't break the tests. The last test goes round the sale and puts a card into
 * the books itself.
 */
import { Temporal } from 'temporal-polyfill';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { operatorCard } from '../reference/season-tickets/season-tickets.ts';
import { payAtOnce } from './books.ts';
import { exampleSale, monthly, seatFor } from './example-sale.ts';
import { type SeasonTicketWish, seasonTicket } from './season-ticket.ts';
import { ticketSources } from './ticket.ts';

beforeEach(() => {
  // The dates below depend on this day: 5 January has passed, 8 January can be sold, and 6
  // February is too far ahead.
  vi.setSystemTime('2027-01-06T12:00:00Z');
});

afterEach(() => {
  vi.useRealTimers();
});

/**
 * Station 0 is how a request says that it names no route. An offer that needs one refuses it, as a
 * row further down shows.
 */
const everywhere = { stacjaOdKod: 0, stacjaDoKod: 0, kilometry: 0 };

/**
 * Only the end and the length change; the start stays that of the monthly ticket.
 */
const toBialystok = { stacjaDoKod: 1066, kilometry: 211 };

/** The same ticket with another offer, another route or another discount. */
function season(offer: number, section: object = {}, kodZakupowyZnizki = 1010, spolkaKolejowaKod = 0) {
  const request = monthly('2027-01-08 08:00:00');
  return {
    ...request,
    ofertaKod: offer,
    odcinki: request.odcinki.map((asked) => ({ ...asked, ...section })),
    podrozni: [{ kodZakupowyZnizki, spolkaKolejowaKod }],
  };
}

// All begin on Friday, 8 January. A month leads to 8 February and ends the day before; a quarter
// does the same from 8 April. The yearly ticket stops with the calendar year, and its discount
// 1400 needs a railway company, hence the 1.
test.each([
  ['a weekly ticket', season(32), '2027-01-14'],
  ['a monthly ticket', season(42), '2027-02-07'],
  ['a quarterly ticket', season(58), '2027-04-07'],
  ['a weekend ticket', season(150, everywhere), '2027-01-10'],
  ['a yearly ticket', season(832, everywhere, 1400, 1), '2027-12-31'],
])('%s is sold, and valid to the last second of its period', async (_, request, lastDay) => {
  const answer = await exampleSale().ask(request);
  expect(answer).toMatchObject({
    bledy: [],
    biletRodzaj: 1001,
    ofertaKod: request.ofertaKod,
    waznoscBiletuOd: '2027-01-08 08:00:00',
    waznoscBiletuDo: `${lastDay} 23:59:59`,
    transakcjeNr: [{ cena: answer.cena }],
  });
  const [{ stacjaOdKod, stacjaDoKod, kilometry, klasa } = {}] = request.odcinki;
  // The answer has to repeat the route and class that were asked for, with zeros where the ticket
  // holds everywhere.
  expect(answer.odcinki).toMatchObject([{ stacjaOdKod, stacjaDoKod, kilometry, klasa }]);
});

test('a season ticket costs more the longer and the further it is good for', async () => {
  const { hold } = exampleSale();
  const student = 1020;
  const prices: number[] = [];
  // The order of this list is what is tested: each request has to cost more than the one before.
  // Put a new one where its price belongs.
  for (const request of [
    season(32),
    season(42, {}, student),
    season(42),
    season(42, { ...toBialystok }),
    season(42, { klasa: 1, ...toBialystok }),
    season(58, { klasa: 1, ...toBialystok }),
    season(59, { klasa: 1, ...toBialystok }),
  ]) {
    prices.push((await hold(request)).cena);
  }
  // The set drops equal prices and the sort puts the rest in rising order. The list equals the
  // result only if it was strictly rising already, so two equal prices fail as well.
  expect(prices).toEqual([...new Set(prices)].toSorted((one, other) => one - other));
});

test.each([
  ['only second class knows leaves first class at its full price', 1020, 1],
  ['both classes know makes first class cheaper too', 1200, 0.49],
])('a discount that %s', async (_, discount, share) => {
  const { hold } = exampleSale();
  // Without a code, the undefined makes season fall back to its default 1010, which gives the
  // price to compare with.
  const inFirstClass = async (code?: number) => (await hold(season(42, { klasa: 1 }, code))).cena;
  // The share is what remains to be paid, so 0.49 turns 10000 into 4900. It is rounded because
  // prices are whole numbers.
  expect(await inFirstClass(discount)).toBe(Math.round((await inFirstClass()) * share));
});

// 31 January, 31 March, 30 November and 31 August have no such date in the month where they end,
// so those tickets run to the end of that month; 2028 is a leap year, hence 29 February. 28
// January has one, so its ticket ends a day earlier, on the 27th.
test.each([
  ['2027-01-28', 42, '2027-02-27'],
  ['2027-01-31', 42, '2027-02-28'],
  ['2027-03-31', 42, '2027-04-30'],
  ['2027-11-30', 58, '2028-02-29'],
  ['2027-08-31', 58, '2027-11-30'],
  ['2027-01-10', 32, '2027-01-16'],
])('begun on %s, offer %i holds until %s', async (firstDay, offer, lastDay) => {
  // The clock moves to the first day, as a start too far ahead would be refused. The ticket begins
  // at midnight, some hours before this time, and is still sold: a start earlier on the same day
  // is allowed.
  vi.setSystemTime(`${firstDay}T08:00:00Z`);
  const { waznoscBiletuDo } = await exampleSale().ask(season(offer, { wyjazdData: `${firstDay} 00:00:00` }));
  expect(waznoscBiletuDo).toBe(`${lastDay} 23:59:59`);
});

test.each([
  ['for a route', season(43, toBialystok, 1020)],
  ['for any route', season(188, everywhere)],
])('a season ticket %s costs what was told, in each class', async (_, request) => {
  const { bledy, ceny } = await exampleSale().askForPrice(request);
  expect(bledy).toEqual([]);
  // Each class is sold in an example sale of its own, so neither sale can influence the other.
  // Promise.all keeps the order of the classes, which the comparison with the prices relies on.
  const sold = await Promise.all(
    ([1, 2] as const).map(async (klasa) => {
      const odcinki = request.odcinki.map((section) => ({ ...section, klasa }));
      const { cena } = await exampleSale().hold({ ...request, odcinki });
      return { klasa, cena, komunikatKod: 0 };
    }),
  );
  expect(ceny).toMatchObject(sold);
});

test.each([
  [
    'a monthly ticket',
    season(42),
    'Until 15 January 2027, you can get a refund for the days left, less 15%.',
  ],
  [
    'a weekend ticket',
    season(150, everywhere),
    'You can get a refund until 90 minutes after the ticket starts, less 15%.',
  ],
])('the price of %s tells until when it can be given back', async (_, request, text) => {
  const { ceny } = await exampleSale().askForPrice(request);
  // The text has a space that doesn't break; it is replaced to keep the expected text readable.
  // Replacing a string changes the first one only. The text comes twice, once for each class.
  expect(ceny.map(({ zwrotInfo }: { zwrotInfo: string }) => zwrotInfo.replace('\u00a0', ' '))).toEqual([
    text,
    text,
  ]);
});

// 7 January 2027 is a Thursday, so the weekend ticket can't begin then. The route of 100 km has
// the right stations but a wrong length, which shows that the length in a request is compared with
// real routes.
test.each([
  ['an offer that there isn’t', season(7), 'no longer available'],
  ['a route that is too long', season(42, { stacjaDoKod: 40, kilometry: 301 }), 'for your route'],
  ['a length that no route has', season(42, { kilometry: 100 }), 'for your route'],
  ['a route that the offer doesn’t know', season(36, toBialystok), 'for your route'],
  ['no route', season(42, everywhere), 'for your route'],
  [
    'a weekend from a Thursday on',
    season(150, { ...everywhere, wyjazdData: '2027-01-07 08:00:00' }),
    'begin',
  ],
  ['a day that has passed', season(42, { wyjazdData: '2027-01-05 23:59:00' }), 'begin'],
  ['a day that is too far away', season(42, { wyjazdData: '2027-02-06 00:00:00' }), 'begin'],
  ['the next year', season(832, { ...everywhere, wyjazdData: '2028-01-01 00:00:00' }, 1400, 1), 'begin'],
])('a season ticket is neither priced nor sold for %s', async (_, request, reason) => {
  const { ask, askForPrice, textOf, books } = exampleSale();
  expect(textOf(await askForPrice(request))).toContain(reason);
  expect(textOf(await ask(request))).toContain(reason);
  // A refusal must leave nothing behind, neither from the price question nor from the sale.
  expect(books.transactions.size).toBe(0);
});

test('a discount that a season ticket doesn’t know is refused with each price', async () => {
  const request = season(150, everywhere, 1020);
  const { ask, askForPrice, textOf } = exampleSale();
  const { ceny } = await askForPrice(request);
  // Here the question for prices is answered with a list, and the refusal is a message in the
  // entry of each class. The sale has no such list and refuses as a whole.
  expect(ceny).toMatchObject([{ komunikatKod: 11 }, { komunikatKod: 11 }]);
  expect(textOf(await ask(request))).toContain('no longer sold at that price');
});

test('railway staff have to name a company that there is', async () => {
  const { ask, textOf } = exampleSale();
  expect(textOf(await ask(season(832, everywhere, 1400, 99)))).toContain('railway company');
});

test('a card from a ticket office has no code and isn’t printed, but gets places', async () => {
  const { books, owner, ask, askForPrice, hold, textOf } = exampleSale();
  const wish: SeasonTicketWish = {
    offer: operatorCard.code,
    validFrom: Temporal.PlainDateTime.from('2027-01-01T00:00'),
    travelClass: 2,
    traveller: { kodZakupowyZnizki: 1010, spolkaKolejowaKod: 0 },
  };
  // The card is made with the same function as tickets that are sold, then gets another series and
  // source. These come after the spread so that they replace its own.
  const ticket = {
    ...seasonTicket(books, wish, 'en'),
    biletSeria: 'KK',
    biletZrodloKod: ticketSources.ticketOffice,
  };
  const { biletSeria, biletNr, transakcjaNr } = ticket;
  // The order matters: paying works on a transaction, and the books have one for this number only
  // after the ticket is held.
  books.hold(owner, { ticket, places: [] });
  payAtOnce(books, transakcjaNr, 'Anna Nowak');

  // The transaction number is null, so the card is found by its series and number. It is paid, so
  // the empty code comes from its kind and not from its state.
  const { bilety } = await ask({ metoda: 'pobierzBilet', transakcjaNr: null, biletSeria, biletNr });
  expect(bilety).toMatchObject([{ ofertaNazwa: 'Karta Kolvena', podroznyNazwa: 'Anna Nowak', kod2D: '' }]);
  const print = { metoda: 'pobierzBiletPDF', biletSeria, biletNr, biletJezyk: 'en' };
  expect(textOf(await ask(print))).toContain('na karcie');
  const seat = seatFor(ticket);
  expect(await askForPrice(seat)).toMatchObject({ ceny: [{ klasa: 2, cena: 0 }] });
  expect(await hold(seat)).toMatchObject({ biletRodzaj: 32, cena: 0 });
});
