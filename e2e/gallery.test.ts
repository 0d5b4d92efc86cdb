import { readdirSync, readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type { Page } from '@playwright/test';
import type { AxeResults } from 'axe-core';
import { drawDocument } from '../gateway/documents/paper.ts';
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
test.afterEach(({ gallery }) => gallery.gateway.beginAnew());

function galleryOf(server: AppServer, subject: string, language = 'de'): string {
  return `${server.url}/src/gallery/index.html?subject=${subject}&language=${language}`;
}

/** What axe finds that keeps somebody from reading or using the page in a look. */
async function barriersIn(page: Page, look: string): Promise<string[]> {
  const { violations } = await page.evaluate(async (wanted) => {
    document.documentElement.dataset.look = wanted;
    const changes = document.getAnimations().filter((animation) => animation instanceof CSSTransition);
    // One that is overtaken by another change ends as a failure.
    await Promise.allSettled(changes.map(({ finished }) => finished));
    return (window as unknown as { axe: { run: () => Promise<AxeResults> } }).axe.run();
  }, look);
  return violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .flatMap(({ id, nodes }) =>
      nodes.map(({ target, failureSummary }) => `${look}: ${id} ${target}: ${failureSummary}`),
    );
}

function cutOffTexts(): string[] {
  const isInSwipedRow = (element: Element | null): boolean => {
    if (!element) return false;
    const { scrollSnapType, touchAction } = getComputedStyle(element);
    return (
      scrollSnapType.startsWith('x') ||
      touchAction.startsWith('pan-x') ||
      isInSwipedRow(element.parentElement)
    );
  };
  const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  const found: string[] = [];
  while (texts.nextNode()) {
    const range = document.createRange();
    range.selectNodeContents(texts.currentNode);
    const { right, left, width } = range.getBoundingClientRect();
    const frame = texts.currentNode.parentElement;
    // What only a screen reader says lies in a frame of one pixel.
    const isShown =
      frame?.checkVisibility({ opacityProperty: true, visibilityProperty: true }) && frame.offsetWidth > 1;
    if (isShown && width > 1 && (right > innerWidth + 1 || left < -1) && !isInSwipedRow(frame)) {
      found.push(texts.currentNode.textContent ?? '');
    }
  }
  return found;
}

for (const subject of subjects) {
  test(`everybody can read and use "${subject}" in each look, in German on a narrow phone`, async ({
    page,
    gallery,
  }) => {
    // Some show what the gateway answers.
    await page.goto(galleryOf(gallery, subject), { waitUntil: 'networkidle' });
    await expect(page.getByRole('heading', { level: 1, name: subject, exact: true })).toBeVisible();
    expect(await page.evaluate(cutOffTexts)).toEqual([]);
    await page.evaluate(axe);
    for (const look of ['default', 'dark', 'contrast']) {
      expect.soft(await barriersIn(page, look)).toEqual([]);
    }
  });
}

test('a paid season ticket shows its days and its route, and is no journey for the calendar', async ({
  page,
  gallery,
}) => {
  await page.goto(galleryOf(gallery, 'success', 'en'));
  const sale = (title: string) =>
    page.locator('section', { has: page.getByRole('heading', { level: 2, name: title, exact: true }) });
  await expect(sale('There and back').getByRole('button', { name: 'Add to calendar' })).toHaveCount(2);
  const season = sale('A season ticket');
  await expect(season).toContainText('Your new ticket');
  await expect(season).toContainText(/Valid from\s*15 Jan.*Valid until\s*14 Feb/);
  await expect(season).not.toContainText(/journey|seat/i);
  await expect(season.getByRole('button', { name: 'Add to calendar' })).toHaveCount(0);
});

test('an option is chosen with the keyboard alone; Escape leaves it as it was', async ({ page, gallery }) => {
  await page.goto(galleryOf(gallery, 'choices', 'en'));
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
  await page.goto(galleryOf(gallery, 'dates', 'en'));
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

test('what is typed into a filled birth date replaces it, with a keyboard and by touch', async ({
  browser,
  gallery,
}) => {
  const page = await browser.newPage({ hasTouch: true });
  await page.goto(galleryOf(gallery, 'fields', 'en'));
  const field = page.getByLabel('Birth date');
  await field.pressSequentially('05032010');
  await page.keyboard.press('Tab');
  await expect(field).toHaveValue(/^05.03.2010 \(\d+ years\)$/);

  await page.keyboard.press('Shift+Tab');
  await expect.poll(() => selectedText(page)).toBe('05.03.2010');
  await page.keyboard.type('06042011');
  await page.keyboard.press('Tab');
  await expect(field).toHaveValue(/^06.04.2011 /);

  await field.tap();
  await expect.poll(() => selectedText(page)).toBe('06.04.2011');
  await page.keyboard.type('07');
  await expect(field).toHaveValue('07.');
});

function selectedText(page: Page): Promise<string | undefined> {
  return page.evaluate(() => getSelection()?.toString());
}

test('several chosen options have a line each, until one takes their place', async ({ page, gallery }) => {
  await page.goto(galleryOf(gallery, 'choices', 'en'));
  const field = page.getByRole('button', { name: 'Gesprochene Sprachen' });
  const options = page.getByRole('dialog').getByRole('group');
  await field.click();
  await expect(options.getByRole('checkbox', { checked: true })).toHaveCount(2);
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(field).toHaveText(/Українська\s*Deutsch/);

  await field.click();
  await options.getByRole('checkbox', { name: 'Deutsch' }).click();
  await expect(options.getByRole('radio', { checked: true })).toHaveAccessibleName('Deutsch');
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(field).toHaveText(/Sprachen\s*Deutsch/);
});

test('a button that names what is missing leads there', async ({ page, gallery }) => {
  await page.goto(galleryOf(gallery, 'frame', 'en'));
  const button = page.getByRole('button', { name: 'Ermäßigung wählen' });
  await expect(button).toBeEnabled();
  await button.focus();
  await page.keyboard.press('Enter');
  await expect(page.getByRole('dialog')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(button).toBeFocused();
});

test('a traveller changes the company on their invoices, and gets an invoice', async ({ page, gallery }) => {
  await page.goto(galleryOf(gallery, 'invoices', 'en'));
  await page.getByRole('button', { name: 'Log in as Anna' }).click();
  await page.getByRole('button', { name: 'Pracownia Wisła' }).click();

  const number = page.getByLabel('VAT number (NIP)');
  await number.fill('1004005006');
  await expect(page.getByText('Found in the company register')).toBeVisible();
  await expect(page.getByLabel('Town or city')).toHaveValue('Teremiski');
  await number.fill('1002003003');
  await page.getByRole('radio', { name: /Opole/ }).check();
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByLabel('Town or city')).toHaveValue('Opole');

  const consent = page.getByLabel('Send my invoices by e-mail');
  await consent.click();
  await expect(consent).not.toBeChecked();
  const save = page.getByRole('button', { name: 'Agree to e-mail invoices Save' });
  await save.press('Enter');
  await expect(consent).toBeFocused();
  await consent.click();
  await page.getByRole('button', { name: 'Save', exact: true }).click();
  await expect(page.getByText('Your billing details are saved.')).toBeVisible();
  await expect(page.getByText('ul. Krakowska 31, 45-075 Opole')).toBeVisible();

  await page.getByRole('button', { name: 'Get an invoice' }).click();
  await expect(page.getByText('2 tickets')).toBeVisible();
  await page.getByRole('button', { name: 'Get the invoice' }).click();
  await expect(page.getByText('Your invoices are ready.')).toBeVisible();

  await page.getByRole('button', { name: 'Show: FVK 0000002' }).click();
  await expect(page.getByRole('region', { name: 'Page 1 of 1' })).toContainText('FVK 0000002');
  await page.getByRole('banner').getByRole('button', { name: 'Close' }).click();
  const names: string[] = [];
  page.on('download', (download) => names.push(download.suggestedFilename()));
  await page.getByRole('button', { name: 'Share all' }).click();
  const saved = ['FVK-0000001.pdf', 'FVK-0000002.pdf', 'NK-0000001.pdf', 'NK-0000002.pdf'];
  await expect.poll(() => names.toSorted()).toEqual(saved);
});

test('a document behind a link is read page by page, and larger between two fingers', async ({
  page,
  gallery,
}) => {
  const heading = { title: 'Prices', number: '2027', language: 'en', foot: '' } as const;
  const body = drawDocument(heading, (paper) => {
    for (const part of ['First', 'Second', 'Third']) {
      paper.write(`${part} part`);
      paper.gap(500);
    }
  });
  await page.route('**/terms/en.html', (route) => {
    return route.fulfill({ contentType: 'text/html', body: '<a href="/prices.pdf?year=2027">Prices</a>' });
  });
  await page.goto(galleryOf(gallery, 'pictures', 'en'));
  await page.getByRole('button', { name: 'A page of the app’s own' }).click();
  await page.frameLocator('iframe').getByRole('link', { name: 'Prices' }).click();
  await expect(page.getByText('Something went wrong.')).toBeVisible();

  await page.route('**/prices.pdf?year=2027', (route) =>
    route.fulfill({ contentType: 'application/pdf', body }),
  );
  await page.getByRole('button', { name: 'Try again' }).click();
  const first = page.getByRole('region', { name: 'Page 1 of 3' });
  await expect(first).toContainText('First part');
  await page.getByRole('button', { name: 'Next page' }).click();
  await expect(page.getByRole('region', { name: 'Page 2 of 3' })).toContainText('Second part');
  await expect(page.getByRole('region', { name: 'Page 2 of 3' })).toBeInViewport({ ratio: 0.9 });
  await page.getByRole('button', { name: 'Last page' }).click();
  await expect(page.getByRole('status').filter({ hasText: 'Page 3 of 3' })).toBeVisible();
  await page.getByRole('button', { name: 'First page' }).click();
  await expect(first).toBeInViewport({ ratio: 0.9 });

  const widthOf = async () => (await first.boundingBox())?.width ?? 0;
  const before = await widthOf();
  const devTools = await page.context().newCDPSession(page);
  for (const [type, distance] of [
    ['touchStart', 40],
    ['touchMove', 60],
    ['touchMove', 80],
  ] as const) {
    const touchPoints = [-distance, distance].map((way, id) => ({ x: 180 + way, y: 300, id }));
    await devTools.send('Input.dispatchTouchEvent', { type, touchPoints });
  }
  await expect.poll(widthOf).toBeCloseTo(2 * before, -1);
  await page.getByRole('banner').getByRole('button', { name: 'Close' }).click();
  await expect(page.frameLocator('iframe').getByRole('link', { name: 'Prices' })).toBeVisible();
});

test('nothing in the drawing of a carriage runs, loads or can be reached', async ({ page, gallery }) => {
  const reached: string[] = [];
  await page.route(/mischief/, (route) => {
    reached.push(route.request().url());
    return route.fulfill();
  });
  // Pictures of another frame are only heard of when they can't be loaded.
  page.on('console', (message) => reached.push(message.location().url));
  await page.goto(galleryOf(gallery, 'carriage', 'en'), { waitUntil: 'networkidle' });
  const carriage = page.getByRole('group', { name: 'Carriage 5' });
  // Beside the places one touches the drawing.
  const { x, y, width, height } = (await carriage.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
  await page.touchscreen.tap(x + width - 30, y + height / 2);
  await carriage.getByRole('button').first().focus();
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: 'Zoom out' }).first()).toBeFocused();
  await page.keyboard.press('Enter');
  expect(reached.filter((address) => address.includes('mischief'))).toEqual([]);
});

test('a seat is chosen with the keyboard alone, also while others choose', async ({ page, gallery }) => {
  await page.goto(galleryOf(gallery, 'carriage', 'en'));
  const carriage = page.getByRole('group', { name: 'Carriage 5' });
  const place = (name: string) => carriage.getByRole('button', { name, exact: true });
  const frame = await page.locator('[aria-busy] iframe').elementHandle();
  await expect(place('63, Quiet zone')).toBeInViewport({ ratio: 1 });

  await page.getByRole('link', { name: 'de', exact: true }).focus();
  await page.keyboard.press('Tab');
  await expect(place('63, Quiet zone')).toBeFocused();
  await page.keyboard.press('ArrowRight');
  await page.keyboard.press('Space');
  await expect(place('67, Quiet zone')).toHaveAttribute('aria-pressed', 'true');

  await page.getByRole('button', { name: 'Others take' }).dispatchEvent('click');
  await expect(place('67, Quiet zone')).toBeHidden();
  await expect(carriage.locator(':focus')).toHaveCount(1);
  expect(await frame?.evaluate((element) => element.isConnected)).toBe(true);
});

test('a carriage grows around the fingers, up to twice its size', async ({ page, gallery }) => {
  await page.goto(galleryOf(gallery, 'carriage', 'en'));
  const place = page.getByRole('button', { name: '63, Quiet zone', exact: true });
  const box = async () => (await place.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
  const { x, y, width } = await box();
  expect(width).toBeGreaterThanOrEqual(44);

  const devTools = await page.context().newCDPSession(page);
  const spread = async (type: 'touchStart' | 'touchMove', distance: number) =>
    devTools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: [-distance, distance].map((way, id) => ({ x: x + 20 + way, y: y + 20, id })),
    });
  await spread('touchStart', 40);
  await spread('touchMove', 60);
  await devTools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await expect.poll(async () => (await box()).width / width).toBeCloseTo(1.5);
  const grown = await box();
  expect((x + 20 - grown.x) / grown.width).toBeCloseTo(20 / width, 1);
  expect((y + 20 - grown.y) / grown.width).toBeCloseTo(20 / width, 1);

  const larger = page.getByRole('button', { name: 'Zoom in' }).first();
  await larger.click();
  await expect(larger).toBeDisabled();
  expect((await box()).width / width).toBeCloseTo(2);
});
