import type { PaymentItem, PaymentType, PurchaseOrder } from './purchase-state';

/** How an attempt to pay ends, as far as the traveller has to know it. */
export type PaymentEnd =
  | 'paid'
  /** The bank has refused it. Nothing was taken, or it has gone back. */
  | 'refused'
  | 'cancelled'
  /** It couldn't be made. What may have been taken goes back. */
  | 'failed'
  /** Nothing was begun, as the places are no longer held. */
  | 'expired'
  /** The money is on its way back, as the tickets can't be had. */
  | 'refunded'
  /** The money couldn't be given back by itself: the traveller has to write to the operator. */
  | 'refundRefused'
  /** Without an answer, nobody knows yet. It goes on by itself when the gateway can be reached again. */
  | 'unknown'
  /** No answer has come to a BLIK code, so the bank may have been asked. */
  | 'bankMayHaveBeenAsked';

export interface Payment {
  readonly type: PaymentType;
  /** Six digits. */
  readonly blikCode?: string;
  /** What the screen says that it costs, in grosze. Nothing is sent unless the order adds up to it. */
  readonly amount: number;
}

/**
 * Pays an order and gives how that ended; nothing where the traveller would rather not pay after all. It is asked for right at
 * the tap, as the operator's page can only be opened then. The app is covered meanwhile. A second call for the same tickets
 * joins the first. Where nothing could be begun, it rejects: for want of a network, say.
 */
export async function pay(_order: PurchaseOrder, _payment: Payment): Promise<PaymentEnd | undefined> {
  throw new Error('Not yet');
}

/** A journey that costs nothing is only confirmed. Rejects where it couldn't be, and can be tried again. */
export async function confirmFree(_order: PurchaseOrder): Promise<PaymentEnd> {
  throw new Error('Not yet');
}

/** Has a fee for the climate registered with a ticket. One of the same amount is used again. */
export async function climateFee(_transactionNo: number, _amount: number): Promise<PaymentItem> {
  throw new Error('Not yet');
}

/**
 * Whether money may still be taken for one of these tickets, or has been. Their places mustn't be given up then, even if the
 * traveller leaves.
 */
export function isBeingPaid(_transactionNos: readonly number[]): boolean {
  return false;
}

/** What is left to do for tickets that are paid. */
export type PurchaseTask = 'download' | 'invoices' | 'exchange';

export interface OpenTask {
  readonly task: PurchaseTask;
  /** Why it has failed. It is tried again by `finishPurchase`, or at the next start. */
  readonly failure?: unknown;
}

/** What a paid purchase still has to do; nothing once all is done. */
export function usePurchase(_id: string): readonly OpenTask[] {
  return [];
}

/** Tries again what has failed. */
export async function finishPurchase(_id: string): Promise<void> {}
