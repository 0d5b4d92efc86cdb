/** Measures how long a mid-range phone takes to show thirty prices of cheap tickets, once it has them. */
import { fileURLToPath } from 'node:url';
import type { Page } from '@playwright/test';
import { startAppServer } from '../gateway/server/app-server.ts';
import { ticketHunters } from '../gateway/ticket-hunters/ticket-hunters.ts';
import { warsawNow } from '../gateway/warsaw-time.ts';
import { median, openPhone, startSlowly } from './slow-phone.ts';

declare global {
  interface Window {
    notePrices: () => Promise<number>;
  }
}

const runs = 5;

/** What there is from Warszawa Centralna to anywhere tomorrow, so that it doesn't matter how late it is today. */
async function ticketsTomorrow(): Promise<object> {
  const question = {
    date: warsawNow().toPlainDate().add({ days: 1 }).toString(),
    fromStations: [5_150_242],
    toStations: [],
    maxNoOfResults: 30,
    maxPriceFilter: 30_000,
    minPriceFilter: 0,
    pageNumber: 1,
    usePopularity: true,
    sortingRequest: [],
    trainCategoriesFilter: ['VXA', 'VXB', 'VXC', 'VXD'],
    trainClassFilter: [1, 2],
  };
  const asked = { method: 'POST', body: JSON.stringify(question) };
  return (await ticketHunters().request('/ticket-hunters/get', asked)).json();
}

const body = await ticketsTomorrow();
const app = await startAppServer({ port: 0, dist: fileURLToPath(new URL('../dist', import.meta.url)) });
// Long enough that the app has nothing else to do when the answer comes, as with the operator's gateway.
app.gateway.faults.add({ path: '*/ticket-hunters/get', delay: 1000, body });

async function timeAfter(page: Page, button: string): Promise<number> {
  await page.waitForTimeout(2000);
  const time = page.evaluate(() => window.notePrices());
  await page.getByRole('button', { name: button }).tap();
  return time;
}

const first: number[] = [];
const later: number[] = [];
for (let run = 0; run < runs; run++) {
  const context = await openPhone('note-prices.js');
  const page = await startSlowly(context, app.url);
  await page.getByRole('button', { name: 'Tanie bilety' }).tap();
  await page.getByRole('button', { name: 'Skąd' }).tap();
  await page.getByRole('combobox').fill('Warszawa Centralna');
  await page.getByRole('option').first().tap();
  first.push(await timeAfter(page, 'Znajdź połączenie'));
  await page.goBack();
  // Another question, so that no answer is known.
  await page.getByRole('button', { name: 'Zamień stacje' }).tap();
  later.push(await timeAfter(page, 'Znajdź połączenie'));
  await context.close();
}
await app.close();

console.log(`
Thirty prices of cheap tickets, slowed 4x, from the end of the answer:
The first search   ${Math.round(median(first))} ms (aim: 100 ms)
A later one        ${Math.round(median(later))} ms (aim: 100 ms)`);
