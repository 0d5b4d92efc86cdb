import * as v from 'valibot';
import { invoiceBuyerKinds } from '#records/invoice-data';
import { wholeNumber } from '#records/services/read-values';
import { wayNames } from './ways-to-pay';

const paymentItem = v.object({
  /** 0 for a fee until the payment begins. */
  transactionNo: wholeNumber,
  /** In grosze. */
  amount: wholeNumber,
  type: v.picklist(['ticket', 'fee']),
});
export type PaymentItem = Readonly<v.InferOutput<typeof paymentItem>>;

const exchangedTicket = v.object({
  transactionNo: wholeNumber,
  ticketSeries: v.string(),
  ticketNo: wholeNumber,
});
export type ExchangedTicket = Readonly<v.InferOutput<typeof exchangedTicket>>;

const text = v.string();

const invoiceData = v.object({
  kind: v.picklist(invoiceBuyerKinds),
  vatNumber: text,
  company: text,
  firstName: text,
  lastName: text,
  street: text,
  houseNumber: text,
  apartmentNumber: text,
  postCode: text,
  city: text,
  countryCode: text,
});

const paymentOrder = v.object({
  /** The same at each attempt to pay for the same tickets. */
  id: text,
  /** The account that pays. */
  userId: wholeNumber,
  /** The tickets, and at most one fee for the climate. */
  items: v.pipe(v.array(paymentItem), v.readonly()),
  /** The purchases that the wallet downloads once they are paid. */
  purchases: v.pipe(v.array(wholeNumber), v.readonly()),
  /** Those that are places alone, for a ticket that the traveller has. */
  onlyPlaces: v.optional(v.pipe(v.array(wholeNumber), v.readonly())),
  /** It is for a season ticket, so no places are held for it. */
  isSeason: v.optional(v.boolean()),
  clientName: text,
  clientEmail: text,
  deviceId: text,
  language: text,
  domestic: v.boolean(),
  /** In milliseconds since 1970. Until then the places are held for a payment that has begun. The service doesn't always say it. */
  deadline: v.optional(v.number()),
  invoice: v.optional(invoiceData),
  /** The tickets to give back once these are valid. */
  exchanged: v.pipe(v.array(exchangedTicket), v.readonly()),
  /** The purchase that those belong to. */
  exchangedPurchase: v.optional(exchangedTicket),
});
/** All that is needed to bring a payment to its end, also after the app was closed. It is stored, so it holds no BLIK code. */
export type PaymentOrder = Readonly<v.InferOutput<typeof paymentOrder>>;

/** What is charged for an order, in grosze. */
export function amountOfOrder({ items }: PaymentOrder): number {
  return items.reduce((sum, { amount }) => sum + amount, 0);
}

/** Whether there is nothing to pay, as for a seat with some season tickets: it is only confirmed, and no bank is asked. */
export function isFree(order: PaymentOrder): boolean {
  return amountOfOrder(order) === 0;
}

/** What is left to do for tickets that are paid. */
export const paidTasks = ['download', 'documents', 'invoices', 'exchange'] as const;
export type PaidTask = (typeof paidTasks)[number];

/** How an attempt to pay ends, as far as the traveller has to know it. */
export type PaymentEnd =
  | 'paid'
  /** The bank has refused it. Nothing was taken, or it has gone back. */
  | 'refused'
  /** By the traveller, before anything was taken. */
  | 'cancelled'
  /** It couldn't begin, so nothing was taken. */
  | 'notBegun'
  /** It couldn't be made. What may have been taken goes back. */
  | 'failed'
  /** Nothing was begun, as no window could be opened for the phone's wallet. */
  | 'windowBlocked'
  /** Nothing was begun, as the places are no longer held. */
  | 'expired'
  /** Nothing was begun, as the tickets that were to be exchanged can't be given back any more. */
  | 'exchangedGone'
  | 'exchangedTooLate'
  /** The money is on its way back, as the tickets can't be had. */
  | 'refunded'
  /** The money couldn't be given back by itself: the traveller has to write to the operator. */
  | 'refundRefused'
  /** Without an answer, nobody knows yet. It goes on by itself when the gateway can be reached again. */
  | 'unknown'
  /** No answer has come to a BLIK code, so the bank may have been asked. */
  | 'bankMayHaveBeenAsked';

const attempt = {
  order: paymentOrder,
  /** `Unknown` where there was nothing to pay. */
  type: v.picklist([...wayNames, 'Unknown']),
  /** When it began, in milliseconds since 1970. */
  date: v.number(),
  /** The app was closed in the middle of it. */
  interrupted: v.boolean(),
};

const paying = v.object({
  ...attempt,
  state: v.literal('paying'),
  type: v.picklist(wayNames),
  /** Unknown until the payment operator has answered. */
  paymentId: v.optional(wholeNumber),
  /** Since when the bank's answer is waited for; not while the operator's page is open. */
  since: v.optional(v.number()),
  /** The traveller has left the operator's page by its "cancel". */
  cancelled: v.boolean(),
  /** How often the operator had nothing to tell although the time was up. */
  lateQuestions: wholeNumber,
});

const confirming = v.object({
  ...attempt,
  state: v.literal('confirming'),
  /** 0 for a journey that costs nothing. */
  paymentId: wholeNumber,
  /** The sale service may have made the tickets valid already. */
  mayBeDone: v.boolean(),
  refusals: wholeNumber,
});

const refunding = v.object({
  ...attempt,
  state: v.literal('refunding'),
  paymentId: wholeNumber,
  /** What the traveller is told once the money is on its way back. An earlier version of the app called some `cancelled`. */
  end: v.pipe(
    v.picklist(['cancelled', 'failed', 'refunded']),
    v.transform((end) => (end === 'cancelled' ? 'failed' : end)),
  ),
});

const tasks = v.pipe(v.array(v.picklist(paidTasks)), v.readonly());

const paid = v.object({
  ...attempt,
  state: v.literal('paid'),
  left: tasks,
  /** They were tried and turned down, so only the traveller can want them once more. */
  refused: tasks,
});

/** It is stored as it is, before each call that it is about. */
export const unsettledPayment = v.union([paying, confirming, refunding, paid]);

export type Paying = Readonly<v.InferOutput<typeof paying>>;
export type Confirming = Readonly<v.InferOutput<typeof confirming>>;
export type Refunding = Readonly<v.InferOutput<typeof refunding>>;
export type Paid = Readonly<v.InferOutput<typeof paid>>;
/** The places are held, or have lapsed, and no payment is open. This needs no storing. */
export interface Registered extends Pick<Confirming, keyof typeof attempt> {
  readonly state: 'registered';
  readonly end: PaymentEnd;
}

export type Payment = Registered | Paying | Confirming | Refunding | Paid;

/** How long places count as held where the service doesn't say it, in milliseconds. */
const usualHold = 1_200_000;

/** Whether the places of a payment are no longer held for it. */
export function hasLapsed({ order, date }: Pick<Payment, 'order' | 'date'>, at: number): boolean {
  return at > (order.deadline ?? date + usualHold);
}
