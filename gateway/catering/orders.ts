import type { Language } from '../language.ts';
import { currentTime } from '../warsaw-time.ts';
import type { KitchenTexts } from './ingredients.ts';
import type { Kitchen, PaymentType } from './kitchens.ts';
import type { Dish } from './menu.ts';

export type OrderState = 'waiting' | 'accepted' | 'delayed' | 'question' | 'delivered' | 'declined';

/** What the service calls the states. The app knows them by these words. */
export const stateNames: Readonly<Record<OrderState, KitchenTexts>> = {
  waiting: { pl: 'Oczekuje', en: 'Waiting', de: 'In der Warteschleife', uk: 'Waiting' },
  accepted: { pl: 'Przyjęte', en: 'Accepted', de: 'Akzeptiert', uk: 'Accepted' },
  delayed: { pl: 'Opóźnione', en: 'Delayed', de: 'Verspätet', uk: 'Delayed' },
  question: {
    pl: 'Pytanie z kuchni',
    en: 'A question from the kitchen',
    de: 'Eine Frage aus der Küche',
    uk: 'Запитання з кухні',
  },
  delivered: { pl: 'Zrealizowane', en: 'Processed', de: 'Wurde ausgeführt', uk: 'Processed' },
  declined: { pl: 'Anulowane', en: 'Canceled', de: 'Annulliert', uk: 'Canceled' },
};

export interface Status {
  readonly id: number;
  readonly state: OrderState;
  /** What the cook says of it. */
  readonly message: string;
  /** What the traveller has answered, and when. */
  answer?: { readonly isYes: boolean; readonly at: number };
}

export interface Meal {
  readonly dish: Dish;
  readonly count: number;
  readonly note: string;
}

export interface Order {
  readonly id: number;
  /** The account that it belongs to. */
  readonly owner: number;
  readonly kitchen: Kitchen;
  readonly carriage: string;
  readonly seat: string;
  readonly paymentType: PaymentType;
  readonly vatId: string;
  readonly meals: readonly Meal[];
  readonly language: Language;
  /** In milliseconds since 1970. */
  readonly createdAt: number;
  /** The newest first. */
  statuses: readonly Status[];
  /** Somebody plays the cook, so it moves no more by itself. */
  isInHand: boolean;
  rating?: Readonly<Record<string, number>>;
}

/** In milliseconds. */
export interface CookingTimes {
  /** Until an order is accepted. */
  readonly accepting: number;
  /** From then on until it is delivered. */
  readonly cooking: number;
}

export interface Orders {
  /** Those whose train hasn't arrived yet, the newest first, as they stand by now. */
  readonly all: () => readonly Order[];
  readonly take: (order: Omit<Order, 'id' | 'createdAt' | 'statuses' | 'isInHand'>) => void;
  /** Takes an order in the cook's hand and brings it into a state. */
  readonly move: (order: Order, state: OrderState, message: string) => void;
}

/** In grosze. */
export function priceOf({ meals }: Pick<Order, 'meals'>): number {
  return meals.reduce((sum, { dish, count }) => sum + dish.price * count, 0);
}

export function createOrders({ accepting, cooking }: CookingTimes): Orders {
  let orders: readonly Order[] = [];
  let lastId = 4_100;
  let lastStatusId = 90_000;

  const bring = (order: Order, state: OrderState, message = '') => {
    lastStatusId += 1;
    order.statuses = [{ id: lastStatusId, state, message }, ...order.statuses];
  };
  const cook = (order: Order, now: number) => {
    if (order.isInHand) return;
    if (now - order.createdAt >= accepting && order.statuses.length === 1) bring(order, 'accepted');
    if (now - order.createdAt >= accepting + cooking && order.statuses.length === 2)
      bring(order, 'delivered');
  };

  return {
    all: () => {
      const now = currentTime();
      orders = orders.filter(({ kitchen }) => kitchen.arrival > now);
      for (const order of orders) cook(order, now);
      return orders;
    },
    take: (taken) => {
      lastId += 1;
      const order = { ...taken, id: lastId, createdAt: currentTime(), statuses: [], isInHand: false };
      bring(order, 'waiting');
      orders = [order, ...orders];
    },
    move: (order, state, message) => {
      order.isInHand = true;
      bring(order, state, message);
    },
  };
}
