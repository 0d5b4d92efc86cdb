import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import {
  abroad,
  anyPlace,
  confirmation,
  exampleSale,
  type HeldTicket,
  invoice,
  monthly,
  returnOf,
  seatFor,
  toCracow,
} from '../example-sale.ts';

type Sale = ReturnType<typeof exampleSale>;

beforeEach(() => {
  vi.setSystemTime('2027-01-06T12:00:00Z');
});

afterEach(() => {
  vi.useRealTimers();
});

const minute = 60_000;

function downloadOf({ transakcjaNr }: Pick<HeldTicket, 'transakcjaNr'>) {
  return { metoda: 'pobierzBilet', transakcjaNr, biletSeria: null, biletNr: null };
}

function luggageFor({ transakcjaNr }: HeldTicket, counts: object) {
  const none = { liczbaPsow: 0, liczbaPsowPrzewodnikow: 0, liczbaBagazy: 0 };
  return { metoda: 'wygenerujBiletDodatkowy', transakcjaNr, ...none, ...counts };
}

function seasonReturnOf(ticket: HeldTicket) {
  return { ...returnOf(ticket), metoda: 'zwrocBiletOkresowy' };
}

/** For somebody who works on the railway. It ends with the calendar year, and its terms would admit a return for 30 days. */
function yearly(validFrom: string): Parameters<Sale['buy']>[0] {
  const request = monthly(validFrom);
  const everywhere = { stacjaOdKod: 0, stacjaDoKod: 0, kilometry: 0 };
  return {
    ...request,
    ofertaKod: 832,
    odcinki: request.odcinki.map((section) => ({ ...section, ...everywhere })),
    podrozni: [{ kodZakupowyZnizki: 1400, spolkaKolejowaKod: 1 }],
  };
}

/** What stands in the books for each ticket that was given back. */
function inBooks({ books }: Sale) {
  return books.returns.map(({ paid, refund }) => [paid, refund]);
}

test('what was paid for a ticket and all that is counted on it comes back less 15 %, and the places are free', async () => {
  const sale = exampleSale();
  const held = await sale.hold({ ...toCracow(), liczbaRowerow: 1 });
  const added = await sale.ask(luggageFor(held, { liczbaBagazy: 2 }));
  await sale.ask({ ...confirmation, ...sale.takeMoney(held, added) });
  const { biletSeria, biletNr } = held;
  const { nr } = await sale.askForInvoice({ ...invoice, elementy: [{ biletSeria, biletNr }] });

  const paid = held.cena + 1000;
  const refund = Math.round(paid * 0.85);
  expect(await sale.ask(returnOf(held))).toMatchObject({
    kwotaZwrotu: refund,
    procentZwrotu: 85,
    zwrotRozpoczety: 0,
    fakturaKorektaSeria: 'FKK',
    fakturaKorektaNr: nr,
  });
  expect(await sale.ask(downloadOf(held))).toMatchObject({
    bilety: [
      {
        zwrotData: '2027-01-06 13:00:00',
        zwrotKwota: refund,
        zwrotOpis: 'Refund fee: 15%',
        kod2D: '',
        fakturaKorektaNr: nr,
      },
    ],
  });
  expect(sale.taken.size).toBe(0);
  expect(inBooks(sale)).toEqual([[paid, refund]]);
  const [payment] = sale.books.payments.values();
  expect(payment?.movements.at(-1)).toMatchObject({ amount: -refund, by: 'return' });
});

test('a dog is given back alone, and so is its owner', async () => {
  const sale = exampleSale();
  const held = await sale.hold();
  const added = await sale.ask(luggageFor(held, { liczbaPsow: 1, liczbaPsowPrzewodnikow: 1 }));
  await sale.ask({ ...confirmation, ...sale.takeMoney(held, added) });
  const whatIsLeft = async () => {
    const { bilety } = await sale.ask(downloadOf(held));
    return bilety.map(({ kod2D }: { kod2D: string }) => kod2D !== '');
  };
  const { bilety } = await sale.ask(downloadOf(held));
  expect(await sale.ask(returnOf(bilety[1]))).toMatchObject({ kwotaZwrotu: 1292 });
  expect(await whatIsLeft()).toEqual([true, false, true]);
  expect(await sale.ask(returnOf(held))).toMatchObject({ kwotaZwrotu: Math.round(held.cena * 0.85) });
  expect(await whatIsLeft()).toEqual([false, false, true]);
  expect(await sale.ask(returnOf(bilety[2]))).toMatchObject({ bledy: [], kwotaZwrotu: 0 });
});

test('a refund of more than 300 zł is looked at for a minute, while others already have the places', async () => {
  const sale = exampleSale();
  const party = toCracow([anyPlace, anyPlace, anyPlace, anyPlace]);
  const ticket = await sale.buy(party);
  const refund = Math.round(ticket.cena * 0.85);
  expect(refund).toBeGreaterThan(30_000);
  expect(await sale.ask(returnOf(ticket))).toMatchObject({ kwotaZwrotu: refund, zwrotRozpoczety: 1 });
  expect(sale.textOf(await sale.ask(returnOf(ticket)))).toContain('already being returned');
  const begun = { zwrotRozpoczety: 1, zwrotData: '', zwrotKwota: refund, kod2D: '' };
  expect(await sale.ask(downloadOf(ticket))).toMatchObject({ bilety: [begun] });
  await sale.buy(party);

  vi.setSystemTime(Date.now() + 10 * minute);
  const returned = { zwrotRozpoczety: 0, zwrotData: '2027-01-06 13:01:00', zwrotKwota: refund };
  expect(await sale.ask(downloadOf(ticket))).toMatchObject({ bilety: [returned] });
  expect(sale.taken.size).toBe(4);
});

test.each([
  ['in full', '2-1-1-2', 1],
  ['by half', '2-2-1-2', 0.5],
])(
  'abroad, a ticket tells that it is paid back %s, and so it is until the day before',
  async (_, terms, share) => {
    const sale = exampleSale();
    const [ticket, late] = [await sale.buy(abroad('day', terms)), await sale.buy(abroad('day', terms))];
    expect(await sale.ask(downloadOf(ticket))).toMatchObject({
      bilety: [
        {
          komunikaty: [expect.stringContaining('until the day before you travel')],
          czyMozliwyZwrot: 1,
          czyMozliwaWymiana: 1,
        },
      ],
    });
    vi.setSystemTime('2027-01-12T22:59:00Z');
    expect(await sale.ask(returnOf(ticket))).toMatchObject({ kwotaZwrotu: Math.round(ticket.cena * share) });
    vi.setSystemTime('2027-01-12T23:00:00Z');
    expect(sale.textOf(await sale.ask(returnOf(late)))).toContain('terms of this ticket');
    expect(await sale.ask(downloadOf(late))).toMatchObject({
      bilety: [{ czyMozliwyZwrot: 0, czyMozliwaWymiana: 0 }],
    });
  },
);

test.each([
  ['before its first day', '2027-01-08T06:00:00Z', 1],
  ['on its third day', '2027-01-10T12:00:00Z', 28 / 31],
])('a season ticket is paid back %s, with the places that come', async (_, time, share) => {
  const sale = exampleSale();
  const season = await sale.buy(monthly('2027-01-08 08:00:00'));
  const place = await sale.buy(seatFor(season));
  vi.setSystemTime(time);
  const refund = Math.round(season.cena * share * 0.85);
  expect(await sale.ask(seasonReturnOf(season))).toMatchObject({
    kwotaZwrotuOkres: refund,
    procentZwrotuOkres: 85,
    zwrotyZad: [{ transakcjaNr: place.transakcjaNr }],
    zwrotyOdp: [{ kwotaZwrotu: 425 }],
  });
  expect(inBooks(sale)).toEqual([
    [season.cena, refund],
    [500, 425],
  ]);
  expect(await sale.ask(downloadOf(place))).toMatchObject({ bilety: [{ zwrotKwota: 425, kod2D: '' }] });
});

test.each<[string, (sale: Sale) => Promise<{ bledy: [] }>, string]>([
  [
    'that is returned',
    async ({ buy, ask }) => {
      const ticket = await buy();
      await ask(returnOf(ticket));
      return ask(returnOf(ticket));
    },
    'already been returned',
  ],
  ['that isn’t paid', async ({ hold, ask }) => ask(returnOf(await hold())), 'isn’t paid yet'],
  ['of somebody else', async ({ buy, askAsOther }) => askAsOther(returnOf(await buy())), 'no such ticket'],
  [
    'within five minutes of the departure',
    async ({ buy, ask }) => {
      const ticket = await buy();
      vi.setSystemTime('2027-01-13T07:12:01Z');
      return ask(returnOf(ticket));
    },
    'until 5 minutes before',
  ],
  ['without a refund', async ({ buy, ask }) => ask(returnOf(await buy(abroad('day', '4-3-1-2')))), 'terms'],
  [
    'for a season that is over for it',
    async ({ buy, ask }) => {
      const season = await buy(monthly('2027-01-08 08:00:00'));
      vi.setSystemTime('2027-01-15T23:00:00Z');
      return ask(seasonReturnOf(season));
    },
    'terms',
  ],
  [
    'for a year that has ended',
    async ({ buy, ask }) => {
      vi.setSystemTime('2026-11-30T12:00:00Z');
      const season = await buy(yearly('2026-12-16 00:00:00'));
      vi.setSystemTime('2026-12-31T23:00:00Z');
      return ask(seasonReturnOf(season));
    },
    'terms',
  ],
  [
    'for a season like one for a journey',
    async ({ buy, ask }) => ask(returnOf(await buy(monthly('2027-01-08 08:00:00')))),
    'inną metodą',
  ],
])('nobody gives a ticket back %s', async (_, act, reason) => {
  const sale = exampleSale();
  expect(sale.textOf(await act(sale))).toContain(reason);
});

function exchangeOf({ transakcjaNr: wymianaTransakcjaNr }: HeldTicket) {
  return { ...toCracow(), rodzajOperacji: 1, wymianaTransakcjaNr } as const;
}

test('an old ticket with its dog goes back in full for the new one, however late the return comes', async () => {
  const sale = exampleSale();
  const old = await sale.hold();
  const dog = await sale.ask(luggageFor(old, { liczbaPsow: 1 }));
  await sale.ask({ ...confirmation, ...sale.takeMoney(old, dog) });
  const { bilety } = await sale.ask(downloadOf(old));
  vi.setSystemTime('2027-01-13T07:00:00Z');
  const held = await sale.hold(exchangeOf(old));
  const finish = () => sale.ask(returnOf(old, held.transakcjaNr));
  expect(sale.textOf(await finish())).toContain('isn’t paid yet');
  await sale.ask({ ...confirmation, ...sale.takeMoney(held) });

  vi.setSystemTime('2027-01-13T09:00:00Z');
  expect(await finish()).toMatchObject({ bledy: [], kwotaZwrotu: old.cena, procentZwrotu: 100 });
  expect(await sale.ask(returnOf(bilety[1], held.transakcjaNr))).toMatchObject({ kwotaZwrotu: 1520 });
  expect(await sale.ask(downloadOf(old))).toMatchObject({
    bilety: [{ zwrotOpis: `Exchanged for ticket WN ${held.biletNr}` }, { zwrotKwota: 1520 }],
  });
  expect(sale.books.returns.map(({ exchangedFor }) => exchangedFor)).toEqual(
    Array(2).fill(held.transakcjaNr),
  );
  expect(sale.taken.size).toBe(1);
});

test('abroad, a new ticket takes the place of one old purchase, and never of one that was bought after it', async () => {
  const { buy, ask, textOf } = exampleSale();
  const old = await buy(abroad('day', '2-1-1-2'));
  const other = await buy(abroad('day', '2-2-1-2'));
  vi.setSystemTime(Date.now() + minute);
  const { transakcjaNr: number } = await buy(abroad('day', '4-3-1-2'));
  vi.setSystemTime(Date.now() + minute);
  const later = await buy(abroad('day', '2-1-1-2'));

  expect(textOf(await ask(returnOf(later, number)))).toContain('can’t be exchanged');
  expect(textOf(await ask(returnOf(later, later.transakcjaNr)))).toContain('can’t be exchanged');
  expect(await ask(returnOf(other, number))).toMatchObject({ kwotaZwrotu: other.cena });
  expect(textOf(await ask(returnOf(old, number)))).toContain('can’t be exchanged');
});

test.each<[string, (sale: Sale) => Promise<{ bledy: [] }>, string]>([
  ['for nothing', ({ ask }) => ask({ ...toCracow(), rodzajOperacji: 1 }), 'no such ticket'],
  [
    'for one that is returned',
    async ({ buy, ask }) => {
      const old = await buy();
      await ask(returnOf(old));
      return ask(exchangeOf(old));
    },
    'already been returned',
  ],
  [
    'for one that leaves',
    async ({ buy, ask }) => {
      const old = await buy();
      vi.setSystemTime('2027-01-13T07:13:00Z');
      return ask(exchangeOf(old));
    },
    'until 5 minutes before',
  ],
  [
    'for a season ticket',
    async ({ buy, ask }) => ask(exchangeOf(await buy(monthly('2027-01-08 08:00:00')))),
    'can’t be exchanged',
  ],
  [
    'for one abroad',
    async ({ buy, ask }) => ask(exchangeOf(await buy(abroad('day', '2-1-1-2')))),
    'can’t be exchanged',
  ],
  [
    'that was bought for another one',
    async ({ buy, ask }) => {
      const [old, other] = [await buy(), await buy()];
      const { transakcjaNr } = await buy(exchangeOf(old));
      return ask(returnOf(other, transakcjaNr));
    },
    'can’t be exchanged',
  ],
])('nobody exchanges a ticket %s', async (_, act, reason) => {
  const sale = exampleSale();
  expect(sale.textOf(await act(sale))).toContain(reason);
});
