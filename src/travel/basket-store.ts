import { useCallback, useMemo } from 'react';
import { createStore, type StoreApi, useStore } from 'zustand';
import { keepSame } from '#core/same-value';
import { onUserChange } from '#core/session/user-change';
import { now, type VxcDateTime } from '#core/time/warsaw-time';
import { type Basket, newBasket, withoutNames } from './basket';
import { lostByParty } from './seats/lost-seats';
import { currentBasket, type Forced, type SaleTerms, settleBasket } from './settle';
import { useTariff } from './tariff';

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

/** Changes the basket, and answers what that has forced besides. */
export type ChangeBasket = (change: (basket: Basket, terms: SaleTerms) => Basket) => readonly Forced[];

export function useBasket(store: BasketStore): readonly [Basket, ChangeBasket] {
  const tariff = useTariff();
  const change = useCallback<ChangeBasket>(
    (step) => {
      const before = store.getState();
      const terms = { tariff, now: now() };
      const { value, forced } = settleBasket(step(before, terms), terms);
      store.setState(keepSame(before, value), true);
      return [...forced, ...lostByParty(before, value)];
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
  return [basket, (step) => change((latest, terms) => step(currentBasket(latest, terms), terms))];
}
