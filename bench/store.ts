/** Measures the local database and the search for a station, in a page that has nothing else to do. */
import type { Page } from '@playwright/test';
import { startAppServer } from '../gateway/server/app-server.ts';
import { buildStorePage, storePage } from './build-store-page.ts';
import { launchBrowser, slowDown } from './slow-phone.ts';
import type { measures } from './store-page/main.ts';

const runs = 7;
const browser = await launchBrowser();
const server = await startAppServer({ port: 0, dist: await buildStorePage() });
const context = await browser.newContext();

/** What comes first in a page takes longer, as it does when the app starts. What is compared gets a page of its own. */
async function openPage(): Promise<Page> {
  const page = await context.newPage();
  await page.goto(`${server.url}/${storePage}`);
  await page.waitForFunction(() => 'measures' in window);
  await measure(page, 'open');
  return page;
}

const times: Record<keyof typeof measures, number[]> = { open: [], replace: [], insert: [], type: [] };

async function measure(page: Page, name: keyof typeof measures): Promise<void> {
  const measured: number | number[] = await page.evaluate(
    (key) => (window as unknown as { measures: typeof measures }).measures[key as 'type'](),
    name,
  );
  times[name].push(...[measured].flat());
}

/** The value below which this share of the times lies. */
function quantile(times: readonly number[], share: number): string {
  const sorted = times.toSorted((one, other) => one - other);
  return `${(sorted[Math.floor(sorted.length * share)] ?? 0).toFixed(1)} ms`;
}

for (let run = 0; run < runs; run++) {
  const replacing = await openPage();
  await measure(replacing, 'replace');
  await replacing.close();

  const page = await openPage();
  await measure(page, 'insert');
  await slowDown(page);
  await measure(page, 'type');
  await page.close();
}
await browser.close();
await server.close();

const { open, replace, insert, type } = times;
console.log(`
Opening the database                 ${quantile(open.slice(1), 0.5)} (the first time, with its schema: ${quantile(open.slice(0, 1), 0)})
Replacing 5,000 stations             ${quantile(replace, 0.5)}
Only inserting the same rows         ${quantile(insert, 0.5)}
One key in the search, slowed 4x     ${quantile(type, 0.5)}, 95th percentile ${quantile(type, 0.95)}`);
