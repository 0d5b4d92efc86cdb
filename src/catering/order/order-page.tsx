import { useEffect, useRef, useState } from 'react';
import { answerQuestion } from '#catering/kitchen/answer-question';
import {
  amountText,
  type Order,
  type OrderState,
  type OrderStatus,
} from '#catering/kitchen/catering-service';
import { hasEnded, isAsking } from '#catering/kitchen/orders';
import { errorText } from '#core/gateway/error-text';
import { openOwnScreen } from '#core/navigation/own-screen';
import { goTo, openDialog, screenOfNow } from '#core/navigation/screens';
import { isFlagEnabled } from '#core/operator/feature-flags';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { announce } from '#design/feedback/announce';
import { Dialog } from '#design/feedback/dialog';
import { MessageBox } from '#design/feedback/message-box';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';
import { useKeptFocus } from '#design/frame/use-kept-focus';
import type { IconName } from '#design/icons/icons';
import { OrderFacts } from './order-facts';
import styles from './order-page.module.css';
import { statusText } from './order-texts';
import { RatingScreen } from './rating-screen';

const icons: Readonly<Record<OrderState, IconName>> = {
  waiting: 'time',
  accepted: 'food',
  delayed: 'time',
  delivered: 'check',
  declined: 'x',
};

interface Props {
  order: Order;
  status: OrderStatus;
  /** Whether the kitchen still has it in its list. */
  isListed: boolean;
  /** To another order, once this one has ended. */
  onOrderAnew: () => void;
}

/** How a meal gets on, and what the kitchen wants to know of whoever waits for it. */
export function OrderPage({ order, status, isListed, onOrderAnew }: Props) {
  const { state, message, asksSomething } = status;
  /** Nobody cooks it any more, as when the train has arrived, and nobody has said how it ended. */
  const isClosed = !isListed && !hasEnded(order);
  const isOver = isClosed || hasEnded(order);
  const asks = !isClosed && isAsking(order);
  const foot = useRef<HTMLDivElement>(null);
  // Its buttons change with each question.
  const keptFocus = useKeptFocus(foot, 'button:enabled');
  const isHere = state === 'delivered' && isOver;
  return (
    <Page
      title={t('mGastrelOrder')}
      onBack={leave}
      footer={
        <div ref={foot} {...keptFocus}>
          {asks ? (
            <KitchenQuestion key={status.id} order={order} status={status} />
          ) : (
            <ActionBar>
              <div className={styles.buttons}>
                <Button variant="secondary" onPress={leave}>
                  {t('back')}
                </Button>
                {isOver && <Button onPress={onOrderAnew}>{t('orderNow')}</Button>}
              </div>
            </ActionBar>
          )}
        </div>
      }
    >
      <OrderFacts
        state={isClosed ? t('mGastrelStatusClosed') : statusText(status)}
        icon={asks && asksSomething ? 'question' : icons[state]}
        isBad={state === 'declined'}
        details={!isClosed && !(asks && asksSomething) && message}
        place={isHere ? undefined : order}
        dishes={order.dishes.map((dish) => ({ ...dish, amount: amountText(dish) }))}
        price={isOver ? undefined : order.price}
        paymentType={order.paymentType}
      />
    </Page>
  );
}

function leave(): void {
  goTo('/buy');
}

/** The question stands with its answers, in reach of the thumb, until the kitchen knows one. */
function KitchenQuestion({ order, status }: Pick<Props, 'order' | 'status'>) {
  /** What is on its way to the kitchen. */
  const [sending, setSending] = useState<boolean>();
  const [failure, setFailure] = useState('');
  const answer = async (isYes: boolean) => {
    if (sending !== undefined || status.id === undefined) return;
    const isOpen = screenOfNow();
    setSending(isYes);
    setFailure('');
    try {
      await answerQuestion(status.id, isYes);
      if (status.state === 'delivered' && isOpen()) await sayGoodbye(order, isYes);
    } catch (error) {
      setFailure(errorText(error));
    } finally {
      setSending(undefined);
    }
  };
  const question = status.asksSomething ? status.message : t('mGastrelConfirmOrderDelivery');
  // The state above is announced as it changes, and this belongs to it.
  useEffect(() => announce(question), [question]);
  return (
    <ActionBar>
      {failure && (
        <div role="alert">
          <MessageBox level="error" text={failure} />
        </div>
      )}
      <p className={styles.question}>{sending === undefined ? question : t('mGastrelSending')}</p>
      <div className={styles.answers}>
        <Button variant="secondary" isDisabled={sending === true} onPress={() => answer(false)}>
          {t('no')}
        </Button>
        <Button isDisabled={sending === false} onPress={() => answer(true)}>
          {t('yes')}
        </Button>
      </div>
    </ActionBar>
  );
}

/** A meal that came can be rated. For one that didn't, the staff on the train can do more than the app. */
async function sayGoodbye({ id }: Order, hasCome: boolean): Promise<void> {
  if (!hasCome) {
    await openDialog<void>((close) => (
      <Dialog
        title={t('mGastrelOrder')}
        onClose={() => close()}
        actions={<Button onPress={() => close()}>{t('close')}</Button>}
      >
        <p>{t('mGastrelPleaseContactStaff')}</p>
      </Dialog>
    ));
  } else if (isFlagEnabled('mGastrelOrderRatingEnabled')) {
    await openOwnScreen<void>((answer) => <RatingScreen orderId={id} answer={answer} />);
  }
  leave();
}
