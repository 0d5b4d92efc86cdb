import { flushSync } from 'react-dom';
import { isSameValue } from '#core/same-value';
import { t } from '#core/texts/translations';
import { isBefore, now } from '#core/time/warsaw-time';
import { showNotice } from '#design/feedback/notices';
import { type Basket, newBasket } from '#travel/basket';
import type { BasketStore } from '#travel/basket-store';
import { currentBasket, type SaleTerms } from '#travel/settle';

/** Whether the form holds more than it began with. Somebody who leaves at once hasn't chosen when. */
export function isBegun(basket: Basket, terms: SaleTerms): boolean {
  const { departure } = basket.journey.outbound;
  const isNow = isBefore(departure, terms.now.add({ minutes: 2 }));
  const empty = currentBasket(newBasket(isNow ? departure : terms.now), terms);
  return !isSameValue(empty, { ...basket, formerBack: undefined });
}

export function clearForm(store: BasketStore): void {
  replaceBasket(store, newBasket(now()), t('formCleared'));
}

/** Begins another basket, and tells so. Until something else is chosen, all that there was can be had back. */
export function replaceBasket(store: BasketStore, basket: Basket, text: string): void {
  const before = store.getState();
  const undo = () => store.setState(before, true);
  // The notice borrows the focus, which it can't from a button that rests already.
  const takeAway = flushSync(() =>
    showNotice({ level: 'information', text, givesWay: true, action: { label: t('undo'), run: undo } }),
  );
  store.setState(basket, true);
  const stop = store.subscribe(() => {
    stop();
    takeAway();
  });
}
