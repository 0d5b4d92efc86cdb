import type { TakenPlaces } from '../availability/free-places.ts';
import type { Ticket } from './ticket.ts';

export type TransactionState = 'reserved' | 'paid' | 'cancelled' | 'refunded' | 'lapsed';

/** Whatever has a number and a price of its own: a ticket, the dogs or the luggage added to it, or a fee. */
export interface Transaction {
  readonly number: number;
  /** The account that it was registered for. */
  readonly owner: number;
  /** The number of the ticket that it belongs to, or its own. */
  readonly purchase: number;
  readonly name: string;
  /** In grosze, as all amounts are. */
  readonly price: number;
  state: TransactionState;
  /** A payment has to begin before, in milliseconds since 1970. */
  readonly deadline: number;
}

/** Whose money moved, and why: a purchase, the app that gave it back, a returned ticket, or tickets that had lapsed. */
export interface Movement {
  /** Below zero where it went back. */
  readonly amount: number;
  readonly at: number;
  readonly by: 'traveller' | 'app' | 'return' | 'lapse';
}

export interface Payment {
  readonly number: number;
  readonly owner: number;
  readonly transactions: readonly number[];
  readonly amount: number;
  readonly begunAt: number;
  /**
   * - `open`: money may still be taken
   * - `taken`: it was, and lies there until the tickets are confirmed or it is given back
   * - `ended`: refused, cancelled or given back, so that nothing can be taken any more
   */
  state: 'open' | 'taken' | 'ended';
  readonly movements: Movement[];
}

/** One thing to pay, as the payment operator is told of it. */
export interface PaymentItem {
  readonly transaction: number;
  readonly amount: number;
}

/** What the stand-in has sold, and the money for it. */
export interface Books {
  readonly transactions: ReadonlyMap<number, Transaction>;
  readonly payments: ReadonlyMap<number, Payment>;
  /** Begins a payment for things that may still be paid, at exactly their price; else tells why not. */
  readonly beginPayment: (owner: number, items: readonly PaymentItem[]) => Payment | string;
  /** The traveller or their bank pays. Takes nothing, and says so, where it is too late or was done before. */
  readonly takeMoney: (payment: number) => boolean;
  /** The bank refuses, or the traveller cancels: nothing will be taken. */
  readonly endPayment: (payment: number) => void;
  /** A ticket as it stands now, and the account that it belongs to. */
  readonly findTicket: (series: string, number: number) => SoldTicket | undefined;
}

export interface SoldTicket {
  readonly owner: number;
  readonly state: TransactionState;
  readonly ticket: Ticket;
}

export function createBooks(_taken: TakenPlaces): Books {
  const transactions = new Map<number, Transaction>();
  const payments = new Map<number, Payment>();
  return {
    transactions,
    payments,
    beginPayment: () => 'There is nothing to pay.',
    takeMoney: () => false,
    endPayment: () => {},
    findTicket: () => undefined,
  };
}
