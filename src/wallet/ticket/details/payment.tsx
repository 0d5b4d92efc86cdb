/*
 * Sums up a payment in one row that works as a switch and, when unfolded, puts PaymentDetails
 * below it. Price and refund are taken over all tickets of the purchase, while the way and day of
 * payment come from the first. Whether it is unfolded is kept in this component alone, so it
 * starts folded each time it is mounted.
 */
import { useState } from 'react';
import { formatPrice } from '#core/format-price';
import { t } from '#core/texts/translations';
import { formatShortDate } from '#core/time/date-texts';
import { ExpandSwitch } from '#design/choices/expand-switch';
import type { TicketGroup } from '#records/tickets/ticket-group';
import { paidAmount, paymentName, refundFor } from '#tickets/texts/price-texts';
import { TicketRow } from '#wallet/ticket/ticket-row';
import styles from './payment.module.css';
import { PaymentDetails } from './payment-details';

/** What a purchase has cost, or one ticket of it; unfolded for what, when and how that was paid. */
export function Payment({ purchase }: { purchase: TicketGroup }) {
  // Must stay above the early return, as hooks may not be skipped between renders.
  const [isExpanded, setIsExpanded] = useState(false);
  const [first] = purchase.tickets;
  if (!first) return null;
  const amount = paidAmount(purchase.tickets);
  const refund = refundFor(purchase.tickets);
  // Empty parts are filtered out twice: inside the first remark, so that a missing sale date
  // leaves no trailing comma, and across the list, so that no blank line stands for a refund of 0.
  const remarks = [
    [paymentName(first), first.saleDate && formatShortDate(first.saleDate)].filter(Boolean).join(', '),
    refund > 0 ? `${t('refund')}: ${formatPrice(refund)}` : '',
  ];
  return (
    <div className={styles.payment}>
      <ExpandSwitch isExpanded={isExpanded} onChange={setIsExpanded}>
        <TicketRow
          icon="bankCard"
          title={t(amount.gross > 0 ? 'price1' : 'freeOfCharge')}
          details={remarks.filter(Boolean)}
          price={amount}
        />
      </ExpandSwitch>
      {isExpanded && <PaymentDetails purchase={purchase} />}
    </div>
  );
}
