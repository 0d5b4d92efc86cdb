import { createStore, type StoreApi } from 'zustand';
import { amountText, type Dish, type MenuCategory, type PaymentAtSeat } from './catering-service';
import type { CartDish, TrainWithKitchen } from './sent-orders';

/** What somebody puts together to have it brought to their seat. */
export interface Cart {
  /** Where it goes: the traveller may sit somewhere else than their ticket says. */
  readonly train: TrainWithKitchen;
  /** Each dish is there once. */
  readonly dishes: readonly CartDish[];
  readonly paymentType: PaymentAtSeat | undefined;
  /** Nothing where no receipt is wanted. */
  readonly vatId: string | undefined;
}

/** Menu and basket work on the same one. */
export type CartStore = StoreApi<Cart>;

/** Begins with nothing, or with what was put together before and never reached the kitchen. */
export function beginCart(order: Pick<Cart, 'train'> & Partial<Cart>): CartStore {
  const { train, dishes = [], paymentType, vatId } = order;
  return createStore<Cart>(() => ({ train, dishes, paymentType, vatId: vatId || undefined }));
}

/** In grosze. */
export const smallestOrder = 2_000;
/** As many of one dish as are brought. */
export const mostOfOneDish = 10;

export function priceOf({ dishes }: Pick<Cart, 'dishes'>): number {
  return dishes.reduce((sum, { price, count }) => sum + price * count, 0);
}

export function piecesIn({ dishes }: Pick<Cart, 'dishes'>): number {
  return dishes.reduce((sum, { count }) => sum + count, 0);
}

/** One more of a dish. What has no number or no price can't be ordered, and of no dish more than ten. */
export function withDish(cart: Cart, dish: Dish): Cart {
  const { id, name, price } = dish;
  if (id === undefined || price === undefined) return cart;
  const before = cart.dishes.find((other) => other.id === id);
  if (before) return withChange(cart, id, { count: Math.min(before.count + 1, mostOfOneDish) });
  const added = { id, name, amount: amountText(dish), price, count: 1, note: '' };
  return { ...cart, dishes: [...cart.dishes, added] };
}

export function canOrder({ id, price }: Dish): boolean {
  return id !== undefined && price !== undefined;
}

export function withoutDish(cart: Cart, id: number): Cart {
  return { ...cart, dishes: cart.dishes.filter((dish) => dish.id !== id) };
}

export function withChange(cart: Cart, id: number, change: Partial<Pick<CartDish, 'count' | 'note'>>): Cart {
  return { ...cart, dishes: cart.dishes.map((dish) => (dish.id === id ? { ...dish, ...change } : dish)) };
}

/** The cart at the menu's prices and in its language, without what has left it. */
export function asOnMenu(cart: Cart, menu: readonly MenuCategory[]): Cart {
  const offered = menu.flatMap(({ dishes }) => dishes);
  return {
    ...cart,
    dishes: cart.dishes.flatMap((dish) => {
      const found = offered.find(({ id }) => id === dish.id);
      if (found?.price === undefined) return [];
      return [{ ...dish, name: found.name, amount: amountText(found), price: found.price }];
    }),
  };
}
