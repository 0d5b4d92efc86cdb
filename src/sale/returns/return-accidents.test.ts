import * as v from 'valibot';
import { expect, test, vi } from 'vitest';
import { postSale } from '#core/gateway/sale-api';
import { logIn } from '#core/session/session';
import { session } from '#core/session/session-store';
import { isSameDay } from '#core/time/calendar-day';
import { addDays, now } from '#core/time/warsaw-time';
import type { PurchaseNumbers, TicketGroup } from '#records/tickets/ticket-group';
import {
  type Accident,
  accidentAt,
  answerTo,
  clearDevice,
  closing,
  endAccident,
  lastCall,
  lost,
  reopenApp,
} from '#test-accidents';
import { gateway } from '#test-gateway';
import { listedPurchases } from '#tickets/update/listed-purchases';

async function openApp() {
  await reopenApp();
  return {
    ...(await import('#store/ticket-store')),
    ...(await import('#tickets/update/outdated')),
    ...(await import('#tickets/update/renew-purchase')),
    ...(await import('./return-tickets')),
  };
}

type App = Awaited<ReturnType<typeof openApp>>;

/** A journey on two tickets, with a dog. */
async function findJourney(): Promise<PurchaseNumbers> {
  for await (const purchase of listedPurchases({ kind: 'journeys' }, { pages: 15 })) {
    if (purchase.validFrom && isSameDay(purchase.validFrom, addDays(now(), 12))) return purchase;
  }
  throw new Error('No journey in twelve days');
}

const ticketAnswer = v.object({ biletNr: v.number(), zwrotData: v.string(), zwrotKwota: v.number() });

/** What the service has given back for each ticket; nothing for one that is valid. */
async function inBooks({ transactionNo }: PurchaseNumbers) {
  const question = {
    metoda: 'pobierzBilet',
    transakcjaNr: transactionNo,
    biletSeria: null,
    biletNr: null,
  } as const;
  const { bilety } = await postSale(question, v.object({ bilety: v.array(ticketAnswer) }));
  return bilety.map(({ biletNr, zwrotData, zwrotKwota }) => [biletNr, zwrotData ? zwrotKwota : undefined]);
}

function inDatabase({ tickets }: Pick<TicketGroup, 'tickets'>) {
  return tickets.map(({ ticketNo, returnedDate, refund }) => [ticketNo, returnedDate && refund.gross]);
}

test.each<[string, Accident]>([
  ['is refused', async () => Response.json({ bledy: [{ kod: 9, typ: 0, opisy: [] }] })],
  ['is cut before it arrives', lost],
  ['gets no answer', (request, close) => answerTo(request).then(() => lost(request, close))],
  [
    'is the last before the network goes away',
    (request, close) => answerTo(request).then(() => lastCall(request, close)),
  ],
  ['is the last before the app is closed', closing],
  [
    'is carried out while the app is closed',
    (request, close) => answerTo(request).then(() => closing(request, close)),
  ],
])(
  'screen, database and books say the same of each returned ticket, though a call %s',
  async (_, happen) => {
    for (let call = 1, isOver = false; !isOver; call += 1) {
      gateway.beginAnew({ hasTickets: true });
      await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
      const { userId } = session();
      const numbers = await findJourney();
      await clearDevice();
      const storedIn = async (app: App) => {
        const stored = await app.findTicketGroup(userId, numbers);
        if (!stored) throw new Error('The purchase is gone');
        return stored;
      };

      let app = await openApp();
      await app.renewPurchase(numbers);
      const purchase = await storedIn(app);
      expect(purchase.tickets.map(({ variant }) => variant).toSorted()).toEqual([
        'dog',
        'domestic',
        'domestic',
      ]);

      const closed = accidentAt(call, happen);
      const tried = await Promise.race([app.returnTickets(purchase, purchase.tickets), closed]);

      // Nothing that is returned passes for valid without a word.
      if (!tried) app = await openApp();
      const before = await storedIn(app);
      isOver = !endAccident();
      const truth = await inBooks(numbers);
      if (!before.outdated) expect(inDatabase(before), `call ${call}`).toEqual(truth);

      app.followOutdated();
      await vi.waitFor(async () => expect((await storedIn(app)).outdated).toBeUndefined(), 5_000);
      const after = await storedIn(app);
      expect(inDatabase(after), `call ${call}`).toEqual(truth);
      const onScreen = tried?.map((one) => {
        const end = app.endOfReturn(one, after);
        return [one.ticket.ticketNo, end.kind === 'returned' ? end.amount : undefined];
      });
      if (onScreen) expect(onScreen, `call ${call}`).toEqual(truth);

      // What is left goes back at the next try, and nothing twice.
      await app.returnTickets(after, after.tickets);
      expect(inDatabase(await storedIn(app)), `call ${call}`).toEqual(await inBooks(numbers));
      expect(
        (await inBooks(numbers)).every(([, refund]) => refund),
        `call ${call}`,
      ).toBe(true);
    }
  },
  120_000,
);
