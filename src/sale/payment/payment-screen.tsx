import type { Answer } from '#core/navigation/screens';
import type { PurchaseOrder } from '../purchase/purchase-state';
import type { RegisteredSale } from '../registration/registered-sale';

interface Props {
  sale: RegisteredSale;
  /** Gives the order once it is paid. Leaving goes back to the summary. */
  answer: Answer<PurchaseOrder>;
}

/** By whom and how a sale is paid. */
export function PaymentScreen(_: Props) {
  return null;
}
