import { Hono } from 'hono';
import type { Account } from '../accounts/account.ts';
import type { Books } from './books.ts';
import { booksPage } from './books-page.ts';

/** Opens the books to anybody: as a page, and as JSON for tests. */
export function booksCalls(books: Books, accounts: readonly Account[]) {
  return new Hono()
    .get('/', (c) => c.html(booksPage(books, accounts)))
    .get('/json', (c) => {
      const { transactions, payments, returns, invoices } = books;
      return c.json({
        transactions: [...transactions.values()],
        payments: [...payments.values()],
        returns,
        invoices,
      });
    });
}
