import * as v from 'valibot';
import type { Account } from '../accounts/account.ts';
import { travellerMessage } from '../sale-message.ts';
import { type Books, type InvoiceBuyer, whyNotValid } from './books.ts';
import { refusedSale } from './refusals.ts';
import { type SaleCalls, saleCall } from './sale-calls.ts';

const filled = v.pipe(v.string(), v.nonEmpty());
const empty = v.literal('');

const ticketNumber = v.pipe(v.number(), v.integer(), v.minValue(1));

const ticket = v.union([
  v.pipe(
    v.object({ biletSeria: filled, biletNr: ticketNumber }),
    v.transform(({ biletSeria: series, biletNr: number }) => ({ series, number })),
  ),
  v.pipe(
    v.object({ seria: filled, nr: ticketNumber }),
    v.transform(({ seria: series, nr: number }) => ({ series, number })),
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

/** Issues invoices for what the traveller has paid, one for each ticket. */
export function invoiceCalls(books: Books): SaleCalls<Account> {
  return new Map([
    [
      'wystawFakture',
      saleCall(invoiceQuestion, ({ elementy, ...question }, _, { id: owner }: Account) => {
        const sold = elementy.flatMap(({ series, number }) => books.findTicket(series, number) ?? []);
        if (sold.length < elementy.length || sold.some((one) => one.owner !== owner)) {
          return refusedSale('unknownTicket');
        }
        const [refusal] = sold.flatMap(({ state }) => whyNotValid(state) ?? []);
        if (refusal) return refusedSale(refusal);
        const tickets = sold.map((one) => one.ticket);
        if (tickets.some((one) => books.invoiceOf(one))) return { bledy: [secondInvoice] };
        const { series, number } = books.invoice(owner, buyerOf(question), tickets);
        return { bledy: [], seria: series, nr: number };
      }),
    ],
  ]);
}

function buyerOf(question: Omit<v.InferOutput<typeof invoiceQuestion>, 'elementy'>): InvoiceBuyer {
  return {
    name: question.nabywcaNazwa,
    street: question.nabywcaUlica,
    houseNumber: question.nabywcaNrBudynku,
    apartmentNumber: question.nabywcaNrLokalu,
    postCode: question.nabywcaKodPocztowy,
    city: question.nabywcaMiasto,
    country: question.nabywcaKraj,
    taxNumber: question.nabywcaIdentyfikator,
  };
}
