import { useEffect } from 'react';
import { formatPrice } from '#core/format-price';
import { isRefusal } from '#core/gateway/api-error';
import { errorText } from '#core/gateway/error-text';
import { t, translatePlural } from '#core/texts/translations';
import { Button } from '#design/button';
import { PriceText } from '#design/cards/price-text';
import { announce } from '#design/feedback/announce';
import { MessageBox } from '#design/feedback/message-box';
import { Icon } from '#design/icons/icon';
import { isGivenBack, isReturned, type Ticket } from '#records/tickets/ticket';
import { isIncluded } from '#records/tickets/ticket-variant';
import { type OpenTask, tryTasksAgain } from '#sale/payment/paid-tickets';
import { amountOfOrder, type PaidTask, type PaymentOrder } from '#sale/payment/payment-state';
import { refundFor } from '#tickets/texts/price-texts';
import { textAbout } from '#tickets/texts/text-about';
import type { BoughtTickets } from './bought-tickets';
import styles from './purchase-progress.module.css';

interface Props {
  order: PaymentOrder;
  /** What is left to do for it. */
  tasks: readonly OpenTask[];
  bought: readonly BoughtTickets[];
  /** The old tickets, in an exchange. */
  old?: readonly Ticket[];
}

/** What was paid, how far all that follows from it is, and what has failed, to be tried again. */
export function PurchaseProgress({ order, tasks, bought, old = [] }: Props) {
  // What the wallet tells of an exchange that was refused, it tells here too.
  const failures = tasks.filter(
    ({ task, failure }) => failure !== undefined && !(task === 'exchange' && isRefusal(failure)),
  );
  const texts = [...progressTexts(order, tasks, bought), ...refundTexts(old)];
  const aloud = texts.join(' ');
  // Only a seat for the holder of a season ticket can cost nothing.
  const paid = amountOfOrder(order);
  useEffect(() => announce(aloud), [aloud]);
  return (
    <>
      <section className={styles.paid}>
        <span className={styles.seal}>
          <Icon name="check" />
        </span>
        <div>
          <strong>
            {paid > 0 ? (
              <>
                {t('paymentStatusPaid')} <PriceText price={formatPrice(paid)} />
              </>
            ) : (
              t('reservationConfirmed')
            )}
          </strong>
          {texts.map((text) => (
            <p key={text}>{text}</p>
          ))}
        </div>
      </section>
      {failures.map(({ task, failure }) => (
        <MessageBox
          key={task}
          level="error"
          title={t(textAbout(old, failureTexts[task]))}
          text={errorText(failure)}
        />
      ))}
      {failures.length > 0 && (
        // Once the tickets are here, those come first.
        <Button variant={bought.length > 0 ? 'secondary' : 'primary'} onPress={() => tryTasksAgain(order.id)}>
          {t('tryAgain')}
        </Button>
      )}
    </>
  );
}

const failureTexts = {
  download: 'couldNotDownloadTicket',
  documents: 'errUnableToDownloadTicket',
  invoices: 'invoiceNotIssued',
  exchange: 'exchangeNotFinished',
} as const satisfies Record<PaidTask, string>;

/** What comes back for the old tickets of an exchange. */
function refundTexts(old: readonly Ticket[]): readonly string[] {
  const refund = refundFor(old);
  if (refund === 0) return [];
  const isLookedAt = old.some((ticket) => isGivenBack(ticket) && !isReturned(ticket));
  const sum = t(textAbout(old, 'oldTicketRefunded'), { amount: formatPrice(refund) });
  return isLookedAt ? [sum, t('ticketReturnStartedLong')] : [sum];
}

/** What goes on, and what is done. What has failed is told apart from it. */
function progressTexts(
  { purchases, invoice }: PaymentOrder,
  tasks: readonly OpenTask[],
  bought: readonly BoughtTickets[],
): readonly string[] {
  const stateOf = (name: PaidTask) => {
    const open = tasks.find(({ task }) => task === name);
    if (!open) return 'done';
    return open.failure === undefined ? 'running' : 'failed';
  };
  const texts: string[] = [];
  const download = stateOf('download');
  const isHere = download === 'done' && bought.length === purchases.length;
  if (isHere) {
    texts.push(t(stateOf('documents') === 'done' ? 'downloadSuccess' : 'ticketsDownloaded'));
  } else if (download !== 'failed') texts.push(t('ticketsAreDownloaded'));
  const invoices = invoice && stateOf('invoices');
  if (invoices === 'running') texts.push(t('invoiceIsIssued'));
  if (invoices === 'done') {
    const tickets = bought.flatMap((purchase) => purchase.tickets).filter((ticket) => !isIncluded(ticket));
    texts.push(translatePlural('invoiceIsReady.invoice', tickets.length));
  }
  if (stateOf('exchange') === 'running') texts.push(t('exchangeIsFinished'));
  return texts;
}
