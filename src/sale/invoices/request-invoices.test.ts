import * as v from 'valibot';
import { beforeEach, expect, test } from 'vitest';
import { logIn } from '#core/session/session';
import { setLanguage } from '#core/texts/translations';
import { formatApiDate, now } from '#core/time/warsaw-time';
import { type InvoiceData, noInvoiceData } from '#records/invoice-data';
import { registeredTicket } from '#records/tickets/read-ticket';
import type { Ticket } from '#records/tickets/ticket';
import { purchasedTickets } from '#records/tickets/ticket-group';
import { requestsTo } from '#test-device';
import { gateway } from '#test-gateway';
import { buyTicket } from '#tickets/example-purchase';
import { requestInvoices, ticketsToInvoice } from './request-invoices';

const path = '/gateway/server/private/endpoint/Faktury';

const address = { street: 'Długa', houseNumber: '12', postCode: '00-238', city: 'Warszawa' };
const person: InvoiceData = {
  ...noInvoiceData,
  ...address,
  kind: 'personal',
  firstName: 'Anna',
  lastName: 'Nowak',
};
const company: InvoiceData = {
  ...noInvoiceData,
  ...address,
  kind: 'company',
  company: 'Wisła',
  vatNumber: '526-025-09-72',
};
const foreign: InvoiceData = { ...company, kind: 'foreign', vatNumber: '129273398', countryCode: 'de' };

const sold = (biletNr: number, differences = {}) => ({
  biletRodzaj: 1,
  transakcjaNr: 5,
  biletSeria: 'WN',
  biletNr,
  cena: 12_700,
  sprzedazData: formatApiDate(now()),
  ...differences,
});
const ticket = (biletNr: number, differences = {}) => v.parse(registeredTicket, sold(biletNr, differences));
const numbersOf = (tickets: readonly Ticket[]) => tickets.map(({ ticketNo }) => ticketNo);

beforeEach(async () => {
  gateway.beginAnew();
  await setLanguage('en');
  await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
});

test('an invoice is asked for each ticket that can have one, once', () => {
  const invoiced = ticket(3, { fakturaSeria: 'FV', fakturaNr: '1' });
  const withDog = v.parse(purchasedTickets, [sold(4, { liczbaPsow: 1, cenaPsy: 900 })]);
  expect(withDog).toHaveLength(2);
  expect(numbersOf(ticketsToInvoice([ticket(2), ticket(2), invoiced, ...withDog]))).toEqual([2, 4]);
});

test.each([
  [person, { nabywcaNazwa: 'Anna Nowak', nabywcaRodzajIdentyfikatora: 0, nabywcaIdentyfikator: '' }],
  [company, { nabywcaNazwa: 'Wisła', nabywcaRodzajIdentyfikatora: 1, nabywcaIdentyfikator: '526-025-09-72' }],
  [foreign, { nabywcaKraj: 'Germany', nabywcaRodzajIdentyfikatora: 2, nabywcaIdentyfikator: 'DE129273398' }],
])('the ticket gets the invoice for %j', async (buyer, sent) => {
  const ticket = await buyTicket();
  const { ticketSeries, ticketNo } = ticket;
  const { tickets, refused } = await requestInvoices(buyer, [ticket]);
  expect(refused).toEqual([]);
  const total = ticket.price.gross;
  expect(tickets[0]?.invoices).toMatchObject([{ type: 'normal', series: 'FVK', ticketNo, total }]);
  expect(ticketsToInvoice(tickets)).toEqual([]);
  const [request] = requestsTo('/Faktury');
  const elementy = [{ biletSeria: ticketSeries, biletNr: ticketNo, seria: ticketSeries, nr: ticketNo }];
  expect(await request?.json()).toMatchObject({ ...sent, elementy });
});

test('an invoice is for the bicycle, too', async () => {
  const body = { seria: 'FVK', nr: '1', bledy: [] };
  gateway.faults.add({ path, body });
  const withBicycle = [
    sold(7, { cena: 13_610, cenaBilet: 12_700, liczbaRowerow: 1, cenaRowery: 910 }),
    sold(8),
  ];
  const { tickets } = await requestInvoices(person, v.parse(purchasedTickets, withBicycle));
  expect(tickets.flatMap(({ invoices }) => invoices.map(({ total }) => total))).toEqual([13_610, 12_700]);
});

test('a refused ticket is named, and keeps no other from its invoice', async () => {
  const [invoiced, other] = [await buyTicket(), await buyTicket()];
  await requestInvoices(person, [invoiced]);
  const { tickets, refused } = await requestInvoices(person, [invoiced, other]);
  expect(refused).toMatchObject([{ ticket: { ticketNo: invoiced.ticketNo }, reason: { kind: 'service' } }]);
  expect(ticketsToInvoice(tickets)).toEqual([invoiced]);
});

test('an invoice whose answer is lost on the way is found on its ticket', async () => {
  const ticket = await buyTicket();
  gateway.faults.add({ path, dropAnswer: true, times: 1 });
  const { tickets, refused } = await requestInvoices(person, [ticket]);
  expect(refused).toEqual([]);
  expect(tickets[0]?.invoices).toMatchObject([{ series: 'FVK', total: ticket.price.gross }]);
});

test.each([{ dropAnswer: true }, { body: {} }, { text: '<html>' }, { status: 500 }])(
  'with the answer %j no ticket has an invoice',
  async (fault) => {
    gateway.faults.add({ path, ...fault });
    const { tickets, refused } = await requestInvoices(person, [ticket(7), ticket(8)]);
    expect(numbersOf(refused.map((entry) => entry.ticket))).toEqual([7, 8]);
    expect(numbersOf(ticketsToInvoice(tickets))).toEqual([7, 8]);
  },
);
