import { flushSync } from 'react-dom';
import { isSameValue } from '#core/same-value';
import { t } from '#core/texts/translations';
import { isBefore } from '#core/time/warsaw-time';
import { showNotice } from '#design/feedback/notices';
import { newPurchase, type Purchase } from '#travel/purchase';
import type { ChangePurchase, PurchaseStore } from '#travel/purchase-store';
import { currentPurchase, type SaleTerms } from '#travel/settle';

/** Whether the form holds more than it began with. Somebody who leaves at once hasn't chosen when. */
export function isBegun(purchase: Purchase, terms: SaleTerms): boolean {
  const { departure } = purchase.journey.outbound;
  const isNow = isBefore(departure, terms.now.add({ minutes: 2 }));
  const empty = currentPurchase(newPurchase(isNow ? departure : terms.now), terms);
  return !isSameValue(empty, { ...purchase, formerBack: undefined });
}

/** Begins anew. Until something else is chosen, all that there was can be had back. */
export function clearForm(store: PurchaseStore, change: ChangePurchase): void {
  const before = store.getState();
  const undo = () => change(() => before);
  // The notice borrows the focus, which it can't from a button that rests already.
  const takeAway = flushSync(() =>
    showNotice({ level: 'information', text: t('formCleared'), action: { label: t('undo'), run: undo } }),
  );
  change((_, { now }) => newPurchase(now));
  const stop = store.subscribe(() => {
    stop();
    takeAway();
  });
}
