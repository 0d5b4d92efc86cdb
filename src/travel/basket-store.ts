import { useCallback, useMemo } from 'react';
import { createStore, type StoreApi, useStore } from 'zustand';
import { keepSame } from '#core/same-value';
import { onUserChange } from '#core/session/user-change';
import { now, type VxcDateTime } from '#core/time/warsaw-time';
import { type Basket, newBasket, withoutNames } from './basket';
import { type ChangeCost, costOf, type Forced } from './change-cost';
import { currentBasket, type SaleTerms, settleBasket } from './settle';
import { useTariff } from './tariff';
import { tellForced } from './texts/tell-forced';

/** The one place that holds what is being bought. Whoever begins to buy makes it and hands it to every screen of the way. */
export type BasketStore = StoreApi<Basket>;

export function beginBasket(): BasketStore {
  const store = createStore(() => newBasket(now()));
  onUserChange((former) => {
    if (former === 'loggedOut') store.setState(newBasket(now()), true);
    // Whoever logs in while buying goes on with it, but doesn't learn for whom it was begun.
    if (former === 'replaced') store.setState(withoutNames(store.getState()), true);
  });
  return store;
}

/**
 * Changes the basket, and tells the traveller what that has forced besides. `known` is what they have asked for by it, or been
 * asked about.
 */
export type ChangeBasket = (
  change: (basket: Basket, terms: SaleTerms) => Basket,
  known?: readonly Forced[] | 'all',
) => ChangeCost;

export function useBasket(store: BasketStore): readonly [Basket, ChangeBasket] {
  const tariff = useTariff();
  const change = useCallback<ChangeBasket>(
    (step, known = []) => {
      const before = store.getState();
      const terms = { tariff, now: now() };
      const after = keepSame(before, settleBasket(step(before, terms), terms));
      store.setState(after, true);
      const cost = costOf(before, after);
      if (known !== 'all') tellForced(cost.forced.filter((text) => !known.includes(text)));
      return cost;
    },
    [store, tariff],
  );
  return [useStore(store), change];
}

/** The same where time goes on and where the operator's terms may still be on their way: on the form. */
export function useCurrentBasket(store: BasketStore, minute: VxcDateTime): readonly [Basket, ChangeBasket] {
  const tariff = useTariff();
  const [stored, change] = useBasket(store);
  const basket = useMemo(() => currentBasket(stored, { tariff, now: minute }), [stored, tariff, minute]);
  const changeCurrent: ChangeBasket = (step, known) =>
    change((latest, terms) => step(currentBasket(latest, terms), terms), known);
  return [basket, changeCurrent];
}
