import { fileURLToPath } from 'node:url';
import { type Browser, type BrowserContext, type CDPSession, chromium, type Page } from '@playwright/test';

declare global {
  interface Window {
    noteFrames: () => void;
    longestFrame: () => number;
  }
}

/** So many times slower than this computer is the phone that is measured for. */
const cpuSlowdown = 4;

export const screen = { viewport: { width: 392, height: 800 }, locale: 'pl-PL' };

const installed = process.env.CHROMIUM ? { executablePath: process.env.CHROMIUM } : {};

export function launchBrowser(): Promise<Browser> {
  return chromium.launch(installed);
}

type PhoneOptions = Parameters<typeof chromium.launchPersistentContext>[1];

/** A browser with a new profile on the disk. Unlike a private window it keeps the code that it has compiled. */
export function launchPhone(options: PhoneOptions = {}): Promise<BrowserContext> {
  return chromium.launchPersistentContext('', { ...installed, ...screen, ...options });
}

/** A phone with fingers, whose pages note what a script of this folder measures, and their frames. */
export async function openPhone(script: string, options: PhoneOptions = {}): Promise<BrowserContext> {
  const context = await launchPhone({ hasTouch: true, isMobile: true, ...options });
  for (const file of [script, 'note-frames.js']) {
    await context.addInitScript({ path: fileURLToPath(new URL(file, import.meta.url)) });
  }
  return context;
}

/** Starts the app slowed down, for somebody who has used it before. */
export async function startSlowly(context: BrowserContext, url: string): Promise<Page> {
  const newcomer = await context.newPage();
  await newcomer.goto(url);
  await passFirstRun(newcomer);
  await newcomer.evaluate(() => navigator.serviceWorker.ready);
  await newcomer.close();

  const page = await context.newPage();
  await slowDown(page);
  await page.goto(url);
  return page;
}

export async function chooseStation(page: Page, label: string, name: string): Promise<void> {
  await page.getByRole('button', { name: label }).first().tap();
  await page.getByRole('combobox').fill(name);
  await page.getByRole('option', { name }).first().tap();
}

interface Point {
  x: number;
  y: number;
}

/** Moves fingers over the screen, each from one point to another. What they have moved runs on for a moment. */
export async function moveFingers(page: Page, ...fingers: { from: Point; to: Point }[]): Promise<void> {
  const devTools = await page.context().newCDPSession(page);
  const steps = 10;
  const after = (step: number) =>
    fingers.map(({ from, to }, id) => ({
      id,
      x: from.x + ((to.x - from.x) * step) / steps,
      y: from.y + ((to.y - from.y) * step) / steps,
    }));
  await devTools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: after(0) });
  for (let step = 1; step <= steps; step++) {
    await devTools.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: after(step) });
  }
  await devTools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await devTools.detach();
  await page.waitForTimeout(500);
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
