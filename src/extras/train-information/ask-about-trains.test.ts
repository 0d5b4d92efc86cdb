/*
 * Runs the update task for a bought ticket while the service gives no answer, then a 404, then a
 * notice. Only the first makes the task throw, which is what has it repeated.
 */
import { expect, test } from 'vitest';
import { logIn } from '#core/session/session';
import { fetchTables } from '#store/fetch-tables';
import { find } from '#store/table';
import { stations } from '#store/tables/station-table';
import { trainInformation } from '#store/tables/traveller-tables';
import { gateway } from '#test-gateway';
import { buyTicket } from '#tickets/example-purchase';
import { downloadPurchase } from '#tickets/update/renew-purchase';
import { trainInformationTask } from './ask-about-trains';

const path = '*/train-information/*';
const notice = {
  date: '2027-01-01 00:00:00',
  validFrom: '2027-01-01 00:00:00',
  validTo: '2027-01-01 23:59:59',
  information: [{ language: 'PL', message: 'Autobus' }],
};

test('the trains of all tickets are asked about, again for want of a network only', async () => {
  // The order counts: a question needs both stations from this table, and the task finds tickets
  // by the user who is logged in.
  await fetchTables([stations]);
  await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
  await downloadPurchase((await buyTicket()).transactionNo);

  gateway.faults.add({ path, drop: true });
  await expect(trainInformationTask.update()).rejects.toThrow('noConnection');
  gateway.faults.clear();
  gateway.faults.add({ path, status: 404 });
  await trainInformationTask.update();
  gateway.faults.clear();
  gateway.faults.add({ path, body: { trainInformation: [notice] } });
  await trainInformationTask.update();
  // A failed request throws before anything is stored, so this row comes from the last run.
  expect(await find(trainInformation)).toHaveLength(1);
});
