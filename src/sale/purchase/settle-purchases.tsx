import { openRoom } from '#core/navigation/rooms';
import { openScreen } from '#core/navigation/screens';
import { session, sessionStatus } from '#core/session/session-store';
import { loadRoomTexts, t } from '#core/texts/translations';
import { withLoadingOverlay } from '#design/feedback/loading-overlay';
import { happen } from './drive-purchase';
import { endOfDriven, findUnfinished, goOnInBackground, goOnWith, tell } from './go-on';
import { endOf } from './next-state';
import { PaymentProgress } from './payment-progress';
import { amountOfOrder, type Purchase } from './purchase-state';
import { UnfinishedPaymentScreen } from './unfinished-payment-screen';

let lastRound = Promise.resolve();

/**
 * Brings what an earlier run of the app has left open to its end. Whoever has begun a payment is asked to log in, and told how
 * it went; tickets that are paid get the rest quietly. Asked for again meanwhile, it looks once more afterwards, as somebody
 * else may be signed in by then.
 */
export function settlePurchases(): Promise<void> {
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
  for (const purchase of unfinished.filter(({ order }) => order.userId === userId)) {
    await tellOfUnfinished(purchase);
    await settle(purchase);
  }
  void goOnInBackground();
}

/** Going back closes every screen, so this one comes back until its button is pressed. */
async function tellOfUnfinished({ order }: Purchase): Promise<void> {
  const amount = amountOfOrder(order);
  while (!(await openScreen<true>((answer) => <UnfinishedPaymentScreen amount={amount} answer={answer} />)));
}

async function settle(purchase: Purchase): Promise<void> {
  const driven = await withLoadingOverlay(
    () => goOnWith(purchase),
    <PaymentProgress order={purchase.order} type={purchase.type} />,
  );
  // Their session has ended meanwhile: the next round asks them to log in, and tells them then.
  if (session().userId !== purchase.order.userId) return;
  await tell(endOfDriven(driven), purchase.order);
  if (endOf(driven.purchase) === 'bankMayHaveBeenAsked') await happen(driven.purchase, { kind: 'told' });
}
