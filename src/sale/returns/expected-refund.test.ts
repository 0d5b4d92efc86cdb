import { beforeEach, expect, test } from 'vitest';
import { logIn } from '#core/session/session';
import { fetchTables } from '#store/fetch-tables';
import { stations } from '#store/tables/station-table';
import { gateway } from '#test-gateway';
import { buyTicket } from '#tickets/example-purchase';
import { refundInExchange } from './expected-refund';
import { returnTicket } from './return-ticket';

beforeEach(async () => {
  gateway.beginAnew();
  await fetchTables([stations]);
  await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
});

test('for a ticket that is exchanged comes back what was told before', async () => {
  const old = await buyTicket();
  const { transactionNo } = await buyTicket(old);
  const told = refundInExchange([old]);
  expect(told).toBeGreaterThan(0);
  expect(await returnTicket(old, transactionNo)).toMatchObject({ amount: told });
});
