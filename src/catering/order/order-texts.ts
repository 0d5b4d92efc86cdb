import type { OrderState, OrderStatus } from '#catering/kitchen/catering-service';
import type { SentOrder } from '#catering/kitchen/sent-orders';
import type { TextKey } from '#core/texts/text-keys';
import { t } from '#core/texts/translations';

const states: Readonly<Record<OrderState, TextKey>> = {
  waiting: 'mGastrelStatusWaiting',
  accepted: 'mGastrelStatusAccepted',
  delayed: 'mGastrelStatusDelayed',
  delivered: 'mGastrelStatusDone',
  declined: 'mGastrelStatusCanceled',
};

/** How an order stands. What the kitchen asks has a name of its own. */
export function statusText({ state, name, asksSomething, isAnswered }: OrderStatus): string {
  return asksSomething && !isAnswered ? name : t(states[state]);
}

const sentStates: Readonly<Record<SentOrder['state'], TextKey>> = {
  sending: 'askingKitchen',
  taken: 'mGastrelStatusWaiting',
  unanswered: 'askingKitchen',
  lost: 'mGastrelNotOrdered',
};

/** The same for one that the kitchen doesn't list yet. */
export function sentText({ state }: SentOrder): string {
  return t(sentStates[state]);
}
