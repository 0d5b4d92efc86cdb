import { seriesOf } from '../documents/invoice-pdf.ts';
import { codeText, controlCode, ticketCode } from '../documents/ticket-code.ts';
import { additionalFees } from '../reference/additional-fees.ts';
import type { Books, Transaction } from './books.ts';
import { hasCode, type Ticket } from './ticket.ts';
import { timeText } from './time-text.ts';

/** A ticket with what the books know of it: what is to be paid and until when, its invoice, and whether it was returned. */
export function ticketAnswer(books: Books, ticket: Ticket) {
  const parts = books.partsOf(ticket.transakcjaNr);
  const main = parts.find(({ number }) => number === ticket.transakcjaNr);
  const invoice = books.invoiceOf(ticket);
  const isPaid = main?.state === 'paid';
  return {
    ...ticket,
    transakcjeNr: parts.filter(({ isFee }) => !isFee).map(transactionAnswer),
    czasNaOplacenie: timeText(main?.deadline ?? 0),
    oplataDodatkowa: parts
      .filter(({ isFee, state }) => isFee && state === 'paid')
      .map(({ price }) => ({ ...additionalFees.entries[0], kwota: price })),
    fakturaSeria: invoice?.series ?? '',
    fakturaNr: invoice?.number ?? '',
    fakturaKorektaSeria: invoice && ticket.zwrotData ? seriesOf.correction : '',
    fakturaKorektaNr: invoice && ticket.zwrotData ? invoice.number : '',
    kod2D: isPaid && hasCode(ticket) ? ticketCode(codeText(ticket)) : '',
    kodKontrolny: isPaid && hasCode(ticket) ? controlCode(codeText(ticket)) : '',
    zwrotRozpoczety: main?.state === 'returning' ? 1 : 0,
    czyMozliwyZwrot: isPaid ? 1 : 0,
    czyMozliwaWymiana: isPaid ? 1 : 0,
  };
}

export function transactionAnswer({ number, price, name }: Transaction) {
  return { transakcjaNr: number, cena: price, nazwaOferty: name };
}
