import type { Answer } from '#core/navigation/screens';
import type { PurchaseOrder } from '../purchase/purchase-state';
import type { RegisteredSale } from '../registration/registered-sale';

interface Props {
  sale: RegisteredSale;
  order: PurchaseOrder;
  answer: Answer<never>;
}

/** Tells that the tickets are paid, and brings them onto the device. */
export function PurchaseSuccessScreen(_: Props) {
  return null;
}
