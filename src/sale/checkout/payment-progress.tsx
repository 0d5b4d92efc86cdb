import { amountOfOrder, type Payment, type PaymentOrder } from '#sale/payment/payment-state';
import { usePayments } from '#sale/payment/stored-payments';
import { type PaymentStep, PaymentWaiting } from './payment-waiting';

interface Props {
  order: PaymentOrder;
  type: Payment['type'];
  /** The traveller would rather not wait. */
  onLeave: () => void;
}

/** Tells on the cover of the app what is being done for an order. */
export function PaymentProgress({ order, type, onLeave }: Props) {
  const payment = usePayments(({ payments }) => payments.findLast((other) => other.order.id === order.id));
  return (
    <PaymentWaiting
      step={stepOf(payment)}
      type={type}
      amount={amountOfOrder(order)}
      isSeason={order.isSeason}
      onLeave={onLeave}
    />
  );
}

function stepOf(payment: Payment | undefined): PaymentStep {
  switch (payment?.state) {
    case 'paying':
      return payment.since === undefined && !payment.interrupted ? 'start' : 'verify';
    case 'confirming':
    case 'paid':
      return 'issue';
    case 'refunding':
      return 'refund';
    default:
      return 'start';
  }
}
