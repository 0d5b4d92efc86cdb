import type { InvoiceData } from '#records/invoice-data';

/** The ways to pay, with the position by which the app has always stored them. */
export const paymentTypes = ['P24WebView', 'GooglePay', 'ApplePay', 'Blik', 'Card', 'Unknown'] as const;
export type PaymentType = (typeof paymentTypes)[number];

export interface PaymentItem {
  readonly transactionNo: number;
  /** In grosze. */
  readonly amount: number;
  readonly type: 'ticket' | 'fee';
}

/** All that is needed to bring a purchase to its end, also after the app was closed. It is stored, so it holds no BLIK code. */
export interface PurchaseOrder {
  /** The same at each attempt to pay for the same tickets. */
  readonly id: string;
  /** The account that pays. */
  readonly userId: number;
  /** The tickets, and at most one fee for the climate. */
  readonly items: readonly PaymentItem[];
  /** The purchases that the wallet downloads once they are paid. */
  readonly purchases: readonly number[];
  readonly clientName: string;
  readonly clientEmail: string;
  readonly deviceId: string;
  readonly language: string;
  readonly domestic: boolean;
  /** In milliseconds since 1970. Until then the places are held for a payment that has begun. */
  readonly deadline: number;
  readonly invoice: InvoiceData | undefined;
  /** The tickets to give back once these are valid. */
  readonly exchanged: readonly ExchangedTicket[];
}

export interface ExchangedTicket {
  readonly transactionNo: number;
  readonly ticketSeries: string;
  readonly ticketNo: number;
}
