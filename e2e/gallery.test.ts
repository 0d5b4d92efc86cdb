import { readdirSync, readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type { AxeResults } from 'axe-core';
import { type AppServer, startAppServer } from '../gateway/server/app-server.ts';
import { test as base, expect } from './app.ts';

const axe = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8');
const dist = new URL('../.cache/gallery', import.meta.url).pathname;

const test = base.extend<object, { gallery: AppServer }>({
  gallery: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the names of the fixtures from it
    async ({}, use) => {
      const server = await startAppServer({ port: 0, dist });
      await use(server);
      await server.close();
    },
    { scope: 'worker' },
  ],
});

const subjects = readdirSync(new URL('../src/gallery', import.meta.url))
  .filter((file) => file.endsWith('-gallery.tsx'))
  .map((file) => file.replace('-gallery.tsx', ''));

test.use({ viewport: { width: 360, height: 740 } });

function galleryOf(server: AppServer, subject: string, look = 'default', language = 'de'): string {
  return `${server.url}/src/gallery/index.html?subject=${subject}&look=${look}&language=${language}`;
}

for (const subject of subjects) {
  for (const look of ['default', 'dark', 'contrast']) {
    test(`the controls of "${subject}" can be read and used by everybody in the ${look} look`, async ({
      page,
      gallery,
    }) => {
      await page.goto(galleryOf(gallery, subject, look));
      await expect(page.getByRole('heading', { level: 1 })).toBeVisible();
      await page.evaluate(() => document.fonts.ready);
      await page.evaluate(axe);
      const { violations } = await page.evaluate(() =>
        (window as unknown as { axe: { run: () => Promise<AxeResults> } }).axe.run(),
      );
      const serious = violations.filter(({ impact }) => impact === 'serious' || impact === 'critical');
      const found = serious.flatMap(({ id, nodes }) =>
        nodes.map(({ target, failureSummary }) => `${id} ${target}: ${failureSummary}`),
      );
      expect(found).toEqual([]);
    });
  }

  test(`no German word of "${subject}" is cut off on a narrow phone`, async ({ page, gallery }) => {
    await page.goto(galleryOf(gallery, subject));
    await expect(page.getByRole('heading', { level: 1 })).toBeVisible();
    await page.evaluate(() => document.fonts.ready);
    const cutOff = await page.evaluate(() => {
      const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
      const found: string[] = [];
      while (texts.nextNode()) {
        const range = document.createRange();
        range.selectNodeContents(texts.currentNode);
        const { right, left, width } = range.getBoundingClientRect();
        const frame = texts.currentNode.parentElement;
        // What only a screen reader says lies in a frame of one pixel.
        const isShown =
          frame?.checkVisibility({ opacityProperty: true, visibilityProperty: true }) &&
          frame.offsetWidth > 1;
        if (isShown && width > 1 && (right > innerWidth + 1 || left < -1)) {
          found.push(texts.currentNode.textContent ?? '');
        }
      }
      return found;
    });
    expect(cutOff).toEqual([]);
  });
}

test('an option is chosen with the keyboard alone; Escape leaves it as it was', async ({ page, gallery }) => {
  await page.goto(galleryOf(gallery, 'choices', 'default', 'en'));
  const field = page.getByRole('button', { name: /Polski/ });
  await field.focus();
  await page.keyboard.press('Enter');
  await expect(page.getByRole('dialog')).toBeVisible();
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(field).toBeFocused();

  await page.keyboard.press('Enter');
  await expect(page.getByRole('radio', { name: 'Polski' })).toBeFocused();
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(page.getByRole('button', { name: /English/ })).toBeFocused();
});

test('a day is chosen with the keyboard alone', async ({ page, gallery }) => {
  await page.goto(galleryOf(gallery, 'dates', 'default', 'en'));
  const birthday = page.getByRole('button', { name: '29.02.1988' });
  await birthday.focus();
  await page.keyboard.press('Enter');
  const calendar = page.getByRole('dialog');
  await expect(calendar.getByRole('gridcell', { selected: true })).toBeFocused();
  await page.keyboard.press('ArrowRight');
  await page.keyboard.press('Enter');
  await calendar.getByRole('button').last().press('Enter');
  await expect(page.getByRole('button', { name: '01.03.1988' })).toBeVisible();
});
