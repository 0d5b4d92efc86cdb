import { t, translatePlural } from '#core/texts/translations';
import { shareFiles } from '#platform/files';
import {
  type InvoiceDocument,
  type InvoiceType,
  invoiceName,
  ticketNumberOf,
} from '#records/tickets/invoice-document';
import { fetchInvoicePdf } from './invoice-pdf';

/** Hands the PDFs to another app, all of them or, where one can't be had, none. */
export async function shareInvoices(invoices: readonly InvoiceDocument[]): Promise<void> {
  const files: File[] = [];
  for (const invoice of invoices) {
    const name = `${invoiceName(invoice).replace(/[^\w]/g, '-')}.pdf`;
    files.push(new File([await fetchInvoicePdf(invoice)], name, { type: 'application/pdf' }));
  }
  await shareFiles(files, subjectOf(invoices));
}

const subjects = {
  normal: 'invoiceNumberForTicketNumber',
  correction: 'correctionNumberForTicketNumber',
  note: 'noteNumberForTicketNumber',
} as const satisfies Record<InvoiceType, string>;

/** Says what is sent, as the subject of an e-mail. */
export function subjectOf(invoices: readonly InvoiceDocument[]): string {
  const [first] = invoices;
  if (first && invoices.length === 1) {
    return t(subjects[first.type], { invoice: invoiceName(first), ticket: ticketNumberOf(first) });
  }
  const tickets = [...new Set(invoices.map(ticketNumberOf))];
  return translatePlural('invoicesForTicketNumber.invoice', tickets.length, { tickets: tickets.join(', ') });
}
