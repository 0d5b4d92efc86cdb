import * as v from 'valibot';
import { beforeEach, expect, test } from 'vitest';
import { logIn } from '#core/session/session';
import { session } from '#core/session/session-store';
import { registeredTicket } from '#records/tickets/read-ticket';
import { purchaseNumbers } from '#records/tickets/ticket-group';
import { fetchTables } from '#store/fetch-tables';
import { stations } from '#store/tables/station-table';
import { findTicketGroup } from '#store/ticket-store';
import { gateway, holdNextAnswer } from '#test-gateway';
import { downloadSeasonTickets } from '#tickets/example-purchase';
import { isAddedCard } from '#tickets/ticket-rules';
import { renewPurchase } from '#tickets/update/renew-purchase';
import { removalRequest, removeAddedTicket } from './remove-added-ticket';

beforeEach(async () => {
  gateway.beginAnew({ hasTickets: true });
  await fetchTables([stations]);
  await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
});

const call = { path: '/gateway/*Dokumenty', metoda: 'zmienDokumentPrzewozowy' };

test.each([
  ['once the service has agreed', [], true],
  ['not when the service refuses', [{ ...call, body: { bledy: [{ kod: 9, typ: 0, opisy: [] }] } }], false],
  ['not when the service is down', [{ ...call, status: 500 }], false],
  ['also when its answer is lost', [{ ...call, dropAnswer: true }], true],
])('the tickets of a ticket office are removed %s', async (_, faults, isRemoved) => {
  const added = (await downloadSeasonTickets()).filter(({ tickets }) => tickets.some(isAddedCard));
  // The operator's card, and a season ticket.
  expect(added).toHaveLength(2);
  for (const purchase of added) {
    const [ticket] = purchase.tickets;
    for (const fault of faults) gateway.faults.add(fault);
    const removal = ticket && removeAddedTicket(ticket, purchase);
    await (isRemoved ? removal : expect(removal).rejects.toMatchObject({ name: 'ApiError' }));
    const stored = await findTicketGroup(session().userId, purchaseNumbers(purchase));
    expect(stored === undefined).toBe(isRemoved);
  }
});

test('an update that has asked for it before doesn’t bring a removed ticket back', async () => {
  const [purchase] = (await downloadSeasonTickets()).filter(({ tickets }) => tickets.some(isAddedCard));
  const [ticket] = purchase?.tickets ?? [];
  if (!purchase || !ticket) throw new Error('There is no added ticket');
  const numbers = purchaseNumbers(purchase);
  const deliver = holdNextAnswer();
  const update = renewPurchase(numbers);
  await removeAddedTicket(ticket, purchase);
  deliver();
  await update;
  expect(await findTicketGroup(session().userId, numbers)).toBeUndefined();
});

const section = { stacjaOdKod: 40, stacjaDoKod: 201, klasa: 1, kilometry: 120 };
const ticket = {
  ofertaKod: 59,
  biletSeria: 'KK',
  biletNr: 1234567,
  sprzedazData: '2026-01-31 12:00:00',
  waznoscBiletuOd: '2026-02-10 00:00:00',
  odcinki: [section, { ...section, stacjaOdKod: 201, stacjaDoKod: 242, kilometry: 95 }],
  podrozni: [{ znizkaKod: 37 }],
};

test.each([
  [{}, { typDokumentu: 1, numerOferty: 59, klasa: 1, liczbaN: 1, liczbaU: 1, kodZnizki: 37 }],
  [{}, { stacjaOdjazdu: 40, stacjaPrzyjazdu: 242, odleglosc: 215 }],
  [{}, { dataSprzedazy: '2026-01-31 12:00:00', obowiazujeOd: '2026-02-10', obowiazujeDo: null }],
  [
    { podrozni: [{ kodZakupowyZnizki: 1010 }, { znizkaKod: 1 }, { znizkaKod: 37 }] },
    { liczbaN: 2, liczbaU: 1 },
  ],
  [
    { ofertaKod: 9999, odcinki: [] },
    { typDokumentu: 5, numerOferty: 0, klasa: 2, stacjaOdjazdu: 0 },
  ],
])('a document with %j is named by %j', (differences, expected) => {
  expect(removalRequest(v.parse(registeredTicket, { ...ticket, ...differences }))).toMatchObject(expected);
});
