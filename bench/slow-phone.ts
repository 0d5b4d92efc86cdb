import { type Browser, type BrowserContext, type CDPSession, chromium, type Page } from '@playwright/test';

/** So many times slower than this computer is the phone that is measured for. */
const cpuSlowdown = 4;

export const screen = { viewport: { width: 392, height: 800 }, locale: 'pl-PL' };

const installed = process.env.CHROMIUM ? { executablePath: process.env.CHROMIUM } : {};

export function launchBrowser(): Promise<Browser> {
  return chromium.launch(installed);
}

/** A browser with a new profile on the disk. Unlike a private window it keeps the code that it has compiled. */
export function launchPhone(): Promise<BrowserContext> {
  return chromium.launchPersistentContext('', { ...installed, ...screen });
}

export async function slowDown(page: Page): Promise<CDPSession> {
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: cpuSlowdown });
  return devTools;
}

/** Goes through the first run without an account. */
export async function passFirstRun(page: Page): Promise<void> {
  for (let turned = 0; turned < 3; turned++) await page.getByRole('button', { name: 'Dalej' }).click();
  await page.getByText('Akceptuję regulamin').click();
  await page.getByRole('button', { name: 'Zacznij bez logowania' }).click();
  await page.getByRole('navigation').waitFor();
}

export function median(values: readonly number[]): number {
  const sorted = values.toSorted((one, other) => one - other);
  return sorted[Math.floor(sorted.length / 2)] ?? 0;
}
