import { beginBasket } from '#travel/basket-store';

/** What is put together on the first page. It outlives the page, so that a look at the account costs nothing. */
export const formBasket = beginBasket();
