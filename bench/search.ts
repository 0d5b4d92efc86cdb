/** Measures how long a mid-range phone takes from the tap on "search" to the connections, and how smoothly these scroll. */
import { fileURLToPath } from 'node:url';
import type { Page } from '@playwright/test';
import { startAppServer } from '../gateway/server/app-server.ts';
import { connectionsTomorrow } from './connections-tomorrow.ts';
import { chooseStation, median, moveFingers, openPhone, passFirstRun, startSlowly } from './slow-phone.ts';

/**
 * Milliseconds since the tap, as note-search.js resolves them. The connection's time leaves out
 * the request for the trains: cards drawn 1,250 ms after the tap and a request of 1,010 ms give
 * 240.
 */
interface SearchTimes {
  screen: number;
  connection: number;
}

declare global {
  interface Window {
    noteSearch: () => Promise<SearchTimes>;
  }
}

const runs = 5;
const warsaw = { name: 'Warszawa Centralna', code: 242 };
const krakow = { name: 'Kraków Główny', code: 40 };

const [there, back] = await Promise.all([
  connectionsTomorrow(warsaw.code, krakow.code),
  connectionsTomorrow(krakow.code, warsaw.code),
]);
const app = await startAppServer({ port: 0, dist: fileURLToPath(new URL('../dist', import.meta.url)) });

/** Long enough that the app has nothing else to do when the answer comes, as with the operator's gateway. */
function answerSearches(body: object): void {
  // Both directions share one path, so the answer for the other one has to go first.
  app.gateway.faults.clear();
  app.gateway.faults.add({ path: '*/endpoint/Pociagi', delay: 1000, body });
}

async function search(page: Page): Promise<SearchTimes> {
  // The form has fetched what follows, and rests.
  await page.waitForTimeout(2000);
  // The listener for the tap must be there before the tap, and awaiting it here would wait for a
  // tap that never comes.
  const times = page.evaluate(() => window.noteSearch());
  await page.getByRole('button', { name: 'Znajdź połączenie' }).tap();
  return times;
}

/** Bytes of compressed script that come over the network from the search form to the first connections. */
async function weighSearch(): Promise<number> {
  // The service worker would fetch everything ahead.
  const context = await openPhone('note-search.js', { serviceWorkers: 'block' });
  const page = await context.newPage();
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Network.enable');
  // The type of a file comes with its response and its size only when it has loaded, so the
  // request's id joins the two.
  const scripts = new Set<string>();
  let bytes = 0;
  devTools.on(
    'Network.responseReceived',
    ({ requestId, type }) => type === 'Script' && scripts.add(requestId),
  );
  devTools.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    if (scripts.has(requestId)) bytes += encodedDataLength;
  });
  await page.goto(app.url);
  await passFirstRun(page);
  // What the start and the first run loaded is taken off: 300,000 bytes here and 380,000 at the
  // end would give 80,000.
  const before = bytes;
  await chooseStation(page, 'Skąd', warsaw.name);
  await chooseStation(page, 'Dokąd', krakow.name);
  await search(page);
  await context.close();
  return bytes - before;
}

async function scrollThroughAll(page: Page): Promise<number> {
  const later = page.getByRole('button', { name: 'Późniejsze połączenia' });
  while (await later.isVisible()) await later.tap();
  // The prices come one after the other.
  await page.locator('[data-waiting="true"]').first().waitFor({ state: 'detached' });
  await page.waitForTimeout(1000);
  await page.evaluate(() => window.noteFrames());
  const first = page.locator('main ol button[aria-pressed]').first();
  // Counted from the top of the viewport. A button that has no box counts as not above, which ends
  // the loop below.
  const isAbove = async () => ((await first.boundingBox())?.y ?? 0) < 0;
  if (!(await isAbove())) throw new Error('There is nothing to scroll through');
  // Fingers that move down bring the list back up to its start. Each swipe covers 550 px, so from
  // -1,200 it takes about three.
  while (await isAbove()) await moveFingers(page, { from: { x: 200, y: 150 }, to: { x: 200, y: 700 } });
  return page.evaluate(() => window.longestFrame());
}

answerSearches(there);
const weight = await weighSearch();
const measured = { screen: [], first: [], later: [], frame: [] } as Record<string, number[]>;
for (let run = 0; run < runs; run++) {
  // The run before has left the answer for the way back.
  answerSearches(there);
  // A new profile each time, so that nothing compiled or stored by an earlier run speeds up the
  // first search.
  const context = await openPhone('note-search.js');
  const page = await startSlowly(context, app.url);
  await chooseStation(page, 'Skąd', warsaw.name);
  await chooseStation(page, 'Dokąd', krakow.name);
  const first = await search(page);
  measured.screen?.push(first.screen);
  measured.first?.push(first.connection);
  await page.goBack();
  // Changed before the stations are swapped, so that no request for the way back gets the trains
  // of the way there.
  answerSearches(back);
  await page.getByRole('button', { name: 'Zamień stacje' }).tap();
  measured.later?.push((await search(page)).connection);
  measured.frame?.push(await scrollThroughAll(page));
  await context.close();
}
await app.close();

/**
 * The third of five sorted times, so one slow run doesn't shift it much.
 */
const middle = (name: string) => Math.round(median(measured[name] ?? []));
console.log(`
A search with 60 connections, slowed 4x, without the time of the gateway:
First search: its screen             ${middle('screen')} ms
First search: the first connection   ${middle('first')} ms (aim: 100 ms)
A later search                       ${middle('later')} ms (aim: 100 ms)
Longest frame while scrolling        ${middle('frame')} ms (aim: 50 ms)
Script that the first search adds    ${Math.round(weight / 1000)} kB`);
