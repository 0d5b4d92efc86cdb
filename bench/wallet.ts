/** Measures how long a mid-range phone with 2,000 purchases takes to show the ticket for the train that runs now. */
import { fileURLToPath } from 'node:url';
import type { Page } from '@playwright/test';
import { anna, fillPhone, logInAnna, serveAppAt } from './full-wallet.ts';
import { launchPhone, median, slowDown } from './slow-phone.ts';

declare global {
  interface Window {
    noteCode: () => Promise<number>;
    noteList: () => Promise<number>;
  }
}

const runs = 7;
const phone = await launchPhone();

const { page: filled, store } = await fillPhone(phone);
await slowDown(filled);
const searches: number[] = [];
for (const word of ['vxa1042', '5000077', 'vxa 13', 'wn5001999', 'vxa', '1077', '1 9']) {
  searches.push(
    await filled.evaluate(([id, text]) => window.searchWallet(id, text), [anna.id, word] as const),
  );
}
await filled.close();

const app = await serveAppAt(store);
// What is stored here was never sold.
app.gateway.faults.add({ path: '*/private/endpoint/Sprzedaz', status: 500 });
await logInAnna(phone, app.url);

for (const file of ['note-tickets.js', 'note-first-control.js']) {
  await phone.addInitScript({ path: fileURLToPath(new URL(file, import.meta.url)) });
}

async function start(): Promise<Page> {
  const page = await phone.newPage();
  await slowDown(page);
  await page.goto(app.url, { waitUntil: 'commit' });
  return page;
}

async function startForm(): Promise<number> {
  const page = await start();
  await page.waitForFunction(() => window.usable);
  const usable = await page.evaluate(() => window.usable ?? 0);
  await page.waitForTimeout(3000);
  await page.close();
  return usable;
}

const measured = { code: [], list: [], withCard: [], withoutCard: [] } as Record<string, number[]>;
for (let run = 0; run < runs; run++) {
  measured.withCard?.push(await startForm());

  const page = await start();
  await page.waitForTimeout(5000);
  const list = page.evaluate(() => window.noteList());
  await page.getByRole('link', { name: 'Moje bilety' }).click();
  measured.list?.push(await list);
  // Without its note the next start knows of no train.
  await page.evaluate(() => localStorage.removeItem('trains'));
  await page.close();
  measured.withoutCard?.push(await startForm());

  await phone.setOffline(true);
  const hurried = await start();
  measured.code?.push(await hurried.evaluate(() => window.noteCode()));
  await hurried.close();
  await phone.setOffline(false);
}
await phone.close();
await app.close();

const middle = (times: readonly number[] = []) => `${Math.round(median(times))} ms`;
console.log(`
A wallet of 2,000 purchases, slowed 4x:
From the start without a network to the code  ${middle(measured.code)} (aim: 2000 ms)
From the tap on "My tickets" to the first      ${middle(measured.list)} (aim: 200 ms)
A search in all purchases                      ${middle(searches)} (aim: 50 ms)
The search form with the current ticket        ${middle(measured.withCard)}, without it ${middle(measured.withoutCard)}`);
