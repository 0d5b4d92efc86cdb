/** Measures how long a mid-range phone with 2,000 purchases takes to show the ticket for the train that runs now. */
import { fileURLToPath } from 'node:url';
import type { Page } from '@playwright/test';
import { ticketCode } from '../gateway/documents/ticket-code.ts';
import { startAppServer } from '../gateway/server/app-server.ts';
import { buildStorePage, storePage } from './build-store-page.ts';
import { launchPhone, median, passFirstRun, slowDown } from './slow-phone.ts';
import type { fillWallet, searchWallet } from './store-page/wallet.ts';

declare global {
  interface Window {
    fillWallet: typeof fillWallet;
    searchWallet: typeof searchWallet;
    noteCode: () => Promise<number>;
    noteList: () => Promise<number>;
  }
}

const runs = 7;
const anna = { id: 1001, email: 'anna.nowak@example.com', password: 'Peron4-Tor7!' };
const phone = await launchPhone();

// The database belongs to an address, so the app is served where its wallet has been filled.
const store = await startAppServer({ port: 0, dist: await buildStorePage() });
const filling = await phone.newPage();
await filling.goto(`${store.url}/${storePage}`);
await filling.waitForFunction(() => 'measures' in window);
await filling.evaluate(
  async ([userId, codePicture]) => {
    const { measures } = window as unknown as { measures: Record<string, () => Promise<unknown>> };
    await measures.open?.();
    await measures.replace?.();
    await window.fillWallet(userId, 2000, codePicture);
  },
  [anna.id, ticketCode('WN 5000001')] as const,
);
await slowDown(filling);
const searches: number[] = [];
for (const word of ['vxa1042', '5000077', 'vxa 13', 'wn5001999', 'vxa', '1077', '1 9']) {
  searches.push(
    await filling.evaluate(([id, text]) => window.searchWallet(id, text), [anna.id, word] as const),
  );
}
await filling.close();
await store.close();

const dist = fileURLToPath(new URL('../dist', import.meta.url));
const app = await startAppServer({ port: Number(new URL(store.url).port), dist });
// What is stored here was never sold.
app.gateway.faults.add({ path: '*/private/endpoint/Sprzedaz', status: 500 });
const first = await phone.newPage();
await first.goto(app.url);
await passFirstRun(first);
await first.getByRole('link', { name: 'Moje konto' }).click();
await first.getByRole('button', { name: 'Zaloguj się' }).click();
await first.getByLabel('E-mail').fill(anna.email);
await first.getByLabel('Hasło', { exact: true }).fill(anna.password);
await first.getByRole('button', { name: 'Zaloguj się' }).click();
await first.getByText('Anna Nowak').waitFor();
await first.evaluate(() => navigator.serviceWorker.ready);
await first.close();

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
