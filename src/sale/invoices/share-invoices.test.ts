import * as v from 'valibot';
import { beforeEach, expect, test, vi } from 'vitest';
import { queryClient } from '#core/queries';
import { logIn } from '#core/session/session';
import { loadRoomTexts, setLanguage } from '#core/texts/translations';
import { noInvoiceData } from '#records/invoice-data';
import type { InvoiceDocument } from '#records/tickets/invoice-document';
import { registeredTicket } from '#records/tickets/read-ticket';
import { gateway } from '#test-gateway';
import { buyTicket } from '#tickets/example-purchase';
import { listedInvoices } from './listed-invoices';
import { requestInvoices } from './request-invoices';
import { shareInvoices, subjectOf } from './share-invoices';

const path = '/gateway/server/private/endpoint/Faktury';

const shared: ShareData[] = [];
let refusal: DOMException | undefined;
const saved: string[] = [];
vi.stubGlobal('navigator', {
  onLine: true,
  canShare: () => true,
  share: async (data: ShareData) => {
    if (refusal) throw refusal;
    shared.push(data);
  },
});
vi.stubGlobal('document', {
  createElement: () => {
    const link = { download: '', click: () => saved.push(link.download) };
    return link;
  },
});

beforeEach(async () => {
  shared.length = 0;
  saved.length = 0;
  refusal = undefined;
  gateway.beginAnew();
  queryClient.clear();
  await setLanguage('en');
  await loadRoomTexts();
  await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
});

function ticket(biletNr: number, differences: object = {}) {
  const sold = { biletRodzaj: 1, ofertaKod: 1, transakcjaNr: biletNr, biletSeria: 'WN', biletNr };
  return v.parse(registeredTicket, { ...sold, ...differences });
}

const invoiced = { fakturaSeria: 'FV', fakturaNr: '1' };
const corrected = { ...invoiced, fakturaKorektaSeria: 'FK', fakturaKorektaNr: '2' };
const dog = { biletRodzaj: 21, ofertaKod: 10 };

test.each([
  ['a ticket with an invoice and its correction', [ticket(1, corrected)], ['FV', 'FK']],
  ['a ticket that is named twice', [ticket(1, invoiced), ticket(1, invoiced)], ['FV']],
  ['a ticket without an invoice, beside another one', [ticket(1), ticket(2, invoiced)], ['FV']],
  ['a dog alone', [ticket(2, { ...dog, ...invoiced })], ['FV']],
  ['a dog, and its owner without an invoice', [ticket(1), ticket(2, { ...dog, ...invoiced })], []],
])('the invoices of %s', (_, tickets, series) => {
  expect(listedInvoices(tickets).map((invoice) => invoice.series)).toEqual(series);
});

const [invoice, correction] = ticket(1, corrected).invoices as [InvoiceDocument, InvoiceDocument];
const other = { ...invoice, ticketNo: 2 };

test.each([
  [[invoice], 'Invoice FV 1 for ticket WN1'],
  [[correction], 'Corrected invoice FK 2 for ticket WN1'],
  [[{ ...invoice, type: 'note' } as const], 'Correcting note FV 1 for ticket WN1'],
  [[invoice, correction, invoice], 'Invoices for ticket WN1'],
  [[invoice, correction, other], 'Invoices for tickets WN1, WN2'],
])('%j is sent as "%s"', (invoices, subject) => {
  expect(subjectOf(invoices)).toBe(subject);
});

async function twoInvoices(): Promise<readonly InvoiceDocument[]> {
  const address = { street: 'Długa', houseNumber: '12', postCode: '00-238', city: 'Warszawa' };
  const anna = {
    ...noInvoiceData,
    ...address,
    kind: 'personal',
    firstName: 'Anna',
    lastName: 'Nowak',
  } as const;
  const { tickets } = await requestInvoices(anna, [await buyTicket(), await buyTicket()]);
  return listedInvoices(tickets);
}

test('invoices are shared together or, when one can’t be had, not at all', async () => {
  const invoices = await twoInvoices();
  await shareInvoices(invoices.slice(0, 1));
  gateway.faults.add({ path, metoda: 'pobierzFakture', status: 500 });
  await expect(shareInvoices(invoices)).rejects.toMatchObject({ name: 'ApiError' });
  expect(shared).toHaveLength(1);
  gateway.faults.clear();
  await shareInvoices(invoices);
  expect(shared[1]?.files?.map(({ name }) => name)).toEqual(['FVK-0000001.pdf', 'FVK-0000002.pdf']);
});

test.each([
  ['AbortError', []],
  ['NotAllowedError', ['FVK-0000001.pdf', 'FVK-0000002.pdf']],
])('when the device answers %s, these are saved: %j', async (name, files) => {
  refusal = new DOMException('', name);
  await shareInvoices(await twoInvoices());
  expect(saved).toEqual(files);
});
