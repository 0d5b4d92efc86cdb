/** Measures how long a mid-range phone takes from the tap on the icon to a page that can be used. */
import { fileURLToPath } from 'node:url';
import type { Browser, BrowserContext, Page } from '@playwright/test';
import { build } from 'vite';
import { startAppServer } from '../gateway/server/app-server.ts';
import { launchBrowser, median, passFirstRun, screen, slowDown } from './slow-phone.ts';

const network = { latency: 150, bytesPerSecond: 1_600_000 / 8 };
const runs = 5;

interface Start {
  firstPaint: number;
  usable: number;
  /** Compressed bytes that came over the network until the page could be used. */
  script: number;
  everything: number;
}

declare global {
  interface Window {
    usable?: number;
  }
}

async function start(context: BrowserContext, url: string): Promise<{ page: Page; start: Start }> {
  const page = await context.newPage();
  await page.addInitScript({ path: fileURLToPath(new URL('note-first-control.js', import.meta.url)) });
  const devTools = await slowDown(page);
  await devTools.send('Network.enable');
  await devTools.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: network.latency,
    downloadThroughput: network.bytesPerSecond,
    uploadThroughput: network.bytesPerSecond,
  });
  const types = new Map<string, string>();
  const bytes = { Script: 0, all: 0 };
  devTools.on('Network.responseReceived', ({ requestId, type }) => types.set(requestId, type));
  devTools.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    bytes.all += encodedDataLength;
    if (types.get(requestId) === 'Script') bytes.Script += encodedDataLength;
  });
  await page.goto(url, { waitUntil: 'commit' });
  await page.waitForFunction(() => window.usable);
  const [firstPaint, usable] = await page.evaluate(() => [
    performance.getEntriesByName('first-paint')[0]?.startTime ?? 0,
    window.usable ?? 0,
  ]);
  return { page, start: { firstPaint, usable, script: bytes.Script, everything: bytes.all } };
}

function report(name: string, starts: Start[]): void {
  const middle = (of: keyof Start) => median(starts.map((entry) => entry[of]));
  const seconds = (of: keyof Start) => `${(middle(of) / 1000).toFixed(2)} s`.padStart(12);
  const size = (of: keyof Start) => `${Math.round(middle(of) / 1000)} kB`.padStart(12);
  console.log(
    name.padEnd(28) + seconds('firstPaint') + seconds('usable') + size('script') + size('everything'),
  );
}

/** Starts the page with nothing on the device, and once more as somebody who has used it before. */
async function measure(browser: Browser, name: string, url: string, use: (page: Page) => Promise<void>) {
  const cold: Start[] = [];
  const warm: Start[] = [];
  for (let run = 0; run < runs; run++) {
    const context = await browser.newContext(screen);
    const first = await start(context, url);
    cold.push(first.start);
    await use(first.page);
    await first.page.close();
    warm.push((await start(context, url)).start);
    await context.close();
  }
  report(`${name}, cold`, cold);
  report(`${name}, warm`, warm);
}

const emptyPage = fileURLToPath(new URL('empty-page', import.meta.url));
const emptyDist = fileURLToPath(new URL('../.cache/empty-page', import.meta.url));
await build({
  root: emptyPage,
  configFile: false,
  logLevel: 'warn',
  build: { outDir: emptyDist, emptyOutDir: true },
});

const browser = await launchBrowser();
const app = await startAppServer({ port: 0, dist: fileURLToPath(new URL('../dist', import.meta.url)) });
const empty = await startAppServer({ port: 0, dist: emptyDist });

console.log(`${''.padEnd(28)} first paint      usable      script  everything`);
await measure(browser, 'Kolvena', app.url, async (page) => {
  await passFirstRun(page);
  await page.evaluate(() => navigator.serviceWorker.ready);
});
await measure(browser, 'Empty React page', empty.url, async () => undefined);

await browser.close();
await Promise.all([app.close(), empty.close()]);
