import { Hono } from 'hono';
import type { Books } from './books.ts';

/** Opens the books to anybody. */
export function booksCalls({ transactions, payments }: Books) {
  return new Hono().get('/json', (c) => {
    return c.json({ transactions: [...transactions.values()], payments: [...payments.values()] });
  });
}
