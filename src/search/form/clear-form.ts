import { t } from '#core/texts/translations';
import { showNotice } from '#design/feedback/notices';
import { newPurchase } from '#travel/purchase';
import type { ChangePurchase, PurchaseStore } from '#travel/purchase-store';

/** Begins anew. Until something else is chosen, all that there was can be had back. */
export function clearForm(store: PurchaseStore, change: ChangePurchase): void {
  const before = store.getState();
  change((_, { now }) => newPurchase(now));
  const takeAway = showNotice({
    level: 'information',
    text: t('formCleared'),
    action: { label: t('undo'), run: () => change(() => before) },
  });
  const stop = store.subscribe(() => {
    stop();
    takeAway();
  });
}
