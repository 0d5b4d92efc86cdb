import { openRoom } from '#core/navigation/rooms';
import { openScreen } from '#core/navigation/screens';
import { session, sessionStatus } from '#core/session/session-store';
import { loadRoomTexts, t } from '#core/texts/translations';
import { withLoadingOverlay } from '#design/feedback/loading-overlay';
import { happen } from './drive-purchase';
import { endOfDriven, findUnfinished, goOnInBackground, goOnWith, tell } from './go-on';
import { endOf } from './next-state';
import { PaymentProgress } from './payment-progress';
import type { Purchase } from './purchase-state';
import { UnfinishedPaymentScreen } from './unfinished-payment-screen';

let isSettling = false;

/**
 * Brings what an earlier run of the app has left open to its end. Whoever has begun a payment is asked to log in, and told how
 * it went; tickets that are paid get the rest quietly.
 */
export async function settlePurchases(): Promise<void> {
  if (isSettling) return;
  isSettling = true;
  try {
    await loadRoomTexts();
    const unfinished = await findUnfinished();
    if (unfinished.length > 0 && sessionStatus(session()) !== 'signedIn') {
      await openRoom('LoginScreen', { reason: t('unfinishedPaymentLogin') });
    }
    const { userId } = session();
    const own = unfinished.filter(({ order }) => order.userId === userId);
    if (own.length > 0) await tellOfUnfinished();
    for (const purchase of own) await settle(purchase);
    void goOnInBackground();
  } finally {
    isSettling = false;
  }
}

/** Going back closes every screen, so this one comes back until its button is pressed. */
async function tellOfUnfinished(): Promise<void> {
  while (!(await openScreen<true>((answer) => <UnfinishedPaymentScreen answer={answer} />)));
}

async function settle(purchase: Purchase): Promise<void> {
  const driven = await withLoadingOverlay(
    () => goOnWith(purchase),
    <PaymentProgress order={purchase.order} type={purchase.type} />,
  );
  await tell(endOfDriven(driven));
  if (endOf(driven.purchase) === 'bankMayHaveBeenAsked') await happen(driven.purchase, { kind: 'told' });
}
