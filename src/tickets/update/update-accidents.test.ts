import * as v from 'valibot';
import { beforeAll, expect, test } from 'vitest';
import { postSale } from '#core/gateway/sale-api';
import { logIn } from '#core/session/session';
import { session } from '#core/session/session-store';
import type { RegisteredTicket } from '#records/tickets/ticket';
import { buyTicket } from '#tickets/example-purchase';
import {
  type Accident,
  accidentAt,
  answerBy,
  answerTo,
  clearDevice,
  closing,
  endAccident,
  lastCall,
  lost,
  reopenApp,
} from '../../test-accidents';
import { gateway } from '../../test-gateway';
import { fetchPurchase } from './fetch-purchase';

const anna = ['anna.nowak@example.com', 'Peron4-Tor7!'] as const;

const purchases: RegisteredTicket[] = [];
async function openApp() {
  await reopenApp();
  return {
    ...(await import('#core/session/session')),
    ...(await import('#store/ticket-store')),
    ...(await import('./update-tickets')),
  };
}

/** The ticket number that the service gives a purchase only later. */
let laterNumber = 0;

answerBy(async (request) => {
  const response = await gateway.fetch(request);
  if (laterNumber === 0) return response;
  const numbered = `"biletSeria":"WN","biletNr":${laterNumber}`;
  return new Response((await response.text()).replaceAll(numbered, '"biletSeria":"","biletNr":0'), response);
});

let changes = 0;

/** On the other phone, a ticket gets another name, and one is returned. */
async function changePurchases(): Promise<void> {
  changes += 1;
  const [renamed, returned] = [purchases[changes % 15], purchases[15 + (changes % 15)]];
  const name = {
    transakcjaNr: renamed?.transactionNo ?? 0,
    podroznyNazwa: `Anna ${changes}`,
    znizkaKod: null,
  };
  await postSale({ metoda: 'zmienDanePodroznego', ...name }, v.object({}));
  const ticket = { transakcjaNr: returned?.transactionNo ?? 0, biletSeria: null, biletNr: null };
  // In later rounds it was returned before.
  await postSale({ metoda: 'zwrocBilet', ...ticket, wymianaTransakcjaNr: null }, v.object({})).catch(
    () => {},
  );
}

const ticketAnswer = v.object({
  biletNr: v.number(),
  podroznyNazwa: v.string(),
  zwrotData: v.string(),
  kod2D: v.string(),
});

/** What the service holds, read in another way than by the app. */
function heldPurchases() {
  return Promise.all(
    purchases.map(async ({ transactionNo: transakcjaNr }) => {
      const question = { metoda: 'pobierzBilet', transakcjaNr, biletSeria: null, biletNr: null } as const;
      const { bilety } = await postSale(question, v.object({ bilety: v.tuple([ticketAnswer]) }));
      const [{ biletNr, podroznyNazwa, zwrotData, kod2D }] = bilety;
      return [transakcjaNr, biletNr, podroznyNazwa, zwrotData !== '', kod2D];
    }),
  );
}

beforeAll(async () => {
  gateway.beginAnew();
  await logIn(...anna);
  while (purchases.length < 30) purchases.push(await buyTicket());
}, 60_000);

/** Each accident meets every fifth call, together they meet all, and each also one that asks for a list. */
let firstCall = 0;

test.each<[string, Accident]>([
  ['is cut before it arrives', lost],
  ['gets no answer', (request, close) => answerTo(request).then(() => lost(request, close))],
  [
    'is answered late',
    async (request) => {
      const answer = await answerTo(request);
      await changePurchases();
      return answer;
    },
  ],
  [
    'is answered with nonsense',
    async () => Response.json({ paginacja: { wszystkichStron: 1 }, identyfikatory: 'x', bilety: [{}] }),
  ],
  ['is the last before the network goes away', lastCall],
  ['is the last before the app is closed', closing],
])(
  'the wallet holds what the service holds, though a call of the update before %s',
  async (_, happen) => {
    const { userId } = session();
    const [named] = purchases as [RegisteredTicket, ...unknown[]];
    firstCall = (firstCall % 5) + 1;
    for (let call = firstCall, isOver = false; !isOver; call += 5) {
      await clearDevice();
      laterNumber = named.ticketNo;
      const tickets = await fetchPurchase({ ...named, ticketSeries: '', ticketNo: 0 });
      const app = await openApp();
      await app.describeTicketGroup({ userId, tickets }, 'Do babci');

      const closed = accidentAt(call, happen);
      await Promise.race([app.updateTickets({ kind: 'journeys' }, { isForced: true }), closed]);
      isOver = !endAccident();
      laterNumber = 0;
      await changePurchases();

      const appAgain = await openApp();
      await appAgain.updateTickets({ kind: 'journeys' }, { isForced: false });
      const purchases = await appAgain.findTicketGroups({});
      const stored = purchases.map(({ tickets: [ticket] }) => [
        ticket?.transactionNo,
        ticket?.ticketNo,
        ticket?.travelerName,
        ticket?.returnedDate !== undefined,
        ticket?.qrCode64,
      ]);
      const byNumber = (one: unknown[], other: unknown[]) => Number(one[0]) - Number(other[0]);
      expect(stored.toSorted(byNumber), `call ${call}`).toEqual((await heldPurchases()).toSorted(byNumber));
      const names = purchases.flatMap(({ description, tickets: [ticket] }) =>
        description ? [description, ticket?.ticketNo] : [],
      );
      expect(names, `call ${call}`).toEqual(['Do babci', named.ticketNo]);
    }
  },
  60_000,
);
