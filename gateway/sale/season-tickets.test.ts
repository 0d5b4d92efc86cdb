import { Temporal } from 'temporal-polyfill';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { operatorCard } from '../reference/season-tickets/season-tickets.ts';
import { payAtOnce } from './books.ts';
import { exampleSale, type HeldTicket, monthly, toCracow } from './example-sale.ts';
import { type SeasonTicketWish, seasonTicket } from './season-ticket.ts';
import { type Ticket, ticketSources } from './ticket.ts';

beforeEach(() => {
  vi.setSystemTime('2027-01-06T12:00:00Z');
});

afterEach(() => {
  vi.useRealTimers();
});

type Sale = ReturnType<typeof exampleSale>;

const everywhere = { stacjaOdKod: 0, stacjaDoKod: 0, kilometry: 0 };

/** The same ticket with another offer, another route or another discount. */
function season(offer: number, section: object = {}, kodZakupowyZnizki = 1010) {
  const request = monthly('2027-01-08 08:00:00');
  return {
    ...request,
    ofertaKod: offer,
    odcinki: request.odcinki.map((asked) => ({ ...asked, ...section })),
    podrozni: [{ kodZakupowyZnizki, spolkaKolejowaKod: 0 }],
  };
}

test.each([
  ['a weekly ticket', season(32), '2027-01-14'],
  ['a monthly ticket', season(42), '2027-02-07'],
  ['a quarterly ticket', season(58), '2027-04-07'],
  ['a weekend ticket', season(150, everywhere), '2027-01-10'],
  ['a yearly ticket', season(832, everywhere, 1400), '2027-12-31'],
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
  expect(answer.odcinki).toHaveLength(request.odcinki[0]?.stacjaOdKod === 0 ? 0 : 1);
});

test('a season ticket costs more the longer and the further it is good for', async () => {
  const { hold } = exampleSale();
  const student = 1020;
  const prices: number[] = [];
  for (const request of [
    season(32),
    season(42, {}, student),
    season(42),
    season(42, { kilometry: 200 }),
    season(42, { klasa: 1, kilometry: 200 }),
    season(58, { klasa: 1, kilometry: 200 }),
    season(59, { klasa: 1, kilometry: 200 }),
  ]) {
    prices.push((await hold(request)).cena);
  }
  expect(prices).toEqual([...new Set(prices)].toSorted((one, other) => one - other));
});

test.each([
  ['an offer that there isn’t', season(7)],
  ['a route that is too long', season(42, { kilometry: 241 })],
  ['a route that the offer doesn’t know', season(36, { stacjaDoKod: 40 })],
  ['no route', season(42, everywhere)],
  ['a discount that it doesn’t know', season(150, everywhere, 1020)],
  ['a weekend that begins on a Thursday', season(150, { ...everywhere, wyjazdData: '2027-01-07 08:00:00' })],
  ['a day that has passed', season(42, { wyjazdData: '2027-01-05 23:59:00' })],
])('a season ticket isn’t sold for %s', async (_, request) => {
  const { ask, textOf, books } = exampleSale();
  expect(textOf(await ask(request))).toContain('no longer sold at that price');
  expect(books.transactions.size).toBe(0);
});

/** A place on 13 January. */
function placeFor({ biletSeria, biletNr }: Pick<Ticket, 'biletSeria' | 'biletNr'>) {
  return {
    ...toCracow(),
    biletTyp: 3,
    biletPodstawowySeria: biletSeria,
    biletPodstawowyNr: biletNr,
  } as const;
}

test('a season ticket gets a place on a train, which names it', async () => {
  const { buy } = exampleSale();
  const ticket = await buy(monthly('2027-01-08 08:00:00'));
  const place: HeldTicket = await buy(placeFor(ticket));
  expect(place).toMatchObject({
    biletRodzaj: 30,
    ofertaKod: 1,
    biletPodstawowySeria: ticket.biletSeria,
    biletPodstawowyNr: ticket.biletNr,
    odcinki: [{ miejsca: [{}] }],
  });
});

test.each<[string, (sale: Sale) => Promise<Pick<Ticket, 'biletSeria' | 'biletNr'>>, string]>([
  ['that there isn’t', async () => ({ biletSeria: 'WE', biletNr: 1 }), 'no such ticket'],
  ['that is for one journey', ({ buy }) => buy(), 'no such ticket'],
  ['that isn’t paid', ({ hold }) => hold(monthly('2027-01-08 08:00:00')), 'isn’t paid'],
  ['that isn’t valid yet', ({ buy }) => buy(monthly('2027-01-14 00:00:00')), 'isn’t valid on the day'],
  [
    'that somebody else has',
    async ({ askAsOther, books }) => {
      const held = await askAsOther(monthly('2027-01-08 08:00:00'));
      payAtOnce(books, held.transakcjaNr, 'Jan Kowalski');
      return held;
    },
    'no such ticket',
  ],
])('nobody gets a place for a season ticket %s', async (_, find, reason) => {
  const sale = exampleSale();
  const ticket = await find(sale);
  expect(sale.textOf(await sale.ask(placeFor(ticket)))).toContain(reason);
});

test('a card from a ticket office has no code and isn’t printed, but gets places', async () => {
  const { books, owner, ask, hold, textOf } = exampleSale();
  const wish: SeasonTicketWish = {
    offer: operatorCard.code,
    validFrom: Temporal.PlainDateTime.from('2027-01-01T00:00'),
    travelClass: 2,
    traveller: { kodZakupowyZnizki: 1010, spolkaKolejowaKod: 0 },
  };
  const ticket = {
    ...seasonTicket(books, wish, 'en'),
    biletSeria: 'KK',
    biletZrodloKod: ticketSources.ticketOffice,
  };
  const { biletSeria, biletNr, transakcjaNr } = ticket;
  books.hold(owner, { ticket, places: [] });
  payAtOnce(books, transakcjaNr, 'Anna Nowak');

  const { bilety } = await ask({ metoda: 'pobierzBilet', transakcjaNr: null, biletSeria, biletNr });
  expect(bilety).toMatchObject([{ ofertaNazwa: 'Karta Kolvena', podroznyNazwa: 'Anna Nowak', kod2D: '' }]);
  const print = { metoda: 'pobierzBiletPDF', biletSeria, biletNr, biletJezyk: 'en' };
  expect(textOf(await ask(print))).toContain('na karcie');
  expect(await hold(placeFor(ticket))).toMatchObject({ biletRodzaj: 32 });
});
