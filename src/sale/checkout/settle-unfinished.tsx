import { openRoom } from '#core/navigation/rooms';
import { goTo, openScreen } from '#core/navigation/screens';
import { session, sessionStatus } from '#core/session/session-store';
import { loadRoomTexts } from '#core/texts/translations';
import { takeFurther } from '#sale/payment/follow-payment';
import type { Payment } from '#sale/payment/payment-state';
import { findUnfinished, resumeLeftPayment } from '#sale/payment/unfinished-payments';
import { coverPayment } from './cover-payment';
import { loginReason } from './login-reason';
import { settleInBackground } from './settle-in-background';
import { tellEnd } from './tell-end';
import { UnfinishedPaymentScreen } from './unfinished-payment-screen';

let lastRound = Promise.resolve();

/**
 * Brings what a traveller has left open to its end. They are asked to log in for it, and told how a payment went; tickets that are
 * paid get the rest quietly. Asked for again meanwhile, it looks once more afterwards, as somebody else may be signed in by then.
 */
export function settleUnfinished(userId: number): Promise<void> {
  const round = lastRound.then(() => settleAll(userId));
  lastRound = round.catch(() => undefined);
  return round;
}

async function settleAll(userId: number): Promise<void> {
  await loadRoomTexts();
  const unfinished = await findUnfinished(userId);
  const unpaid = unfinished.filter(({ state }) => state !== 'paid');
  if (sessionStatus(session()) !== 'signedIn') {
    if (unpaid.length > 0) leaveJourney();
    // The next round is for whoever logs in.
    if (unfinished.length > 0) await openRoom('LoginScreen', { reason: loginReason(unfinished) });
    return;
  }
  if (session().userId !== userId) return;
  for (const payment of unpaid) {
    await tellOfUnfinished(payment);
    leaveJourney();
    await settle(payment);
  }
  void settleInBackground();
}

/** The one that was being paid may still be open below. It would be bought once more, by them or by whoever logs in next. */
function leaveJourney(): void {
  goTo('/buy');
}

/** Going back closes every screen, so this one comes back until its button is pressed. */
async function tellOfUnfinished({ order }: Payment): Promise<void> {
  while (!(await openScreen<true>((answer) => <UnfinishedPaymentScreen order={order} answer={answer} />)));
}

async function settle(payment: Payment): Promise<void> {
  const { order, type } = payment;
  const end = await coverPayment(order, type, resumeLeftPayment(payment));
  const isTold = end !== 'left' && (await tellEnd(end, order));
  if (isTold && end === 'bankMayHaveBeenAsked') await takeFurther(payment, { kind: 'told' });
}
