import { fileURLToPath } from 'node:url';
import type { BrowserContext, Page } from '@playwright/test';
import { ticketCode } from '../gateway/documents/ticket-code.ts';
import { type AppServer, startAppServer } from '../gateway/server/app-server.ts';
import { buildStorePage, storePage } from './build-store-page.ts';
import { passFirstRun } from './slow-phone.ts';
import type { fillWallet, searchWallet } from './store-page/wallet.ts';

declare global {
  interface Window {
    fillWallet: typeof fillWallet;
    searchWallet: typeof searchWallet;
  }
}

export const anna = { id: 1001, email: 'anna.nowak@example.com', password: 'Peron4-Tor7!' };

/** Stores 2,000 purchases of Anna's on a phone, in a page that has nothing else to do. */
export async function fillPhone(phone: BrowserContext): Promise<{ page: Page; store: AppServer }> {
  const store = await startAppServer({ port: 0, dist: await buildStorePage() });
  const page = await phone.newPage();
  await page.goto(`${store.url}/${storePage}`);
  await page.waitForFunction(() => 'measures' in window);
  await page.evaluate(
    async ([userId, codePicture]) => {
      const { measures } = window as unknown as { measures: Record<string, () => Promise<unknown>> };
      await measures.open?.();
      await measures.replace?.();
      await window.fillWallet(userId, 2000, codePicture);
    },
    [anna.id, ticketCode('WN 5000001')] as const,
  );
  return { page, store };
}

/** The database belongs to an address, so the app is served where its wallet has been filled. */
export async function serveAppAt({ url, close }: AppServer): Promise<AppServer> {
  await close();
  const dist = fileURLToPath(new URL('../dist', import.meta.url));
  return startAppServer({ port: Number(new URL(url).port), dist });
}

/** Starts the app for the first time, and has Anna log in. */
export async function logInAnna(phone: BrowserContext, url: string): Promise<void> {
  const page = await phone.newPage();
  await page.goto(url);
  await passFirstRun(page);
  await page.getByRole('link', { name: 'Moje konto' }).click();
  await page.getByRole('button', { name: 'Zaloguj się' }).click();
  await page.getByLabel('E-mail').fill(anna.email);
  await page.getByLabel('Hasło', { exact: true }).fill(anna.password);
  await page.getByRole('button', { name: 'Zaloguj się' }).click();
  await page.getByText('Anna Nowak').waitFor();
  await page.evaluate(() => navigator.serviceWorker.ready);
  await page.close();
}
