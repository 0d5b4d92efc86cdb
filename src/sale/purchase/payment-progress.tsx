import { type PaymentStep, PaymentWaiting } from '../payment/payment-waiting';
import { amountOfOrder, type PaymentType, type Purchase, type PurchaseOrder } from './purchase-state';
import { usePurchases } from './stored-purchases';

interface Props {
  order: PurchaseOrder;
  type: PaymentType;
}

/** Tells on the cover of the app what is being done for an order. */
export function PaymentProgress({ order, type }: Props) {
  const purchase = usePurchases(({ purchases }) =>
    purchases.findLast((other) => other.order.id === order.id),
  );
  // What costs nothing has no payment to begin with.
  const step = type === 'Unknown' ? 'issue' : stepOf(purchase);
  return <PaymentWaiting step={step} type={type} amount={amountOfOrder(order)} />;
}

function stepOf(purchase: Purchase | undefined): PaymentStep {
  switch (purchase?.state) {
    case 'paying':
      return purchase.since === undefined ? 'start' : 'verify';
    case 'confirming':
    case 'paid':
      return 'issue';
    case 'refunding':
      // Whoever has cancelled has paid nothing: their money is only asked for to be safe.
      return purchase.end === 'cancelled' ? 'verify' : 'refund';
    default:
      return 'start';
  }
}
