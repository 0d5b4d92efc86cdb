/** Measures how long a mid-range phone with 2,000 purchases takes from the tap on a train to the next screen, or to a question. */
import { fileURLToPath } from 'node:url';
import type { BrowserContext } from '@playwright/test';
import { connectionsTomorrow } from './connections-tomorrow.ts';
import { fillPhone, logInAnna, serveAppAt } from './full-wallet.ts';
import { chooseStation, launchPhone, median, slowDown } from './slow-phone.ts';

declare global {
  interface Window {
    noteNext: () => Promise<{ time: number; isAsked: boolean }>;
  }
}

const runs = 5;
const warsaw = { name: 'Warszawa Centralna', code: 242 };
const lodz = { name: 'Łódź Fabryczna', code: 1014 };
const trains = await connectionsTomorrow(warsaw.code, lodz.code);

/** How long each tap took of somebody who rides there with a season ticket, or has none. */
async function measure({ hasSeasonTicket }: { hasSeasonTicket: boolean }): Promise<readonly number[]> {
  const phone = await launchPhone({ hasTouch: true, isMobile: true });
  const { page: filled, store } = await fillPhone(phone);
  await filled.close();
  const app = await serveAppAt(store);
  app.gateway.beginAnew({ hasTickets: hasSeasonTicket });
  app.gateway.faults.add({ path: '*/endpoint/Pociagi', metoda: 'wyszukajPolaczenia', body: trains });
  await logInAnna(phone, app.url);
  if (hasSeasonTicket) await fetchSeasonTickets(phone, app.url);
  // As long as the operator's sale service may take.
  app.gateway.faults.add({ path: '*/private/endpoint/Sprzedaz', delay: 1000 });
  await phone.addInitScript({ path: fileURLToPath(new URL('note-next.js', import.meta.url)) });
  const times: number[] = [];
  for (let run = 0; run < runs; run++) {
    const page = await phone.newPage();
    await slowDown(page);
    await page.goto(app.url);
    await chooseStation(page, 'Skąd', warsaw.name);
    await chooseStation(page, 'Dokąd', lodz.name);
    // The form has fetched what follows, and rests.
    await page.waitForTimeout(3000);
    await page.getByRole('button', { name: 'Znajdź połączenie' }).tap();
    const train = page.locator('main ol button[data-waiting="false"]').filter({ hasText: 'VXC' }).first();
    await train.waitFor();
    // Somebody in a hurry.
    await page.waitForTimeout(500);
    const next = page.evaluate(() => window.noteNext());
    await train.tap();
    const { time, isAsked } = await next;
    if (isAsked !== hasSeasonTicket) throw new Error(`The traveller was ${isAsked ? '' : 'not '}asked`);
    times.push(time);
    await page.close();
  }
  await phone.close();
  await app.close();
  return times;
}

async function fetchSeasonTickets(phone: BrowserContext, url: string): Promise<void> {
  const page = await phone.newPage();
  await page.goto(`${url}/tickets`);
  await page.getByRole('tab', { name: 'Bilety okresowe' }).tap();
  await page
    .getByRole('button', { name: /^Miesięczny/ })
    .first()
    .waitFor();
  await page.close();
}

const screen = await measure({ hasSeasonTicket: false });
const question = await measure({ hasSeasonTicket: true });
const middle = (times: readonly number[]) => `${Math.round(median(times))} ms`;
console.log(`
From the tap on a train, with 2,000 purchases, slowed 4x:
The next screen for whoever has no season ticket  ${middle(screen)}
The question for whoever has one                  ${middle(question)}`);
