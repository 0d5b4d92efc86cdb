import { flushSync } from 'react-dom';
import { isSameValue } from '#core/same-value';
import { t } from '#core/texts/translations';
import { isBefore, now } from '#core/time/warsaw-time';
import { showNotice } from '#design/feedback/notices';
import { newPurchase, type Purchase } from '#travel/purchase';
import type { PurchaseStore } from '#travel/purchase-store';
import { currentPurchase, type SaleTerms } from '#travel/settle';

/** Whether the form holds more than it began with. Somebody who leaves at once hasn't chosen when. */
export function isBegun(purchase: Purchase, terms: SaleTerms): boolean {
  const { departure } = purchase.journey.outbound;
  const isNow = isBefore(departure, terms.now.add({ minutes: 2 }));
  const empty = currentPurchase(newPurchase(isNow ? departure : terms.now), terms);
  return !isSameValue(empty, { ...purchase, formerBack: undefined });
}

export function clearForm(store: PurchaseStore): void {
  replacePurchase(store, newPurchase(now()), t('formCleared'));
}

/** Begins another purchase, and tells so. Until something else is chosen, all that there was can be had back. */
export function replacePurchase(store: PurchaseStore, purchase: Purchase, text: string): void {
  const before = store.getState();
  const undo = () => store.setState(before, true);
  // The notice borrows the focus, which it can't from a button that rests already.
  const takeAway = flushSync(() =>
    showNotice({ level: 'information', text, action: { label: t('undo'), run: undo } }),
  );
  store.setState(purchase, true);
  const stop = store.subscribe(() => {
    stop();
    takeAway();
  });
}
