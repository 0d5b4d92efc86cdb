import { goTo } from '#core/navigation/screens';
import { withWishesInView } from '#search/form-parts/search-issues';
import { newBasket } from '#travel/basket';
import { currentBasket, type SaleTerms } from '#travel/settle';
import type { Travel } from '#travel/travel';
import { isBegun, replaceBasket } from './clear-form';
import { formBasket } from './form-basket';

/** Opens the form with a travel, ready to look for its trains. The text tells that it took the place of what was begun there. */
export function openForm(outbound: Travel, terms: SaleTerms, text: string): void {
  const basket = withWishesInView({
    ...newBasket(outbound.departure),
    journey: { kind: 'oneWay', outbound },
  });
  goTo('/buy');
  const isInUse = isBegun(currentBasket(formBasket.getState(), terms), terms);
  if (isInUse) replaceBasket(formBasket, basket, text);
  else formBasket.setState(basket, true);
}
