import { useCallback, useMemo } from 'react';
import { createStore, type StoreApi, useStore } from 'zustand';
import { keepSame } from '#core/same-value';
import { onUserChange } from '#core/session/user-change';
import { now, type VxcDateTime } from '#core/time/warsaw-time';
import { newPurchase, type Purchase, withoutNames } from './purchase';
import { lostByParty } from './seats/lost-seats';
import { currentPurchase, type Forced, type SaleTerms, settlePurchase } from './settle';
import { useTariff } from './tariff';

/** The one place that holds what is being bought. Whoever begins a purchase makes it and hands it to every screen of the way. */
export type PurchaseStore = StoreApi<Purchase>;

export function beginPurchase(): PurchaseStore {
  const store = createStore(() => newPurchase(now()));
  onUserChange((former) => {
    if (former === 'loggedOut') store.setState(newPurchase(now()), true);
    // Whoever logs in in the middle of a purchase goes on with it, but doesn't learn for whom it was begun.
    if (former === 'replaced') store.setState(withoutNames(store.getState()), true);
  });
  return store;
}

/** Changes the purchase, and answers what that has forced besides. */
export type ChangePurchase = (
  change: (purchase: Purchase, terms: SaleTerms) => Purchase,
) => readonly Forced[];

export function usePurchase(store: PurchaseStore): readonly [Purchase, ChangePurchase] {
  const tariff = useTariff();
  const change = useCallback<ChangePurchase>(
    (step) => {
      const before = store.getState();
      const terms = { tariff, now: now() };
      const { value, forced } = settlePurchase(step(before, terms), terms);
      store.setState(keepSame(before, value), true);
      return [...forced, ...lostByParty(before, value)];
    },
    [store, tariff],
  );
  return [useStore(store), change];
}

/** The same where time goes on and where the operator's terms may still be on their way: on the form. */
export function useCurrentPurchase(
  store: PurchaseStore,
  minute: VxcDateTime,
): readonly [Purchase, ChangePurchase] {
  const tariff = useTariff();
  const [stored, change] = usePurchase(store);
  const purchase = useMemo(() => currentPurchase(stored, { tariff, now: minute }), [stored, tariff, minute]);
  return [purchase, (step) => change((latest, terms) => step(currentPurchase(latest, terms), terms))];
}
