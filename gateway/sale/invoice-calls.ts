import * as v from 'valibot';
import { travellerMessage } from '../sale-message.ts';
import { type SaleCalls, saleCall } from './sale-calls.ts';

const filled = v.pipe(v.string(), v.nonEmpty());
const empty = v.literal('');

const ticketNumber = v.pipe(v.number(), v.integer(), v.minValue(1));

const ticket = v.union([
  v.pipe(
    v.object({ biletSeria: filled, biletNr: ticketNumber }),
    v.transform(({ biletSeria, biletNr }) => `${biletSeria} ${biletNr}`),
  ),
  v.pipe(
    v.object({ seria: filled, nr: ticketNumber }),
    v.transform(({ seria, nr }) => `${seria} ${nr}`),
  ),
]);

const invoiceQuestion = v.object({
  nabywcaNazwa: filled,
  nabywcaUlica: filled,
  nabywcaKodPocztowy: filled,
  nabywcaMiasto: filled,
  nabywcaNrBudynku: filled,
  nabywcaNrLokalu: v.string(),
  nabywcaKraj: filled,
  nabywcaRodzajIdentyfikatora: v.picklist([0, 1, 2]),
  nabywcaIdentyfikator: v.string(),
  adresatNazwa: empty,
  adresatUlica: empty,
  adresatKodPocztowy: empty,
  adresatMiasto: empty,
  adresatNrBudynku: empty,
  adresatNrLokalu: empty,
  adresatKraj: empty,
  elementy: v.pipe(v.array(ticket), v.minLength(1)),
});

const secondInvoice = travellerMessage(21, {
  PL: 'Do tego biletu jest już faktura.',
  EN: 'There is already an invoice for this ticket.',
  DE: 'Für dieses Ticket gibt es schon eine Rechnung.',
  UA: 'На цей квиток уже є фактура.',
  RU: 'На этот билет уже есть фактура.',
});

/** Issues invoices, one for each ticket, and remembers for which. */
export function invoiceCalls(): SaleCalls {
  const invoiced = new Set<string>();
  let issued = 0;

  return new Map([
    [
      'wystawFakture',
      saleCall(invoiceQuestion, ({ elementy: tickets }) => {
        if (tickets.some((ticket) => invoiced.has(ticket))) return { bledy: [secondInvoice] };
        for (const ticket of tickets) invoiced.add(ticket);
        issued += 1;
        return { bledy: [], seria: 'FVK', nr: String(issued).padStart(7, '0') };
      }),
    ],
  ]);
}
