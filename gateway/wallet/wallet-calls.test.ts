import { Temporal } from 'temporal-polyfill';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type {
  ChangeTravellerRequest,
  TicketIdentifiersRequest,
} from '../../src/records/sale-requests/ticket-requests';
import { operatorCard } from '../reference/season-tickets/season-tickets.ts';
import { payAtOnce } from '../sale/books.ts';
import {
  exampleSale,
  type HeldTicket,
  monthly,
  returnOf,
  ride,
  seatFor,
  toCracow,
} from '../sale/example-sale.ts';
import { seasonTicket } from '../sale/season-ticket.ts';
import { ticketSources } from '../sale/ticket.ts';
import { sellAtTicketOffice } from './ticket-office.ts';

beforeEach(() => {
  vi.setSystemTime('2027-01-06T12:00:00Z');
});

afterEach(() => {
  vi.useRealTimers();
});

type Sale = ReturnType<typeof exampleSale>;

const [journeys, seasonTickets, reservations, fromTicketOffices] = [1, 2, 3, 5];

const list: TicketIdentifiersRequest = {
  metoda: 'pobierzIdentyfikatoryBiletow',
  biletTyp: journeys,
  historia: false,
  wynikowNaStronie: 10,
  listaTyp: 5,
  sortowanie: 0,
  numerStrony: 1,
  biletPodstawowySeria: null,
  biletPodstawowyNr: null,
};

/** What a list names, by the numbers of its tickets. */
async function listed({ ask }: Sale, wanted: Partial<TicketIdentifiersRequest> = {}): Promise<number[]> {
  const { identyfikatory } = await ask({ ...list, ...wanted });
  return identyfikatory.map(({ biletNr }: HeldTicket) => biletNr);
}

/** From Warsaw to Cracow by one of the trains that leave each hour. */
function byTrain(number: number) {
  const request = toCracow();
  return {
    ...request,
    odcinki: request.odcinki.map((section) => ({ ...section, ...ride(number, 242, 40) })),
  };
}

test('what was bought is listed once, ten a page, in the order that is asked for', async () => {
  const sale = exampleSale();
  const numbers: number[] = [];
  for (let train = 1002; train <= 1024; train += 2) numbers.push((await sale.buy(byTrain(train))).biletNr);
  await sale.hold();

  const { paginacja, identyfikatory } = await sale.ask(list);
  expect(paginacja).toEqual({ wszystkichStron: 2, wszystkichWynikow: 12 });
  expect(identyfikatory[0]).toMatchObject({ biletSeria: 'WN', zwrocony: 0, typBiletu: 1 });
  expect(identyfikatory.map(({ biletNr }: HeldTicket) => biletNr)).toEqual(numbers.slice(0, 10));
  expect(await listed(sale, { numerStrony: 2 })).toEqual(numbers.slice(10));
  expect(await listed(sale, { numerStrony: 3 })).toEqual([]);
  expect(await listed(sale, { sortowanie: 1 })).toEqual(numbers.toReversed().slice(0, 10));
  expect(await sale.askAsOther(list)).toMatchObject({ identyfikatory: [] });
});

test('a journey is past six hours after its arrival, as trains run late', async () => {
  const sale = exampleSale();
  const { biletNr } = await sale.buy();
  const isPast = async () => [await listed(sale), await listed(sale, { historia: true })];
  vi.setSystemTime('2027-01-13T14:30:00Z');
  expect(await isPast()).toEqual([[biletNr], []]);
  vi.setSystemTime('2027-01-13T17:00:00Z');
  expect(await isPast()).toEqual([[], [biletNr]]);
});

test('a journey on two tickets is one purchase: it gets one name, and is returned once both are', async () => {
  const sale = exampleSale();
  const [first, next] = [await sale.buy(), await sale.buy(byTrain(1004))];
  sale.books.continueJourney(first.transakcjaNr, next.transakcjaNr);
  expect(await listed(sale)).toEqual([first.biletNr]);
  await sale.ask(changed(first, 'Jan Nowak'));
  const { transakcjaNr } = next;
  const { bilety } = await sale.ask({
    metoda: 'pobierzBilet',
    transakcjaNr,
    biletSeria: null,
    biletNr: null,
  });
  expect(bilety).toMatchObject([
    { biletNr: first.biletNr, podroznyNazwa: 'Jan Nowak' },
    { biletNr: next.biletNr, podroznyNazwa: 'Jan Nowak' },
  ]);

  const isReturned: number[] = [];
  for (const ticket of [first, next]) {
    await sale.ask(returnOf(ticket));
    isReturned.push((await sale.ask(list)).identyfikatory[0].zwrocony);
  }
  expect(isReturned).toEqual([0, 1]);
});

test('each kind has a list, and the places for a season ticket can be asked for by its number', async () => {
  const sale = exampleSale();
  const season = await sale.buy(monthly('2027-01-08 08:00:00'));
  const other = await sale.buy(monthly('2027-01-09 08:00:00'));
  const [place, otherPlace] = [await sale.buy(seatFor(season)), await sale.buy(seatFor(other))];
  expect(await listed(sale)).toEqual([]);
  expect(await listed(sale, { biletTyp: seasonTickets })).toEqual([season.biletNr, other.biletNr]);
  expect(await listed(sale, { biletTyp: reservations })).toEqual([place.biletNr, otherPlace.biletNr]);
  const base = { biletPodstawowySeria: other.biletSeria, biletPodstawowyNr: other.biletNr };
  expect(await listed(sale, { biletTyp: reservations, ...base })).toEqual([otherPlace.biletNr]);
});

async function ticketOf({ ask }: Sale, { transakcjaNr }: HeldTicket) {
  const { bilety } = await ask({ metoda: 'pobierzBilet', transakcjaNr, biletSeria: null, biletNr: null });
  return bilety[0];
}

function changed(
  { transakcjaNr }: HeldTicket,
  podroznyNazwa: string | null,
  znizkaKod: number | null = null,
) {
  return { metoda: 'zmienDanePodroznego', transakcjaNr, podroznyNazwa, znizkaKod } as ChangeTravellerRequest;
}

const season = monthly('2027-01-08 08:00:00');
/** For the whole network, until the end of the year. */
const forStaff = {
  ...season,
  ofertaKod: 832,
  odcinki: season.odcinki.map((route) => ({ ...route, stacjaOdKod: 0, stacjaDoKod: 0, kilometry: 0 })),
  podrozni: [{ kodZakupowyZnizki: 1400, spolkaKolejowaKod: 1 }],
};

test.each([
  ['a journey gets another name as often as wanted', toCracow(), undefined],
  ['a season ticket gets another name once', season, 'can be changed only once'],
  ['one for railway staff gets it more often', forStaff, undefined],
])('%s, each time with another code', async (_, request, refusal) => {
  const sale = exampleSale();
  const held = await sale.buy(request);
  const before = await ticketOf(sale, held);
  expect(await sale.ask(changed(held, 'Ewa Kowalska-Nowak'))).toEqual({ bledy: [] });
  const after = await ticketOf(sale, held);
  expect(after.podroznyNazwa).toBe('Ewa Kowalska-Nowak');
  expect(after.kod2D).not.toBe(before.kod2D);

  expect(sale.textOf(await sale.ask(changed(held, 'Jan Nowak')))).toEqual(
    refusal && expect.stringContaining(refusal),
  );
  expect((await ticketOf(sale, held)).podroznyNazwa).toBe(refusal ? 'Ewa Kowalska-Nowak' : 'Jan Nowak');
});

test('only railway staff get another discount, and only one that their ticket knows', async () => {
  const sale = exampleSale();
  const [staff, other] = [await sale.buy(forStaff), await sale.buy(season)];
  expect(await sale.ask(changed(staff, null, 1410))).toEqual({ bledy: [] });
  expect(await ticketOf(sale, staff)).toMatchObject({
    podroznyNazwa: 'Anna Nowak',
    podrozni: [{ kodZakupowyZnizki: 1410 }],
  });
  for (const refused of [changed(staff, null, 1010), changed(other, null, 1020)]) {
    expect(sale.textOf(await sale.ask(refused))).toContain('nie można zmienić zniżki');
  }
});

test('nobody puts a name on a ticket that they haven’t paid, have returned, or that isn’t theirs', async () => {
  const sale = exampleSale();
  const [held, returned, bought] = [await sale.hold(), await sale.buy(), await sale.buy()];
  await sale.ask(returnOf(returned));
  expect(sale.textOf(await sale.ask(changed(held, 'Jan Nowak')))).toContain('isn’t paid');
  expect(sale.textOf(await sale.ask(changed(returned, 'Jan Nowak')))).toContain('already been returned');
  expect(sale.textOf(await sale.askAsOther(changed(bought, 'Jan Nowak')))).toContain('no such ticket');
});

test('a card from a ticket office leaves the account, and nothing else does', async () => {
  const sale = exampleSale();
  const { books, owner } = sale;
  const wish = {
    offer: operatorCard.code,
    validFrom: Temporal.PlainDateTime.from('2027-01-01T00:00'),
    travelClass: 2,
    traveller: { kodZakupowyZnizki: 1010, spolkaKolejowaKod: 0 },
  } as const;
  const source = { biletSeria: 'KK', biletZrodloKod: ticketSources.ticketOffice };
  const ticket = { ...seasonTicket(books, wish, 'en'), ...source };
  books.hold(owner, { ticket, places: [] });
  payAtOnce(books, ticket.transakcjaNr, 'Anna Nowak');
  const bought = await sale.buy();

  const remove = (
    typDokumentu: number,
    { biletSeria, biletNr }: Pick<HeldTicket, 'biletSeria' | 'biletNr'>,
  ) => {
    return sale.askForDocument({
      metoda: 'zmienDokumentPrzewozowy',
      operacja: 1,
      typDokumentu,
      seriaDokumentu: biletSeria,
      numerDokumentu: String(biletNr),
      dataSprzedazy: '2027-01-06 13:00:00',
      obowiazujeOd: '2027-01-01',
      obowiazujeDo: null,
      numerOferty: 0,
      klasa: 2,
      liczbaN: 1,
      liczbaU: 0,
      kodZnizki: 1,
      stacjaOdjazdu: 0,
      stacjaPrzyjazdu: 0,
      odleglosc: 0,
      podrozny: 'Anna Nowak',
    });
  };
  for (const refused of [remove(1, ticket), remove(1, bought), remove(5, { ...ticket, biletNr: 7 })]) {
    expect(sale.textOf(await refused)).toContain('no such ticket');
  }
  expect(await listed(sale, { biletTyp: fromTicketOffices })).toEqual([ticket.biletNr]);
  expect(await remove(5, ticket)).toEqual({ bledy: [] });
  expect(await listed(sale, { biletTyp: fromTicketOffices })).toEqual([]);
  expect(await ticketOf(sale, ticket as unknown as HeldTicket)).toBeUndefined();
});

test('a ticket office knows its tickets only by all that is printed on them', async () => {
  const sale = exampleSale();
  sellAtTicketOffice(sale.books);
  const printed = {
    typDokumentu: 1,
    seriaDokumentu: 'AB',
    numerDokumentu: '12345678',
    dataSprzedazy: '2027-01-06',
  };
  const card = { typDokumentu: 5, kodDokumentu: 'KK42910835' };
  for (const [question, count] of [
    [printed, 1],
    [{ ...printed, seriaDokumentu: 'AC' }, 0],
    [{ ...printed, numerDokumentu: '12345679' }, 0],
    [{ ...printed, dataSprzedazy: '2027-01-05' }, 0],
    [{ ...printed, numerDokumentu: '22222222' }, 2],
    [{ ...printed, seriaDokumentu: 'KK', numerDokumentu: '42910835' }, 0],
    [card, 1],
    [{ ...card, kodDokumentu: 'AB12345678' }, 0],
  ] as const) {
    const answer = await sale.askForDocument({ metoda: 'pobierzDokumentPrzewozowy', ...question });
    expect(answer.dokumentyPrzewozowe, JSON.stringify(question)).toHaveLength(count);
  }
});
