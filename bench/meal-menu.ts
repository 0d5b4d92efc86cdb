/** Measures how long a mid-range phone takes to show a heavy menu once it has come, and how smoothly a category unfolds. */
import { randomBytes } from 'node:crypto';
import { fileURLToPath } from 'node:url';
import { crc32, deflateSync } from 'node:zlib';
import { startAppServer } from '../gateway/server/app-server.ts';
import { logInAnna } from './full-wallet.ts';
import { median, openPhone, slowDown } from './slow-phone.ts';

declare global {
  interface Window {
    /**
     * Set by note-menu.js. It counts from the end of the answer, so the answer's delay isn't in
     * the result.
     */
    noteMenu: () => Promise<number>;
  }
}

const runs = 7;

/** As heavy as a small photo, as noise can't be packed. */
function picture(width: number): string {
  // A PNG chunk is the length, the name, the data and a checksum. The length counts the data
  // alone, while the checksum covers the name too, so an empty IEND takes 12 bytes with length 0.
  const chunk = (name: string, data: Buffer) => {
    const content = Buffer.concat([Buffer.from(name), data]);
    const [length, sum] = [Buffer.alloc(4), Buffer.alloc(4)];
    length.writeUInt32BE(data.length);
    sum.writeUInt32BE(crc32(content));
    return Buffer.concat([length, content, sum]);
  };
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(width, 4);
  // Eight bits of grey a point.
  header[8] = 8;
  // Each row starts with a zero byte, which means no filter. For a width of 160 that makes 160 ×
  // 161 = 25,760 bytes, which deflate can't shrink, and about 34 kB of base64.
  const lines = Array.from({ length: width }, () => Buffer.concat([Buffer.alloc(1), randomBytes(width)]));
  const signature = Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]);
  const chunks = [
    chunk('IHDR', header),
    chunk('IDAT', deflateSync(Buffer.concat(lines))),
    chunk('IEND', Buffer.alloc(0)),
  ];
  return Buffer.concat([signature, ...chunks]).toString('base64');
}

const dish = (id: number) => ({
  id,
  name: `Zupa pomidorowa z makaronem ${id}`,
  description: 'Gotujemy ją codziennie od nowa. * Alergeny: gluten, seler, mleko',
  capacity: 350,
  price: 19.99,
  imageBase64: picture(160),
  components: ['woda', 'pomidory', 'makaron', 'marchew', 'seler', 'śmietana'].map((name) => ({ name })),
});
/**
 * Numbers run on through the categories: 1 to 12 in the first, 49 to 60 in the last.
 */
const menus = Array.from({ length: 5 }, (_, category) => ({
  name: `Kategoria ${category + 1}`,
  items: Array.from({ length: 12 }, (_, place) => dish(category * 12 + place + 1)),
}));

const app = await startAppServer({ port: 0, dist: fileURLToPath(new URL('../dist', import.meta.url)) });
app.gateway.beginAnew({ hasTickets: true });
app.gateway.faults.add({ path: '/gateway/gastrel/menu/*', delay: 1000, body: { menus } });
const phone = await openPhone('note-menu.js');
await logInAnna(phone, app.url);

const measured = { menu: [], frame: [] } as Record<string, number[]>;
for (let run = 0; run < runs; run++) {
  const page = await phone.newPage();
  await slowDown(page);
  await page.goto(`${app.url}/mgastrel`);
  const train = page.getByRole('button', { name: /Wagon/ }).first();
  await train.waitFor();
  // The page has fetched what follows, and rests.
  await page.waitForTimeout(4000);
  // Not awaited yet, as the menu comes only after the tap; waiting here would never end.
  const menu = page.evaluate(() => window.noteMenu());
  await train.tap();
  measured.menu?.push(await menu);

  await page.waitForTimeout(2000);
  // The name matches as a part of the text, so a tenth category would make it ambiguous and this
  // call would fail.
  const category = await page.getByRole('button', { name: 'Kategoria 1' }).boundingBox();
  if (!category) throw new Error('There is nothing to unfold');
  await page.evaluate(() => window.noteFrames());
  await page.touchscreen.tap(category.x + 40, category.y + category.height / 2);
  await page.waitForTimeout(1000);
  // longestFrame exists only once noteFrames has run, and it also stops the noting.
  measured.frame?.push(await page.evaluate(() => window.longestFrame()));
  await page.close();
}
await phone.close();
await app.close();

/**
 * Of seven sorted times median takes index 3, the fourth; an even number of runs would give the
 * upper of the two middle ones.
 */
const middle = (name: string) => Math.round(median(measured[name] ?? []));
const weight = (JSON.stringify(menus).length / 1e6).toFixed(1);
console.log(`
The menu of a train with 60 dishes and ${weight} MB, slowed 4x:
From the end of its answer to the menu  ${middle('menu')} ms (aim: 150 ms)
Longest frame while a category unfolds  ${middle('frame')} ms (aim: 50 ms)`);
