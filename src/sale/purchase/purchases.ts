import type { PaymentType, PurchaseOrder } from './purchase-state';

/** How a payment ends, as far as the traveller has to know it. */
export type PaymentEnd =
  | 'paid'
  /** The bank has refused it. Nothing was taken, or it has gone back. */
  | 'refused'
  | 'cancelled'
  /** It couldn't be made. What may have been taken goes back. */
  | 'failed'
  /** The money is on its way back, as the tickets can't be had. They are given up. */
  | 'refunded'
  /** The money couldn't be given back by itself: the traveller has to write to the operator. */
  | 'refundRefused'
  /** Without an answer, nobody knows yet. It goes on by itself when the gateway can be reached again. */
  | 'unknown'
  /** No answer has come to a BLIK code, so the bank may have been asked. */
  | 'bankMayHaveBeenAsked';

export interface Payment {
  readonly type: PaymentType;
  readonly blikCode?: string;
}

/** Pays an order and gives how that ended. One window does so at a time, and an order is paid once, however often it is asked for. */
export async function pay(_order: PurchaseOrder, _payment: Payment): Promise<PaymentEnd> {
  throw new Error('Not yet');
}

/** A journey that costs nothing is only confirmed. */
export async function confirmFree(_order: PurchaseOrder): Promise<PaymentEnd> {
  throw new Error('Not yet');
}
