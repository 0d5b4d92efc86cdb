import * as v from 'valibot';
import { expect, test } from 'vitest';
import { postSale } from '#core/gateway/sale-api';
import { logIn } from '#core/session/session';
import { fetchTables } from '#store/fetch-tables';
import { stations } from '#store/tables/station-table';
import { gateway } from '#test-gateway';
import { buyTicket } from '#tickets/example-purchase';
import { endedRefunds } from './refund-under-way';
import { renewPurchase } from './renew-purchase';

test('a refund that was begun has ended once the service says so, and is told once', async () => {
  gateway.beginAnew();
  await fetchTables([stations]);
  await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
  const bought = await buyTicket();
  const { tickets = [] } = (await renewPurchase(bought)) ?? {};
  const begun = tickets.map((ticket) => ({ ...ticket, refundStarted: true }));
  expect(await endedRefunds(begun)).toEqual([]);
  const { transactionNo: transakcjaNr } = bought;
  const { kwotaZwrotu } = await postSale(
    { metoda: 'zwrocBilet', transakcjaNr, biletSeria: null, biletNr: null, wymianaTransakcjaNr: null },
    v.object({ kwotaZwrotu: v.number() }),
  );
  const ended = await endedRefunds(begun);
  expect(ended).toMatchObject([{ ticketNo: bought.ticketNo, refund: { gross: kwotaZwrotu } }]);
  expect(await endedRefunds(ended)).toEqual([]);
});
