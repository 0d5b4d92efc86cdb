import { onEvent } from '#core/event-bus';
import { ApiError } from '#core/gateway/api-error';
import { standingQuestion } from '#core/gateway/standing-question';
import { session } from '#core/session/session-store';
import { type PurchaseNumbers, purchaseNumbers, type TicketChange } from '#records/tickets/ticket-group';
import { not } from '#store/conditions';
import { findTicketGroups, markOutdated } from '#store/ticket-store';
import { distrustAnswers } from './newest-answer';
import { renewPurchase } from './renew-purchase';

/**
 * Changes a purchase at the sale service, and reads it anew. From before the call until the reading has worked, what is stored
 * is out of date, also after a restart. It settles as the call does, once the reading has ended. Where the call had no answer,
 * the stored purchase then tells whether it was carried out, unless that is still out of date.
 */
export async function changePurchase<Answer>(
  numbers: PurchaseNumbers,
  change: TicketChange,
  send: () => Promise<Answer>,
  /** What else the call changes. */
  others: readonly PurchaseNumbers[] = [],
): Promise<Answer> {
  // Nobody has to find out later what has become of a call that never left the phone.
  if (!navigator.onLine) throw new ApiError('noConnection', change);
  const { userId } = session();
  const purchases = [numbers, ...others];
  await Promise.all(purchases.map((changed) => markOutdated(userId, changed, change)));
  const trustAnswers = purchases.map(distrustAnswers);
  try {
    return await send();
  } finally {
    for (const trust of trustAnswers) trust();
    await Promise.all(purchases.map((changed) => renewPurchase(changed))).catch(() => void renewOutdated());
  }
}

/** Reads what is out of date, again and again until that has worked. */
const renewOutdated = standingQuestion(async () => {
  const outdated = await findTicketGroups({ userId: session().userId, outdated: not(undefined) });
  await Promise.all(outdated.map((purchase) => renewPurchase(purchaseNumbers(purchase))));
});

/** Has that done from now on whenever it may work: at once, with a new session, and when the network is back. */
export function followOutdated(): void {
  onEvent('SessionStartedEvent', renewOutdated);
  addEventListener('online', renewOutdated);
  void renewOutdated();
}
