import { html } from 'hono/html';
import type { Account } from '../accounts/account.ts';
import { webPage } from '../web-content/web-page.ts';
import {
  type Books,
  type Movement,
  nobody,
  type Payment,
  type TicketReturn,
  type Transaction,
} from './books.ts';
import { timeText } from './time-text.ts';

const reasons: Readonly<Record<Movement['by'], string>> = {
  traveller: 'paid by the traveller',
  app: 'given back by the app',
  return: 'given back for a returned ticket',
  lapse: 'given back by itself, as nobody had asked for it',
};

/** Shows all that was sold, paid and given back to anybody, the newest first. */
export function booksPage({ transactions, payments, returns }: Books, accounts: readonly Account[]) {
  const traveller = (owner: number) => accounts.find(({ id }) => id === owner)?.email ?? owner;
  // What a ticket office has sold was paid there.
  const sold = [...transactions.values()].filter(({ owner }) => owner !== nobody);
  const moved = [...payments.values()].flatMap(({ movements }) => movements);
  const valid = sum(sold.filter(({ state }) => state === 'paid').map(({ price }) => price));
  const kept = sum(moved.map(({ amount }) => amount));
  const deducted = sum(returns.map(({ paid, refund }) => paid - refund));

  const transactionRow = ({ number, owner, name, price, state, deadline }: Transaction) => html`<section>
    <h2>${number}: ${state}</h2>
    <strong>${name}, ${amountText(price)}</strong>
    <p>${traveller(owner)}, to be paid before ${timeText(deadline)}</p>
  </section>`;
  const paymentRow = ({ number, owner, amount, state, movements, ...payment }: Payment) => html`<section>
    <h2>${number}: ${state}</h2>
    <strong>${amountText(amount)} for ${payment.transactions.join(', ')}</strong>
    <p>${traveller(owner)}, begun at ${timeText(payment.begunAt)}</p>
    ${movements.map(({ at, by, ...moved }) => {
      return html`<p>${amountText(Math.abs(moved.amount))} ${reasons[by]} at ${timeText(at).slice(11)}</p>`;
    })}
  </section>`;
  const returnRow = ({ ticket, paid, refund, exchangedFor, endsAt }: TicketReturn) => html`<section>
    <h2>${ticket}: ${transactions.get(ticket)?.state}</h2>
    <strong>${amountText(refund)} of ${amountText(paid)}, ${amountText(paid - refund)} deducted</strong>
    ${exchangedFor !== null && html`<p>exchanged for ${exchangedFor}</p>`}
    <p>${Number.isFinite(endsAt) ? `given back at ${timeText(endsAt)}` : 'still being looked at'}</p>
  </section>`;

  return webPage(
    'en',
    'Books',
    html`<main>
  <h1>Books</h1>
  <p>Valid tickets cost ${amountText(valid)}. The money taken, less what was given back, is ${amountText(kept)}.
  Of returned tickets ${amountText(deducted)} were deducted.</p>
  <h1>Sold</h1>
  ${sold.toReversed().map(transactionRow)}
  <h1>Returned</h1>
  ${returns.toReversed().map(returnRow)}
  <h1>Payments</h1>
  ${[...payments.values()].toReversed().map(paymentRow)}
</main>`,
  );
}

function sum(amounts: readonly number[]): number {
  return amounts.reduce((whole, amount) => whole + amount, 0);
}

function amountText(amount: number): string {
  return `${(amount / 100).toFixed(2)}\u00a0zł`;
}
