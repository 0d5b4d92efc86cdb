import { expect, test } from 'vitest';
import { logIn } from '#core/session/session';
import { session } from '#core/session/session-store';
import { fetchTables } from '#store/fetch-tables';
import { stations } from '#store/tables/station-table';
import { gateway } from '#test-gateway';
import { buyTicket } from './example-purchase';
import { pageAhead, readTicketsAhead } from './tickets-ahead';
import { renewPurchase } from './update/renew-purchase';

test('the wallet never begins with what it held before the last purchase', async () => {
  gateway.beginAnew();
  await fetchTables([stations]);
  await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
  const question = {
    userId: session().userId,
    kind: 'journeys',
    isHistory: false,
    search: '',
    offset: 0,
  } as const;
  const known = () => pageAhead(question)?.page.total;
  await renewPurchase(await buyTicket());
  await readTicketsAhead();
  expect(known()).toBe(1);
  expect(pageAhead({ ...question, userId: 1 })).toBeUndefined();

  await renewPurchase(await buyTicket());
  // Views are told of many changes twice a second.
  await expect.poll(known).toBeUndefined();
  await readTicketsAhead();
  expect(known()).toBe(2);
});
