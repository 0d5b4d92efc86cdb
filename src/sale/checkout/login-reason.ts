import type { TextKey } from '#core/texts/text-keys';
import { t } from '#core/texts/translations';
import { isFree, type Payment } from '#sale/payment/payment-state';

/** Why somebody has to log in whose purchase isn't done. What may not be paid yet comes first. */
export function loginReason(unfinished: readonly Payment[]): string {
  const payment = unfinished.find(({ state }) => state !== 'paid') ?? unfinished[0];
  return payment ? t(reasonFor(payment)) : '';
}

function reasonFor(payment: Payment): TextKey {
  if (isFree(payment.order)) return 'unfinishedReservationLogin';
  if (payment.state !== 'paid') return 'unfinishedPaymentLogin';
  if (payment.left.includes('exchange')) return 'paidExchangeLogin';
  return payment.left.every((task) => task === 'invoices') ? 'paidInvoiceLogin' : 'paidTicketsLogin';
}
