/** Measures how long a mid-range phone takes until seats can be tapped on the map of a night train, and how smoothly that moves. */
import { fileURLToPath } from 'node:url';
import type { Page } from '@playwright/test';
import { startAppServer } from '../gateway/server/app-server.ts';
import { connectionsTomorrow } from './connections-tomorrow.ts';
import { chooseStation, median, moveFingers, openPhone, startSlowly } from './slow-phone.ts';

declare global {
  interface Window {
    notePlaces: () => Promise<number>;
  }
}

const runs = 5;
const app = await startAppServer({ port: 0, dist: fileURLToPath(new URL('../dist', import.meta.url)) });
const gdansk = { name: 'Gdańsk Główny', code: 248 };
const zakopane = { name: 'Zakopane', code: 1409 };
const nightTrain = await connectionsTomorrow(gdansk.code, zakopane.code, { rodzajeMiejsc: ['3'] });
app.gateway.faults.add({ path: '*/endpoint/Pociagi', metoda: 'wyszukajPolaczenia', body: nightTrain });
// Long enough that the app has nothing else to do when an answer comes, as with the operator's gateway.
app.gateway.faults.add({ path: '/gateway/grm/*', delay: 1000 });

const tap = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first().tap();

/** From the tap on a button to the places that it leads to. */
async function timeToPlaces(page: Page, button: string | RegExp): Promise<number> {
  // The page has fetched what follows, and rests.
  await page.waitForTimeout(4000);
  const time = page.evaluate(() => window.notePlaces());
  await tap(page, button);
  return time;
}

/** Scrolls through the carriage and back, and enlarges it. */
async function longestFrame(page: Page): Promise<number> {
  await page.waitForTimeout(2000);
  const carriage = await page.locator('[aria-busy]:has(> div > fieldset)').boundingBox();
  if (!carriage) throw new Error('There is no carriage to move');
  const y = carriage.y + carriage.height / 2;
  const at = (x: number) => ({ x, y });
  await page.evaluate(() => window.noteFrames());
  await moveFingers(page, { from: at(340), to: at(60) });
  await moveFingers(page, { from: at(60), to: at(340) });
  await moveFingers(page, { from: at(170), to: at(110) }, { from: at(230), to: at(290) });
  await moveFingers(page, { from: at(110), to: at(170) }, { from: at(290), to: at(230) });
  return page.evaluate(() => window.longestFrame());
}

const measured = { map: [], carriage: [], frame: [] } as Record<string, number[]>;
for (let run = 0; run < runs; run++) {
  const context = await openPhone('note-places.js');
  const page = await startSlowly(context, app.url);
  await chooseStation(page, 'Skąd', gdansk.name);
  await chooseStation(page, 'Dokąd', zakopane.name);
  await tap(page, 'Znajdź połączenie');
  await page.locator('ol button[data-waiting="false"]').tap();
  await tap(page, /^Druga klasa/);
  measured.map?.push(await timeToPlaces(page, 'Wybierz miejsca na planie'));
  measured.carriage?.push(await timeToPlaces(page, /^Wagon 12/));
  measured.frame?.push(await longestFrame(page));
  await context.close();
}
await app.close();

const middle = (name: string) => Math.round(median(measured[name] ?? []));
console.log(`
The seat map of a train with twelve carriages, slowed 4x, without the time of the gateway:
Places that can be tapped            ${middle('map')} ms (aim: 200 ms)
Those of another carriage            ${middle('carriage')} ms (aim: 100 ms)
Longest frame while it moves         ${middle('frame')} ms (aim: 50 ms)`);
