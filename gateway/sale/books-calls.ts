import { Hono } from 'hono';
import type { Account } from '../accounts/account.ts';
import { type Books, nobody } from './books.ts';
import { booksPage } from './books-page.ts';

/** Opens the books to anybody: as a page, and as JSON for tests. */
export function booksCalls(books: Books, accounts: readonly Account[]) {
  return new Hono()
    .get('/', (c) => c.html(booksPage(books, accounts)))
    .get('/json', (c) => {
      const { transactions, payments, returns, invoices } = books;
      return c.json({
        // What a ticket office has sold was paid there.
        transactions: [...transactions.values()].filter(({ owner }) => owner !== nobody),
        payments: [...payments.values()],
        returns,
        invoices,
      });
    });
}
