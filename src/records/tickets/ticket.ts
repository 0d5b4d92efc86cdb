import type { VxcDateTime } from '#core/time/warsaw-time';
import type { Money } from '#records/money';
import type { AdditionalFee } from '#records/offers/additional-fee';
import type { LocalizedNames } from '#records/services/localized-names';
import type { InvoiceDocument } from './invoice-document';
import type { TicketSection } from './ticket-section';
import type { TicketTraveler } from './ticket-traveler';
import type { TicketVariant } from './ticket-variant';

/** A bought ticket, as the wallet keeps it. */
export interface Ticket {
  readonly variant: TicketVariant;
  /** The number of its kind: the sale service's own, or the one that follows from the offer. */
  readonly type: number;
  /** The purchase that it belongs to. */
  readonly transactionNo: number;
  readonly ticketSeries: string;
  readonly ticketNo: number;
  /** The ticket with which it is valid; "" and 0 where it is valid by itself. */
  readonly parentTicketSeries: string;
  readonly parentTicketNo: number;
  readonly ticketSourceCode: number;
  readonly saleDate: VxcDateTime | undefined;
  readonly offerCode: number;
  readonly offerName: string;
  readonly priceLevelName: string;
  readonly price: Money;
  readonly euroPrice: Money;
  readonly reservationPrice: Money;
  /** The person that it is issued for; "" where whoever holds it may travel. */
  readonly travelerName: string;
  readonly sections: readonly TicketSection[];
  readonly travelers: readonly TicketTraveler[];
  /** The picture that a conductor scans, in Base64. */
  readonly qrCode64: string;
  readonly checksum: string;
  readonly validFrom: VxcDateTime | undefined;
  readonly validTo: VxcDateTime | undefined;
  readonly endStation: string;
  readonly messages: readonly string[];
  readonly informations: LocalizedNames;
  readonly carbonFootprint: LocalizedNames;
  readonly carbonFootprintNote: LocalizedNames;
  readonly additionalPayments: readonly AdditionalFee[];
  readonly paymentType: number;
  readonly paymentNumber: number;
  readonly orderId: string;
  readonly correlationId: string;
  readonly invoices: readonly InvoiceDocument[];
  /** Told only of a returned ticket. */
  readonly returnedDate: VxcDateTime | undefined;
  readonly refund: Money;
  readonly refundReason: string;
  readonly refundDate: VxcDateTime | undefined;
  readonly refundStarted: boolean;
  readonly refundPossible: boolean;
  readonly wasControlled: boolean;
  /** What the sale service allows: the first two are told of tickets abroad, the last one of season tickets. */
  readonly canReturn?: boolean | undefined;
  readonly canExchange?: boolean | undefined;
  readonly canChangePassengerName?: boolean | undefined;
}

const appSeries = ['WN', 'WH'];
const seasonAppSeries = ['WE', ...appSeries];

/** Whether it was sold elsewhere, in the operator's web shop or at a ticket office. */
export function isOutsideAppSeries({ variant, ticketSeries }: Ticket): boolean {
  return !(variant === 'season' ? seasonAppSeries : appSeries).includes(ticketSeries);
}

export function isReturned({ returnedDate }: Ticket): boolean {
  return returnedDate !== undefined;
}

/** Whether it was returned, or is about to be: nobody can travel with it any more. */
export function isGivenBack(ticket: Ticket): boolean {
  return isReturned(ticket) || ticket.refundStarted;
}

/** In percent: what is kept of the price when a ticket at home is returned. The offers of season tickets have their own. */
export const usualRefundFee = 15;

/** A ticket in an answer of the sale service, which tells more than is of use once it is paid. */
export interface RegisteredTicket extends Ticket {
  readonly transactions: readonly TicketTransaction[];
  /** Until then the places are kept. */
  readonly paymentDeadline: VxcDateTime | undefined;
  /** Before discounts. */
  readonly basePrice: Money;
  readonly bikePrice: Money;
  /** What bicycles, luggage and dogs that are counted on this ticket cost together. */
  readonly additionalPrice: Money;
  /** The same ones as tickets, each with its share of the price. */
  readonly includedTickets: readonly Ticket[];
}

export interface TicketTransaction {
  readonly transactionNo: number;
  readonly price: Money;
  readonly offerName: string;
}
