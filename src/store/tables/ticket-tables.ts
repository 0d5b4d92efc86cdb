import { invoiceBuyerKinds } from '#records/invoice-data';
import { money, moneyAtRate, vatOf } from '#records/money';
import { invoiceTypes } from '#records/tickets/invoice-document';
import type { Ticket } from '#records/tickets/ticket';
import { type PurchaseNumbers, type TicketChange, ticketChanges } from '#records/tickets/ticket-group';
import type { TicketSeat, TicketSection } from '#records/tickets/ticket-section';
import type { TicketTraveler } from '#records/tickets/ticket-traveler';
import { classifyTicket } from '#records/tickets/ticket-variant';
import {
  choice,
  date,
  flag,
  list,
  names,
  optional,
  records,
  station,
  type Table,
  text,
  whole,
} from '#store/columns';
import { additionalFees } from './reference-tables';

/** A row has an `id` once it is stored. */
interface Row {
  readonly id?: number | undefined;
}

export interface TicketGroupRow extends Row, PurchaseNumbers {
  readonly userId: number;
  /** Whether it is for a season ticket, and no single journey. */
  readonly isSeason: boolean;
  /** In milliseconds since 1970: from when until when its tickets are valid. What was returned has ended long ago. */
  readonly startsAt: number;
  readonly endsAt: number;
  readonly soldAt: number;
  /** All that it is found by, in plain words. */
  readonly search: string;
  readonly outdated?: TicketChange | undefined;
  readonly exchangeRefusal?: string | undefined;
  readonly replacement?: number | undefined;
}

export const ticketGroups: Table<TicketGroupRow> = {
  name: 'TicketGroup',
  columns: {
    id: optional(whole),
    userId: whole,
    transactionNo: whole,
    ticketSeries: text,
    ticketNo: whole,
    isSeason: flag,
    startsAt: whole,
    endsAt: whole,
    soldAt: whole,
    search: text,
    outdated: optional(choice(ticketChanges)),
    exchangeRefusal: optional(text),
    replacement: optional(whole),
  },
};

type Price = 'price' | 'euroPrice' | 'reservationPrice' | 'refund';
type Parts = 'sections' | 'travelers';

export interface TicketRow extends Row, Omit<Ticket, Price | Parts | 'variant' | 'correlationId'> {
  readonly groupId: number;
  readonly price: number;
  readonly vat: number;
  readonly vatPercent: number;
  readonly priceInEuro: number;
  readonly reservationPrice: number;
  readonly reservationVat: number;
  readonly reservationVatPercent: number;
  readonly refund: number;
  readonly corellationId: string;
}

export const tickets: Table<TicketRow> = {
  name: 'Ticket',
  columns: {
    id: optional(whole),
    groupId: whole,
    type: whole,
    transactionNo: whole,
    ticketSeries: text,
    ticketNo: whole,
    parentTicketSeries: text,
    parentTicketNo: whole,
    ticketSourceCode: whole,
    saleDate: optional(date),
    offerCode: whole,
    offerName: text,
    priceLevelName: text,
    price: whole,
    priceInEuro: whole,
    vat: whole,
    vatPercent: whole,
    reservationPrice: whole,
    reservationVatPercent: whole,
    reservationVat: whole,
    travelerName: text,
    qrCode64: text,
    checksum: text,
    returnedDate: optional(date),
    refund: whole,
    refundReason: text,
    invoices: records({
      type: choice(invoiceTypes),
      series: text,
      number: text,
      date: optional(date),
      total: whole,
      ticketSeries: text,
      ticketNo: whole,
      companyType: choice(invoiceBuyerKinds),
    }),
    messages: list<string, string>({ read: (message) => message, write: (message) => message }),
    paymentType: whole,
    paymentNumber: whole,
    orderId: text,
    corellationId: text,
    carbonFootprintNote: names,
    additionalPayments: records(additionalFees.columns),
    refundStarted: flag,
    validFrom: optional(date),
    validTo: optional(date),
    carbonFootprint: names,
    refundDate: optional(date),
    endStation: text,
    informations: names,
    refundPossible: flag,
    wasControlled: flag,
    canReturn: optional(flag),
    canExchange: optional(flag),
    canChangePassengerName: optional(flag),
  },
};

export function rowOfTicket(ticket: Ticket, groupId: number): TicketRow {
  return {
    ...ticket,
    groupId,
    price: ticket.price.gross,
    vat: vatOf(ticket.price),
    vatPercent: ticket.price.vatRate,
    priceInEuro: ticket.euroPrice.gross,
    reservationPrice: ticket.reservationPrice.gross,
    reservationVat: vatOf(ticket.reservationPrice),
    reservationVatPercent: ticket.reservationPrice.vatRate,
    refund: ticket.refund.gross,
    corellationId: ticket.correlationId,
  };
}

export function ticketOfRow(row: TicketRow, parts: Pick<Ticket, Parts>): Ticket {
  const {
    id,
    groupId,
    price,
    vat,
    vatPercent,
    priceInEuro,
    reservationPrice,
    reservationVat,
    reservationVatPercent,
    refund,
    corellationId,
    ...ticket
  } = row;
  return {
    ...ticket,
    ...parts,
    ...classifyTicket(row),
    price: money({ gross: price, vat, vatRate: vatPercent }),
    euroPrice: money({ gross: priceInEuro, currency: '€' }),
    reservationPrice: money({
      gross: reservationPrice,
      vat: reservationVat,
      vatRate: reservationVatPercent,
    }),
    refund: moneyAtRate(refund, vatPercent),
    correlationId: corellationId,
  };
}

export interface TicketSectionRow extends Row, Omit<TicketSection, 'seats'> {
  readonly ticketId: number;
}

export const ticketSections: Table<TicketSectionRow> = {
  name: 'TicketSection',
  columns: {
    id: optional(whole),
    ticketId: whole,
    dateStart: optional(date),
    dateEnd: optional(date),
    stationFromCode: station(),
    stationToCode: station(),
    trainEndStation: station(),
    trainNo: whole,
    trainName: text,
    trainCategory: text,
    carriageClass: whole,
    sectionLength: whole,
    reservationRefNo: text,
  },
};

export interface TicketSeatRow extends Row, TicketSeat {
  readonly sectionId: number;
}

export const ticketSeats: Table<TicketSeatRow> = {
  name: 'TicketSeat',
  columns: {
    id: optional(whole),
    sectionId: whole,
    carriageNo: whole,
    seatNo: whole,
    seatName: text,
    seatCode: whole,
    sexCode: optional(whole),
    typeCode: whole,
    typeName: text,
  },
};

export interface TicketTravelerRow extends Row, TicketTraveler {
  readonly ticketId: number;
}

export const ticketTravelers: Table<TicketTravelerRow> = {
  name: 'TicketTraveler',
  columns: {
    id: optional(whole),
    ticketId: whole,
    discountCode: whole,
    railwayCompanyCode: whole,
    birthDate: optional(date),
    sharedPlace: choice(['none', 'separate', 'together', 'togetherIfPossible']),
  },
};

/** What a traveller calls a purchase. It is kept apart from the group, which each download replaces. */
export interface TicketDescriptionRow extends Row, PurchaseNumbers {
  readonly description: string;
}

export const ticketDescriptions: Table<TicketDescriptionRow> = {
  name: 'TicketDescription',
  columns: {
    id: optional(whole),
    transactionNo: whole,
    ticketSeries: text,
    ticketNo: whole,
    description: text,
  },
};
