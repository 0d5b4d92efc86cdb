import { openRoom } from '#core/navigation/rooms';
import { goTo, openScreen } from '#core/navigation/screens';
import { session, sessionStatus } from '#core/session/session-store';
import { loadRoomTexts, t } from '#core/texts/translations';
import { takeFurther } from '#sale/payment/follow-payment';
import { amountOfOrder, type Payment } from '#sale/payment/payment-state';
import { findUnfinished, resumeLeftPayment } from '#sale/payment/unfinished-payments';
import { coverPayment } from './cover-payment';
import { settleInBackground } from './settle-in-background';
import { tellEnd } from './tell-end';
import { UnfinishedPaymentScreen } from './unfinished-payment-screen';

let lastRound = Promise.resolve();

/**
 * Brings what an earlier run of the app has left open to its end. Whoever has begun a payment is asked to log in, and told how
 * it went; tickets that are paid get the rest quietly. Asked for again meanwhile, it looks once more afterwards, as somebody
 * else may be signed in by then.
 */
export function settleUnfinished(): Promise<void> {
  const round = lastRound.then(settleAll);
  lastRound = round.catch(() => undefined);
  return round;
}

async function settleAll(): Promise<void> {
  await loadRoomTexts();
  const unfinished = await findUnfinished();
  if (unfinished.length > 0 && sessionStatus(session()) !== 'signedIn') {
    await openRoom('LoginScreen', { reason: t('unfinishedPaymentLogin') });
  }
  const { userId } = session();
  for (const payment of unfinished.filter(({ order }) => order.userId === userId)) {
    await tellOfUnfinished(payment);
    // The journey that was being paid may still be open below, and would be bought once more.
    goTo('/buy');
    await settle(payment);
  }
  void settleInBackground();
}

/** Going back closes every screen, so this one comes back until its button is pressed. */
async function tellOfUnfinished({ order }: Payment): Promise<void> {
  const amount = amountOfOrder(order);
  while (!(await openScreen<true>((answer) => <UnfinishedPaymentScreen amount={amount} answer={answer} />)));
}

async function settle(payment: Payment): Promise<void> {
  const { order, type } = payment;
  const end = await coverPayment(order, type, resumeLeftPayment(payment));
  // Their session has ended meanwhile: the next round asks them to log in, and tells them then.
  if (end === 'left' || session().userId !== order.userId) return;
  await tellEnd(end, order);
  if (end === 'bankMayHaveBeenAsked') await takeFurther(payment, { kind: 'told' });
}
