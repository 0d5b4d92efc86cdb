/*
 * Follows tickets from being held to being paid, cancelled, lapsed or returned, and checks what
 * happens to their money and places. Requests go through the example sale as an app would send
 * them, while payments are begun and taken directly in the books. Time is moved by hand, and a
 * call such as asking for the status afterwards lets the books act on what has run out. Money is
 * checked through the movements of each payment, which have to show every amount only once.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { booksCalls } from './books-calls.ts';
import {
  confirmation,
  exampleSale,
  type HeldTicket,
  type PaidWith,
  returnOf,
  toCracow,
} from './example-sale.ts';

type Sale = ReturnType<typeof exampleSale>;

beforeEach(() => {
  vi.setSystemTime('2027-01-06T12:00:00Z');
});

afterEach(() => {
  vi.useRealTimers();
});

/**
 * Moves the clock on from where it stands, so several calls add up. No timer fires by this; it
 * changes only what the next call sees.
 */
function pass(minutes: number): void {
  vi.setSystemTime(Date.now() + minutes * 60_000);
}

/**
 * The codes in which the sale answers for a transaction. A number that it has no transaction for
 * gives 0, as the first test shows.
 */
const [reserved, paid, cancelled] = [1, 2, 3];

async function statusOf({ ask }: Sale, ...numbers: number[]): Promise<number[]> {
  const { statusy } = await ask({ metoda: 'pobierzStatusTransakcji', transakcjeNr: numbers, zrodlo: 1 });
  return statusy.map(({ statusKod }: { statusKod: number }) => statusKod);
}

function cancel({ transakcjaNr }: HeldTicket) {
  return { metoda: 'anulujBilet', transakcjaNr };
}

function download({ transakcjaNr }: HeldTicket) {
  return { metoda: 'pobierzBilet', transakcjaNr, biletSeria: null, biletNr: null };
}

function giveBack(payment: PaidWith) {
  return { metoda: 'zwrocPlatnosc', ...payment, powod: 0 };
}

/** What moved for the payments, and why. */
function movementsIn({ books }: Sale) {
  return [...books.payments.values()].flatMap(({ movements }) =>
    movements.map(({ amount, by }) => [by, amount]),
  );
}

test('a held ticket is paid with all that comes along, and can be downloaded', async () => {
  const sale = exampleSale();
  const held = await sale.hold({ ...toCracow(), liczbaRowerow: 1 });
  const luggage = await sale.ask({
    metoda: 'wygenerujBiletDodatkowy',
    liczbaPsow: 2,
    liczbaPsowPrzewodnikow: 1,
    liczbaBagazy: 3,
    transakcjaNr: held.transakcjaNr,
  });
  const fee = await sale.ask({
    metoda: 'wygenerujOplateDodatkowa',
    transakcjaNr: held.transakcjaNr,
    kod: 1,
    kwota: 500,
  });
  // One dog costs 1520, so two cost 3040, and the guide dog adds nothing. The tax is rounded for
  // each dog: 1520 × 8 / 108 is 112.59, so 113, and twice that is 226. Taken from the sum it would
  // be 225.
  expect(luggage).toMatchObject({ piesCena: 3040, piesPtuKwota: 226, piesPtuProcent: 8, bagazCena: 1000 });
  expect(await sale.ask(download(held))).toMatchObject({ bledy: [{ drukuj: true }] });

  // The fee is left out of this payment on purpose: further down it has to be still reserved while
  // the rest is paid.
  const payment = sale.takeMoney(held, luggage);
  expect(await sale.ask({ ...confirmation, ...payment })).toEqual({ bledy: [] });
  expect(await statusOf(sale, ...payment.transakcjeNr)).toEqual([paid, paid, paid, paid]);
  expect(await statusOf(sale, fee.transakcjeNr[0].transakcjaNr, 5)).toEqual([reserved, 0]);

  const { bilety } = await sale.ask(download(held));
  // The 1000 for the bags is added to the ticket itself. Dogs get tickets of their own that point
  // back to it, which is why its number of dogs is 0.
  const whole = held.cena + 1000;
  expect(bilety).toMatchObject([
    {
      biletNr: held.biletNr,
      cena: whole,
      liczbaPsow: 0,
      liczbaBagazy: 3,
      liczbaRowerow: 1,
      podroznyNazwa: 'Anna Nowak',
    },
    { biletRodzaj: 21, biletPodstawowyNr: held.biletNr, cena: 1520 },
    { biletRodzaj: 21, biletPodstawowyNr: held.biletNr, cena: 1520 },
    { biletRodzaj: 22, biletPodstawowyNr: held.biletNr, cena: 0 },
  ]);
  const prices = bilety[0].transakcjeNr.map(({ cena }: { cena: number }) => cena);
  // The transactions listed with a ticket have to add up to the price it shows, the bags included.
  expect(prices.reduce((sum: number, price: number) => sum + price, 0)).toBe(whole);
  expect(new Set(bilety.map(({ transakcjaNr }: HeldTicket) => transakcjaNr)).size).toBe(4);
});

// Each row brings the sale into a state and returns the answer of its last call, which has to hold
// the reason.
test.each<[string, (sale: Sale) => Promise<{ bledy: [] }>, string]>([
  [
    'a paid ticket is not paid again',
    async ({ buy, ask }) => {
      const { transakcjaNr } = await buy();
      // There is no payment 1. The answer is still that the ticket is paid, so its state is
      // checked before the money; the same number for a held ticket is refused for the missing
      // payment.
      return ask({ ...confirmation, transakcjeNr: [transakcjaNr], platnoscNr: 1 });
    },
    'already paid',
  ],
  ['a paid ticket is not cancelled', async ({ buy, ask }) => ask(cancel(await buy())), 'already paid'],
  [
    'a cancelled ticket is not paid',
    async ({ hold, takeMoney, ask }) => {
      const held = await hold();
      // The money is taken before the ticket is cancelled, so the refusal can only come from the
      // ticket and not from a missing payment.
      const payment = takeMoney(held);
      await ask(cancel(held));
      return ask({ ...confirmation, ...payment });
    },
    'has been cancelled',
  ],
  [
    'a ticket that lapsed is not paid',
    async ({ hold, takeMoney, ask }) => {
      const payment = takeMoney(await hold());
      // One minute more than the 20 that a ticket has once its payment has begun.
      pass(21);
      return ask({ ...confirmation, ...payment });
    },
    'time to pay is over',
  ],
  [
    'a ticket is not paid without money',
    async ({ hold, ask }) => {
      const { transakcjaNr } = await hold();
      return ask({ ...confirmation, transakcjeNr: [transakcjaNr], platnoscNr: 1 });
    },
    'nie ma takiej wpłaty',
  ],
  [
    'money that went back pays nothing',
    async ({ hold, takeMoney, ask }) => {
      const payment = takeMoney(await hold());
      await ask(giveBack(payment));
      return ask({ ...confirmation, ...payment });
    },
    'nie ma takiej wpłaty',
  ],
  [
    'the money of valid tickets stays',
    async ({ hold, takeMoney, ask }) => {
      const payment = takeMoney(await hold());
      await ask({ ...confirmation, ...payment });
      return ask(giveBack(payment));
    },
    'wydano ważne bilety',
  ],
  [
    'somebody else’s ticket is not cancelled',
    async ({ hold, askAsOther }) => askAsOther(cancel(await hold())),
    'no such',
  ],
])('%s', async (_, act, reason) => {
  const sale = exampleSale();
  expect(sale.textOf(await act(sale))).toContain(reason);
});

// A held ticket has 15 minutes. A payment begun after 10 minutes gives it until minute 20, and if
// that payment is refused, the 15 minutes count again. The limit itself is already too late: 14 is
// reserved, 15 is cancelled.
test.each([
  ['nobody pays', 14, 'nothing', reserved],
  ['nobody pays', 15, 'nothing', cancelled],
  ['a payment has begun', 19, 'begun', reserved],
  ['a payment has begun', 20, 'begun', cancelled],
  ['a payment was refused', 14, 'refused', reserved],
  ['a payment was refused', 15, 'refused', cancelled],
] as const)(
  'where %s, after %i minutes the places are as they should be',
  async (_, minutes, payment, status) => {
    const sale = exampleSale();
    const held = await sale.hold();
    pass(10);
    if (payment !== 'nothing') {
      const begun = sale.begin(held);
      if (payment === 'refused') sale.books.endPayment(begun.number);
    }
    // The first 10 minutes have passed already, so only the rest is added: 14 in the table means 4
    // more here.
    pass(minutes - 10);
    expect(await statusOf(sale, held.transakcjaNr)).toEqual([status]);
    // A lapsed ticket has to give its place free, and a reserved one has to keep it.
    expect(sale.taken.size).toBe(status === reserved ? 1 : 0);
  },
);

test('giving a payment back once more moves no money, and the places are still there for another one', async () => {
  const sale = exampleSale();
  const held = await sale.hold();
  const payment = sale.takeMoney(held);
  expect(await sale.ask(giveBack(payment))).toEqual({ bledy: [] });
  // An app may send this again when it got no answer. It has to hear that all is well, while the
  // movements below show that the money went back only once.
  expect(await sale.ask(giveBack(payment))).toEqual({ bledy: [] });
  expect(sale.books.takeMoney(payment.platnoscNr)).toBe(false);
  expect(movementsIn(sale)).toEqual([
    ['traveller', held.cena],
    ['app', -held.cena],
  ]);

  // Giving the money back didn't cancel the ticket, so a new payment for the same one is accepted.
  expect(await sale.ask({ ...confirmation, ...sale.takeMoney(held) })).toEqual({ bledy: [] });
});

test('money that no app asks for goes back by itself, once the app has had its time', async () => {
  const sale = exampleSale();
  const held = await sale.hold();
  sale.takeMoney(held);
  pass(34);
  // The answer isn't needed. The call makes the books look at the clock; after 34 minutes the
  // money must still be there, and after 35 it goes back.
  await statusOf(sale, held.transakcjaNr);
  expect(movementsIn(sale)).toEqual([['traveller', held.cena]]);
  pass(1);
  await statusOf(sale, held.transakcjaNr);
  expect(movementsIn(sale)).toEqual([
    ['traveller', held.cena],
    ['lapse', -held.cena],
  ]);
});

test('the payment operator takes the price of whole tickets, and nothing for those that are gone', async () => {
  const sale = exampleSale();
  const { transakcjaNr: transaction, cena: amount } = await sale.hold();
  const begin = (...items: { transaction: number; amount: number }[]) =>
    sale.books.beginPayment(sale.owner, items);
  expect(begin({ transaction, amount: amount - 1 })).toBe('otherAmount');
  // The amount is right but the owner is another one, and the answer is the same as for a ticket
  // that doesn't exist.
  expect(sale.books.beginPayment(0, [{ transaction, amount }])).toBe('unknownTicket');
  const luggage = { liczbaPsow: 1, liczbaPsowPrzewodnikow: 0, liczbaBagazy: 0, transakcjaNr: transaction };
  await sale.ask({ metoda: 'wygenerujBiletDodatkowy', ...luggage });
  // The dog now belongs to the ticket, so the price that was complete a moment ago no longer
  // covers everything that is to be paid together.
  expect(begin({ transaction, amount })).toBe('incomplete');
  pass(15);
  await statusOf(sale, transaction);
  expect(begin({ transaction, amount })).toBe('lapsed');
});

test('a journey that costs nothing is confirmed without money', async () => {
  const { hold, ask } = exampleSale();
  const toddler = { kodZakupowyZnizki: 1780, spolkaKolejowaKod: 0 };
  const { cena, transakcjaNr } = await hold({ ...toCracow(), podrozni: [toddler] });
  // No payment was begun, so its number is 0. That is accepted only because the price is 0; for a
  // ticket that costs something, a payment that doesn't exist is refused.
  const free = { platnoscSposobKod: 0, platnoscNr: 0, transakcjeNr: [transakcjaNr] };
  expect([cena, await ask({ ...confirmation, ...free })]).toEqual([0, { bledy: [] }]);
});

test('nobody gets somebody else’s ticket', async () => {
  const { buy, askAsOther } = exampleSale();
  // The list is empty and there is no error, unlike cancelling somebody else's ticket, which is
  // refused with a reason.
  expect(await askAsOther(download(await buy()))).toEqual({ bledy: [], bilety: [] });
});

test('the books can be read by people and by tests', async () => {
  const sale = exampleSale();
  const { transakcjaNr, cena: paid } = await sale.buy();
  const opened = booksCalls(sale.books, []);
  // A function, so that the page is read anew after the return and doesn't show the old state.
  const page = async () => (await opened.request('/')).text();
  expect(await page()).toContain(`${transakcjaNr}: paid`);
  await sale.ask(returnOf({ transakcjaNr }));
  expect(await page()).toMatch(/\d\szł deducted/);
  // Lists are compared with their length, so there has to be one payment with exactly two
  // movements: what the traveller paid and what the return gave back. Without an exchange,
  // exchangedFor is null rather than left out.
  expect(await (await opened.request('/json')).json()).toMatchObject({
    transactions: [{ number: transakcjaNr, state: 'refunded' }],
    payments: [{ transactions: [transakcjaNr], movements: [{ by: 'traveller' }, { by: 'return' }] }],
    returns: [{ ticket: transakcjaNr, paid, exchangedFor: null }],
  });
});
