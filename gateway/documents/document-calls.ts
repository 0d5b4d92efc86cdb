import * as v from 'valibot';
import type { Account } from '../accounts/account.ts';
import { type Books, type Invoice, whyNotValid } from '../sale/books.ts';
import { refusedSale } from '../sale/refusals.ts';
import { type SaleCalls, saleCall } from '../sale/sale-calls.ts';
import { hasCode } from '../sale/ticket.ts';
import { saleMessage } from '../sale-message.ts';
import { correctionPdf, invoicePdf, notePdf, seriesOf } from './invoice-pdf.ts';
import { ticketPdf } from './ticket-pdf.ts';

const filled = v.pipe(v.string(), v.nonEmpty());

const ticketQuestion = v.object({
  biletSeria: filled,
  biletNr: v.pipe(v.number(), v.integer(), v.minValue(1)),
  biletJezyk: v.picklist(['pl', 'en', 'de', 'uk']),
});

/** Prints the tickets that travellers have paid. */
export function ticketDocuments(books: Books): SaleCalls<Account> {
  return new Map([
    [
      'pobierzBiletPDF',
      saleCall(ticketQuestion, ({ biletSeria, biletNr, biletJezyk }, _, { id }: Account) => {
        const sold = books.findTicket(biletSeria, biletNr);
        if (sold?.owner !== id) return refusedSale('unknownTicket');
        const refusal = whyNotValid(sold.state);
        if (refusal) return refusedSale(refusal);
        if (!hasCode(sold.ticket)) return refusedSale('notPrinted');
        return { bledy: [], obrazPDF: [...ticketPdf(sold.ticket, biletJezyk)] };
      }),
    ],
  ]);
}

const invoiceQuestion = v.object({ seria: filled, nr: filled });
const unknownInvoice = { bledy: [saleMessage(46, 'Nie ma takiego dokumentu.')] };

/** Prints invoices, and what puts them right: a correction once tickets were returned, a note about the buyer at any time. */
export function invoiceDocuments(books: Books): SaleCalls<Account> {
  const find = (owner: number, number: string) =>
    books.invoices.find((invoice) => invoice.owner === owner && invoice.number === number);
  const refundOf = ({ tickets }: Invoice) => {
    const refunds = tickets.map(({ biletSeria, biletNr }) => {
      return books.findTicket(biletSeria, biletNr)?.ticket.zwrotKwota ?? 0;
    });
    return refunds.reduce((sum, refund) => sum + refund, 0);
  };

  return new Map([
    [
      'pobierzFakture',
      saleCall(invoiceQuestion, ({ seria, nr }, language, { id }: Account) => {
        const invoice = find(id, nr);
        if (invoice?.series === seria) {
          return { bledy: [], obrazFaktury: [...invoicePdf(invoice, language)] };
        }
        const refund = invoice && seria === seriesOf.correction ? refundOf(invoice) : 0;
        if (!invoice || refund === 0) return unknownInvoice;
        return { bledy: [], obrazFaktury: [...correctionPdf(invoice, refund, language)] };
      }),
    ],
    [
      'pobierzNote',
      saleCall(invoiceQuestion, ({ seria, nr }, language, { id }: Account) => {
        const invoice = find(id, nr);
        if (!invoice || seria !== seriesOf.note) return unknownInvoice;
        return { bledy: [], obrazNoty: [...notePdf(invoice, language)] };
      }),
    ],
  ]);
}
