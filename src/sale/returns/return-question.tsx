import type { ReactNode } from 'react';
import { formatPrice } from '#core/format-price';
import { openOwnScreen } from '#core/navigation/own-screen';
import type { Answer } from '#core/navigation/screens';
import { t, translatePlural } from '#core/texts/translations';
import { Button } from '#design/button';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';
import { Icon } from '#design/icons/icon';
import type { IconName } from '#design/icons/icons';
import { purchaseKey } from '#records/tickets/ticket-group';
import { textAbout } from '#tickets/texts/text-about';
import { deductionOf, expectedRefund } from './expected-refund';
import { RefundSum } from './refund-sum';
import { ReturnEnds } from './return-ends';
import { ReturnHeading } from './return-heading';
import { ReturnResult } from './return-result';
import { endsOfReturn, heldTickets } from './return-tickets';
import styles from './returns.module.css';
import { TicketTitle } from './ticket-title';
import { type ReturnWish, useReturn } from './use-return';

interface Props extends ReturnWish {
  answer: Answer<void>;
}

/** Tells what is given back, for whom, and what that costs, before the traveller agrees. */
export function ReturnQuestion({ answer, ...wish }: Props) {
  const { purchase, tickets, terms, at, returnable, goneBack, isBeingRead, ...situation } = useReturn(wish);
  const { reservations, obstacle, giveBack } = situation;
  const held = heldTickets(tickets);
  if (goneBack.length > 0 && held.length === 0) {
    return <ReturnResult {...wish} tried={goneBack} reservations={reservations} answer={answer} />;
  }
  const shown = [returnable, held, tickets].find((some) => some.length > 0) ?? [];
  const [first] = shown;
  if (!first) return null;
  const deduction = deductionOf(first, terms, at);
  const priceOf = (some: typeof shown, percent = 0) => expectedRefund(some, purchase.tickets, percent);
  const { paid } = priceOf(shown);

  const submit = async () => {
    const tried = await giveBack();
    if (!tried) return;
    await openOwnScreen<void>((close) => (
      <ReturnResult {...wish} tried={[...goneBack, ...tried]} reservations={reservations} answer={close} />
    ));
    answer();
  };

  return (
    <Page
      title={translatePlural(textAbout(shown, 'youAreReturningTicket.tickets'), shown.length)}
      onClose={() => answer()}
      footer={
        <ActionBar>
          <Button
            onPress={submit}
            isPending={isBeingRead}
            isDisabled={obstacle !== undefined}
            disabledText={obstacle}
          >
            {translatePlural(textAbout(shown, 'iWantToReturnTicket.tickets'), shown.length)}
          </Button>
          <Button variant="quiet" onPress={() => answer()}>
            {t(obstacle === undefined ? 'keepTickets' : 'close')}
          </Button>
        </ActionBar>
      }
    >
      <ReturnHeading purchase={wish.purchase} />
      {goneBack.length > 0 && (
        <ul className={styles.ends}>
          <ReturnEnds ends={endsOfReturn(goneBack, purchase)} purchase={purchase} />
        </ul>
      )}
      <dl className={styles.prices}>
        {shown.map((ticket) => (
          <Price key={purchaseKey(ticket)} amount={priceOf([ticket]).paid}>
            <TicketTitle ticket={ticket} purchase={purchase} />
          </Price>
        ))}
      </dl>
      {paid > 0 && deduction.kind === 'ofPrice' && (
        <Expected {...priceOf(shown, deduction.percent)} percent={deduction.percent} />
      )}
      <ul className={styles.points}>
        {shown.length < held.length && <Point icon="time">{t('othersAreTooLateToReturn')}</Point>}
        {deduction.kind === 'ofDaysLeft' && (
          <Point icon="info">{t('seasonRefundDeductionInfo', { percent: deduction.percent })}</Point>
        )}
        {deduction.kind === 'byFare' && <Point icon="info">{t('refundDeductionInfoGeneral')}</Point>}
        {deduction.kind === 'byFare' &&
          first.messages.map((message) => (
            <Point key={message} icon="info">
              {message}
            </Point>
          ))}
        {reservations.length > 0 && <Point icon="seat">{t('reservationsAreReturnedToo')}</Point>}
        <Point icon="alert">{t('ticketReturnIsIrreversible')}</Point>
        {shown.some(({ invoices }) => invoices.length > 0) && (
          <Point icon="invoice">{t('refundInvoiceInfo')}</Point>
        )}
      </ul>
    </Page>
  );
}

interface ExpectedProps {
  paid: number;
  kept: number;
  back: number;
  percent: number;
}

/** What was paid, less what is kept, and what is left of it. */
function Expected({ paid, kept, back, percent }: ExpectedProps) {
  return (
    <>
      <dl className={`${styles.prices} ${styles.total}`}>
        <Price amount={paid}>{t('price1')}</Price>
        <Price amount={-kept}>{t('refundDeductionInfo', { percent })}</Price>
      </dl>
      <RefundSum label={t('youGetBack')} amount={back} />
    </>
  );
}

function Price({ amount, children }: { amount: number; children: ReactNode }) {
  return (
    <div>
      <dt>{children}</dt>
      <dd>
        {amount < 0 ? `−${formatPrice(-amount)}` : amount > 0 ? formatPrice(amount) : t('freeOfCharge')}
      </dd>
    </div>
  );
}

function Point({ icon, children }: { icon: IconName; children: ReactNode }) {
  return (
    <li>
      <Icon name={icon} />
      <span>{children}</span>
    </li>
  );
}
