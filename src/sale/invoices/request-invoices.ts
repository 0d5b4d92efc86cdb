import * as v from 'valibot';
import { ApiError, isRefusal } from '#core/gateway/api-error';
import { postSale } from '#core/gateway/sale-api';
import { now } from '#core/time/warsaw-time';
import { countryNames } from '#records/countries';
import { buyerName, type InvoiceData, vatIdOf } from '#records/invoice-data';
import { buyerIdentifierCodes } from '#records/sale-codes';
import type { IssueInvoiceRequest } from '#records/sale-requests/invoice-requests';
import type { InvoiceDocument } from '#records/tickets/invoice-document';
import { canRequestInvoice } from '#records/tickets/invoice-rules';
import type { Ticket } from '#records/tickets/ticket';
import { purchaseKey, withCounted } from '#records/tickets/ticket-group';
import { isIncluded } from '#records/tickets/ticket-variant';
import { paidAmount } from '#tickets/texts/price-texts';
import { fetchPurchase } from '#tickets/update/fetch-purchase';

/** Those that can still have an invoice, each of them once. */
export function ticketsToInvoice(tickets: readonly Ticket[], at = now()): readonly Ticket[] {
  const candidates = tickets.filter((ticket) => !isIncluded(ticket) && canRequestInvoice(ticket, at));
  return [...new Map(candidates.map((ticket) => [purchaseKey(ticket), ticket])).values()];
}

export interface RefusedInvoice {
  readonly ticket: Ticket;
  readonly reason: unknown;
}

interface InvoicedTickets {
  /** The same tickets, with the invoices that they have got. */
  readonly tickets: readonly Ticket[];
  /** The tickets that could have had one. */
  readonly refused: readonly RefusedInvoice[];
}

/** Asks for an invoice for each ticket that can have one. A refused one doesn't keep the others from theirs. */
export async function requestInvoices(
  buyer: InvoiceData,
  tickets: readonly Ticket[],
): Promise<InvoicedTickets> {
  const issued = new Map<string, InvoiceDocument>();
  const refused: RefusedInvoice[] = [];
  for (const ticket of ticketsToInvoice(tickets)) {
    const before = refused.at(-1)?.reason;
    try {
      // Where one answer was waited for in vain, the next would be too.
      if (before instanceof ApiError && before.kind === 'noConnection') throw before;
      issued.set(purchaseKey(ticket), await invoiceFor(buyer, ticket, withCounted(ticket, tickets)));
    } catch (reason) {
      refused.push({ ticket, reason });
    }
  }
  const withInvoice = (ticket: Ticket): Ticket => {
    const invoice = issued.get(purchaseKey(ticket));
    return invoice ? { ...ticket, invoices: [...ticket.invoices, invoice] } : ticket;
  };
  return { tickets: tickets.map(withInvoice), refused };
}

/** Without an answer, the ticket tells whether its invoice was issued all the same. */
async function invoiceFor(
  buyer: InvoiceData,
  ticket: Ticket,
  paid: readonly Ticket[],
): Promise<InvoiceDocument> {
  try {
    return await issueInvoice(buyer, ticket, paid);
  } catch (failure) {
    const tickets = isRefusal(failure) ? [] : await fetchPurchase(ticket).catch(() => []);
    const invoice = tickets.find((one) => purchaseKey(one) === purchaseKey(ticket))?.invoices[0];
    if (!invoice) throw failure;
    return invoice;
  }
}

const filled = v.pipe(v.string(), v.nonEmpty());
const issuedInvoice = v.object({ seria: filled, nr: filled });

/** The invoice is for all that was paid with the ticket. */
async function issueInvoice(
  buyer: InvoiceData,
  ticket: Ticket,
  paid: readonly Ticket[],
): Promise<InvoiceDocument> {
  const { seria, nr } = await postSale(issueInvoiceRequest(buyer, ticket), issuedInvoice);
  return {
    type: 'normal',
    series: seria,
    number: nr,
    date: undefined,
    total: paidAmount(paid).gross,
    ticketSeries: ticket.ticketSeries,
    ticketNo: ticket.ticketNo,
    companyType: 'company',
  };
}

function issueInvoiceRequest(buyer: InvoiceData, { ticketSeries, ticketNo }: Ticket): IssueInvoiceRequest {
  return {
    metoda: 'wystawFakture',
    nabywcaNazwa: buyerName(buyer),
    nabywcaUlica: buyer.street,
    nabywcaKodPocztowy: buyer.postCode,
    nabywcaMiasto: buyer.city,
    nabywcaNrBudynku: buyer.houseNumber,
    nabywcaNrLokalu: buyer.apartmentNumber,
    nabywcaKraj: countryNames()(buyer.countryCode),
    nabywcaRodzajIdentyfikatora: buyerIdentifierCodes[buyer.kind],
    nabywcaIdentyfikator: vatIdOf(buyer),
    adresatNazwa: '',
    adresatUlica: '',
    adresatKodPocztowy: '',
    adresatMiasto: '',
    adresatNrBudynku: '',
    adresatNrLokalu: '',
    adresatKraj: '',
    elementy: [{ biletSeria: ticketSeries, biletNr: ticketNo, seria: ticketSeries, nr: ticketNo }],
  };
}
