import { expect, test } from 'vitest';
import type { Order, OrderState, OrderStatus } from './catering-service';
import { currentOrder } from './orders';

function order(id: number, state: OrderState, status: Partial<OrderStatus> = {}): Order {
  const present = { id, name: state, state, message: '', asksSomething: false, isAnswered: false };
  const statuses = [{ ...present, isAnnounced: false, ...status }];
  return { id, carriage: '12', seat: '41', price: 1_999, paymentType: 'card', dishes: [], statuses };
}

const asked = order(1, 'delayed', { asksSomething: true });
const answered = order(1, 'delayed', { asksSomething: true, isAnswered: true });

test.each<[string, Order[], number]>([
  ['the newest that is cooked', [order(3, 'declined'), order(2, 'waiting'), order(1, 'accepted')], 2],
  ['the one that the kitchen asks about', [order(2, 'waiting'), asked], 1],
  ['the newest again after the answer', [order(2, 'waiting'), answered], 2],
  ['the newest of all where none is cooked', [order(2, 'declined'), order(1, 'declined')], 2],
])('of several orders the app shows %s', (_, orders, shown) => {
  expect(currentOrder(orders)?.id).toBe(shown);
});
