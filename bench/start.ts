/** Measures how long a mid-range phone takes from the tap on the icon to a page that can be used. */
import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { gzipSync } from 'node:zlib';
import type { BrowserContext, Page } from '@playwright/test';
import { build } from 'vite';
import { startAppServer } from '../gateway/server/app-server.ts';
import { launchPhone, median, passFirstRun, slowDown } from './slow-phone.ts';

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

/** Starts the page with nothing on the device, and again as somebody who has used it before. */
async function measure(name: string, url: string, use: (page: Page) => Promise<void>) {
  const cold: Start[] = [];
  const warm: Start[] = [];
  for (let run = 0; run < runs; run++) {
    const phone = await launchPhone();
    const first = await start(phone, url);
    cold.push(first.start);
    await use(first.page);
    await first.page.close();
    // The browser keeps the compiled code of what is started a second time.
    const second = await start(phone, url);
    await second.page.close();
    warm.push((await start(phone, url)).start);
    await phone.close();
  }
  report(`${name}, cold`, cold);
  report(`${name}, warm`, warm);
}

interface BuiltFile {
  file: string;
  name?: string;
  imports?: string[];
}

/** Compressed bytes of the scripts without which that of this name can't run. */
function weigh(script: string): number {
  const manifest: Record<string, BuiltFile> = JSON.parse(readFileSync(`${dist}/.vite/manifest.json`, 'utf8'));
  const reached = new Set<string>();
  const visit = (name: string) => {
    if (reached.has(name)) return;
    reached.add(name);
    manifest[name]?.imports?.forEach(visit);
  };
  const first = Object.keys(manifest).find((key) => manifest[key]?.name === script);
  if (!first) throw new Error(`The build has no script ${script}`);
  visit(first);
  const sizes = [...reached].map((name) => gzipSync(readFileSync(`${dist}/${manifest[name]?.file}`)).length);
  return sizes.reduce((sum, size) => sum + size, 0);
}

const dist = fileURLToPath(new URL('../dist', import.meta.url));
const emptyPage = fileURLToPath(new URL('empty-page', import.meta.url));
const emptyDist = fileURLToPath(new URL('../.cache/empty-page', import.meta.url));
await build({
  root: emptyPage,
  configFile: false,
  logLevel: 'error',
  build: { outDir: emptyDist, emptyOutDir: true },
});

const app = await startAppServer({ port: 0, dist });
const empty = await startAppServer({ port: 0, dist: emptyDist });

console.log(`${''.padEnd(28)} first paint      usable      script  everything`);
await measure('Kolvena', app.url, async (page) => {
  await passFirstRun(page);
  await page.evaluate(() => navigator.serviceWorker.ready);
});
await measure('Empty React page', empty.url, async () => undefined);

console.log(
  `\nThe search form weighs ${Math.round(weigh('search-form') / 1000)} kB with all that it imports.`,
);

await Promise.all([app.close(), empty.close()]);
