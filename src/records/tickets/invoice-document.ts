import type { VxcDateTime } from '#core/time/warsaw-time';
import type { InvoiceBuyerKind } from '#records/invoice-data';

/** An invoice that was issued for a ticket. */
export interface InvoiceDocument {
  readonly type: InvoiceType;
  readonly series: string;
  readonly number: string;
  /** The sale service doesn't tell it. */
  readonly date: VxcDateTime | undefined;
  /** In grosze; 0 for all but a normal invoice. */
  readonly total: number;
  readonly ticketSeries: string;
  readonly ticketNo: number;
  readonly companyType: InvoiceBuyerKind;
}

export const invoiceTypes = ['normal', 'correction', 'note'] as const;
export type InvoiceType = (typeof invoiceTypes)[number];

export function invoiceName({ series, number }: InvoiceDocument): string {
  return `${series} ${number}`;
}

/** As it is printed on the ticket that the invoice is for. */
export function ticketNumberOf({
  ticketSeries,
  ticketNo,
}: Pick<InvoiceDocument, 'ticketSeries' | 'ticketNo'>): string {
  return `${ticketSeries}${ticketNo}`;
}

/** The keys under which the sale service tells the series and the number of each. */
const keys = {
  normal: ['fakturaSeria', 'fakturaNr'],
  correction: ['fakturaKorektaSeria', 'fakturaKorektaNr'],
  note: ['notaKorygujacaSeria', 'notaKorygujacaNr'],
} as const;

type Answer = Readonly<Record<(typeof keys)[InvoiceType][number] | 'biletSeria', string>> & {
  readonly biletNr: number;
};

export function invoicesOf(answer: Answer, total: number): InvoiceDocument[] {
  return invoiceTypes
    .map((type) => ({
      type,
      series: answer[keys[type][0]],
      number: answer[keys[type][1]],
      date: undefined,
      total: type === 'normal' ? total : 0,
      ticketSeries: answer.biletSeria,
      ticketNo: answer.biletNr,
      companyType: 'company' as const,
    }))
    .filter(({ series }) => series !== '');
}
