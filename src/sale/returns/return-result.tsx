import { useState } from 'react';
import { formatPrice } from '#core/format-price';
import type { Answer } from '#core/navigation/screens';
import { t, translatePlural } from '#core/texts/translations';
import { Button } from '#design/button';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';
import { Icon } from '#design/icons/icon';
import { sumOf } from '#records/money';
import { isReturned } from '#records/tickets/ticket';
import { purchaseKey, purchaseNumbers, type TicketGroup } from '#records/tickets/ticket-group';
import { openInvoices } from '#tickets/open-invoices';
import { useReservations } from '#tickets/stored-purchases';
import { textAbout } from '#tickets/texts/text-about';
import { RefundSum } from './refund-sum';
import { amountOf, ReturnEnds } from './return-ends';
import { ReturnHeading } from './return-heading';
import { type EndedTicket, endsOfReturn, type ReturnEnd, type TriedReturn } from './return-tickets';
import styles from './returns.module.css';
import { type ReturnWish, useReturn } from './use-return';

interface Props extends ReturnWish {
  tried: readonly TriedReturn[];
  /** Those that were to go back with a season ticket. */
  reservations: readonly TicketGroup[];
  answer: Answer<void>;
}

/** What needs attention comes first. */
const order: readonly ReturnEnd['kind'][] = ['valid', 'unknown', 'begun', 'returned', 'returnedBefore'];

/** Tells of each ticket what has become of it. It follows the purchase, which may be read only later. */
export function ReturnResult({ tried: first, reservations, answer, ...wish }: Props) {
  const [tried, setTried] = useState(first);
  const { purchase } = useReturn(wish);
  const { data: stored = [] } = useReservations(purchaseNumbers(purchase));
  const ends = endsOfReturn(tried, purchase).toSorted(
    (one, other) => order.indexOf(one.end.kind) - order.indexOf(other.end.kind),
  );
  const left = ends.filter(({ end }) => end.kind === 'valid').map(({ ticket }) => ticket);
  const along = stored
    .filter((purchase) => reservations.some(({ id }) => id === purchase.id))
    .flatMap(({ tickets }) => tickets.filter(isReturned));
  const alongRefund = sumOf(along.map(({ refund }) => refund)).gross;
  const refund = ends.reduce((sum, { end }) => sum + amountOf(end), alongRefund);
  const isLookedAt = ends.some(({ end }) => end.kind === 'begun');
  const returned = purchase.tickets.filter((ticket) =>
    ends.some(({ ticket: one, end }) => end.kind === 'returned' && purchaseKey(one) === purchaseKey(ticket)),
  );
  const hasCorrection = !purchase.outdated && returned.some(({ invoices }) => invoices.length > 0);

  const takeAnswers = (again: readonly TriedReturn[]) =>
    setTried((before) =>
      before.map((one) => again.find(({ ticket }) => purchaseKey(ticket) === purchaseKey(one.ticket)) ?? one),
    );

  return (
    <Page
      title={titleOf(ends)}
      onClose={() => answer()}
      footer={
        <ActionBar>
          {left.length > 0 ? (
            <Again {...wish} tickets={left} onAnswer={takeAnswers} />
          ) : (
            <Button onPress={() => answer()}>{t('close')}</Button>
          )}
          {hasCorrection && (
            <Button
              variant="quiet"
              onPress={() => openInvoices('InvoicesScreen', [{ ...purchase, tickets: returned }])}
            >
              {t('showInvoiceCorrection')}
            </Button>
          )}
        </ActionBar>
      }
    >
      <ReturnHeading purchase={wish.purchase} />
      <ul className={styles.ends}>
        <ReturnEnds ends={ends} purchase={purchase} />
        {along.length > 0 && (
          <li>
            <Icon name="check" />
            <p>{t('seasonTicketAndReservationsReturned')}</p>
            {alongRefund > 0 && <span>{formatPrice(alongRefund)}</span>}
          </li>
        )}
      </ul>
      {refund > 0 && (
        <RefundSum label={t(isLookedAt ? 'youGetBack' : 'refundOfAmountOrdered')} amount={refund} />
      )}
      {isLookedAt && <p>{t('ticketReturnStartedLong')}</p>}
    </Page>
  );
}

interface AgainProps extends ReturnWish {
  onAnswer: (tried: readonly TriedReturn[]) => void;
}

function Again({ onAnswer, ...wish }: AgainProps) {
  const { returnable, obstacle, giveBack } = useReturn(wish);
  const submit = async () => {
    const tried = await giveBack();
    if (tried) onAnswer(tried);
  };
  return (
    <Button onPress={submit} isDisabled={obstacle !== undefined} disabledText={obstacle}>
      {translatePlural(textAbout(returnable, 'tryReturnAgain.tickets'), returnable.length)}
    </Button>
  );
}

/** Says what is the matter with most need of attention. */
function titleOf(ends: readonly EndedTicket[]): string {
  const tickets = ends.map(({ ticket }) => ticket);
  const countOf = (kind: ReturnEnd['kind']) => ends.filter(({ end }) => end.kind === kind).length;
  if (countOf('valid') > 0) {
    return translatePlural(textAbout(tickets, 'ticketsStillValid.tickets'), countOf('valid'));
  }
  if (countOf('unknown') > 0) return t('returnIsChecked');
  if (countOf('begun') > 0) return t('ticketReturnStarted');
  return t(textAbout(tickets, tickets.length === 1 ? 'ticketReturned' : 'ticketsReturned'));
}
