import type { Answer } from '#core/navigation/screens';
import type { RegisteredSale } from '../registration/registered-sale';

interface Props {
  sale: RegisteredSale;
  /** "pay" goes on to the payment; "leave" says that the traveller has agreed to give the places up. */
  answer: Answer<'pay' | 'leave'>;
}

/** All that is about to be paid, once more. */
export function PurchaseSummaryScreen(_: Props) {
  return null;
}
