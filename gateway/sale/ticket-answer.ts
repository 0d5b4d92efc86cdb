/*
 * Turns a ticket into the answer that an app gets, by adding what the books hold under its
 * transaction number. The ticket's own fields are spread first, so what is computed afterwards
 * replaces them where the names are equal. Codes and the flags for return and exchange depend on
 * the state 'paid'; a return that has begun takes its amount from the list of returns. Nothing in
 * the books is changed here.
 */
import { seriesOf } from '../documents/invoice-pdf.ts';
import { codeText, controlCode, ticketCode } from '../documents/ticket-code.ts';
import { type Language, languageCodes } from '../language.ts';
import { footprintText } from '../prices/footprint.ts';
import { additionalFees } from '../reference/additional-fees.ts';
import { currentTime } from '../warsaw-time.ts';
import type { Books, Transaction } from './books.ts';
import { whyNotExchanged, whyNotReturned } from './returns/return-terms.ts';
import { hasCode, type Ticket, ticketKinds } from './ticket.ts';
import { timeText } from './time-text.ts';

/** A ticket with what the books know of it: what is to be paid and until when, its invoice, and whether it was returned. */
export function ticketAnswer(books: Books, ticket: Ticket) {
  const { transakcjaNr: number } = ticket;
  const transaction = books.transactions.get(number);
  const sold = books.tickets.get(number);
  const invoice = books.invoiceOf(ticket);
  const isPaid = transaction?.state === 'paid';
  // Holds the return only while the transaction is in the state 'returning', and something falsy
  // otherwise. In that time the refund is read from the return; before and after, from the ticket.
  const begun = transaction?.state === 'returning' && books.returns.find((one) => one.ticket === number);
  // Read once, so that return and exchange are judged at the same moment.
  const now = currentTime();
  // The fields for a correction are filled only if there is an invoice and the ticket has a date
  // of return; the correction then has the invoice's number in a series of its own. Without an
  // invoice all four stay empty.
  return {
    ...ticket,
    transakcjeNr: books.countedOn(number).map(transactionAnswer),
    sladWeglowy: footprintsOf(ticket),
    czasNaOplacenie: timeText(transaction?.deadline ?? 0),
    oplataDodatkowa: books
      .partsOf(number, 'paid')
      .filter(({ isFee }) => isFee)
      .map(({ price }) => ({ ...additionalFees.entries[0], kwota: price })),
    fakturaSeria: invoice?.series ?? '',
    fakturaNr: invoice?.number ?? '',
    fakturaKorektaSeria: invoice && ticket.zwrotData ? seriesOf.correction : '',
    fakturaKorektaNr: invoice && ticket.zwrotData ? invoice.number : '',
    kod2D: isPaid && hasCode(ticket) ? ticketCode(codeText(ticket)) : '',
    kodKontrolny: isPaid && hasCode(ticket) ? controlCode(codeText(ticket)) : '',
    zwrotRozpoczety: begun ? 1 : 0,
    zwrotKwota: begun ? begun.refund : ticket.zwrotKwota,
    czyMozliwyZwrot: isPaid && sold && !whyNotReturned(sold, now) ? 1 : 0,
    czyMozliwaWymiana: isPaid && sold && !whyNotExchanged(sold, now) ? 1 : 0,
  };
}

/** What a journey means for the climate, in each language. A season ticket is for nobody knows how many. */
function footprintsOf({ biletRodzaj, odcinki }: Ticket) {
  // Other kinds, such as season tickets, get an empty list rather than a footprint of 0.
  if (biletRodzaj !== ticketKinds.atHome && biletRodzaj !== ticketKinds.abroad) return [];
  const kilometres = odcinki.reduce((sum, { kilometry }) => sum + kilometry, 0);
  // Object.entries gives its keys as plain strings, hence the cast back to Language.
  return Object.entries(languageCodes).map(([language, jezyk]) => ({
    jezyk,
    tresc: footprintText(kilometres, language as Language),
  }));
}

/**
 * Leaves out the state and the deadline, which the answer tells elsewhere or not at all.
 */
export function transactionAnswer({ number, price, name }: Transaction) {
  return { transakcjaNr: number, cena: price, nazwaOferty: name };
}
