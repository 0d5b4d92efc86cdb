/*
 * Drives the search for cheap tickets in a browser against a gateway whose faults and clock the
 * tests control. Every test starts as a newcomer and calls findTickets, which leaves a loaded list
 * on the screen; sortBy reorders it where prices matter. From there the tests open the cheapest
 * train, let a train sell out, race changes against a late answer, or jump past midnight. Faults
 * and routes are set after findTickets, so they hit later requests and not the first list.
 */
import type { Locator, Page } from '@playwright/test';
import { chooseStation, expect, moveGatewayClock, startAsNewcomer, tap, test } from './app.ts';

const service = '/gateway/wb/ticket-hunters/get';

/**
 * A locator is looked up anew at each use, so first() means whichever train leads the list at that
 * moment, not a fixed one.
 */
const trains = (page: Page) => page.getByRole('main').getByRole('listitem').getByRole('button');

const secondClass = (part: Page | Locator) => part.getByLabel(/^Second class/);

/** Looks for tickets from Warszawa to anywhere; tomorrow, as tests also run late in the evening. */
async function findTickets(page: Page): Promise<void> {
  await tap(page, /^Cheap tickets/);
  await tap(page, /^Choose a station/);
  await page.getByRole('combobox').fill('Warszawa Centralna');
  await page.getByRole('option').first().click();
  await expect(page.getByRole('button', { name: 'To Any station' })).toBeVisible();
  await tap(page, 'Find trains');
  await tap(page, 'Trains the day after');
  // The list is inert while an answer is awaited. Waiting for one that isn't keeps a test from
  // reading the trains of the day before.
  await expect(page.locator('main ul:not([inert])')).toBeVisible();
}

async function sortBy(page: Page, order: string): Promise<void> {
  // The button is named after the current order, such as “Cheapest first”, so its ending finds it
  // whichever order is set.
  await tap(page, /first$/);
  await page.getByRole('radio', { name: order }).check();
  await tap(page, 'OK');
}

test('the cheapest ticket costs what its card said, and the search form stays as it was', async ({
  page,
}) => {
  await startAsNewcomer(page);
  await chooseStation(page, 'From', 'Gdańsk Główny');
  await findTickets(page);
  await sortBy(page, 'Cheapest first');
  await expect(page.locator('main ul:not([inert])')).toBeVisible();
  const card = trains(page).first();
  const [, price = ''] = (await secondClass(card).getAttribute('aria-label'))?.match(/(\d+,\d\d)/) ?? [];
  // Without a match the price is an empty string, which any button would contain below. This check
  // keeps that from passing.
  expect(price).toMatch(/^\d+,\d\d$/);
  await card.click();
  // Waiting begins before the tap, as the response could otherwise come before anybody listens. It
  // is awaited before the price is compared.
  const howFull = page.waitForResponse(/\/availability\//);
  await tap(page, 'Done');
  await expect(page.getByRole('heading', { name: 'Your journey' })).toBeVisible();
  await howFull;
  await expect(page.getByRole('button', { name: 'Second class' })).toContainText(price);

  for (let screen = 0; screen < 3; screen++) await page.goBack();
  await expect(page.getByRole('heading', { name: 'Where to?' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'From Gdańsk Główny' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'To', exact: true })).toBeVisible();
});

test('a train that sells out meanwhile is told at once, and gone from the list', async ({
  page,
  gateway,
}) => {
  await startAsNewcomer(page);
  await findTickets(page);
  const first = trains(page).first();
  const name = (await first.getByLabel(/^.*Departs/).getAttribute('aria-label')) ?? '';
  const ceny = [1, 2].map((klasa) => ({ rodzajMiejscaKod: 1, klasa, cena: -1, komunikatKod: 30 }));
  gateway.faults.add({ path: '*/Sprzedaz', metoda: 'sprawdzCene', merge: { ceny } });
  // What the gateway has sold out it doesn't list any more.
  await page.route(`**${service}`, async (route) => {
    const answer = await route.fetch();
    const { elements, ...page } = await answer.json();
    // Drops the train that leads the answer, which is the one about to be tapped. Each later
    // answer loses its own first train, so this fits only a repeat of the same search.
    const [{ vehicleNumber }] = elements;
    const left = elements.filter((one: { vehicleNumber: string }) => one.vehicleNumber !== vehicleNumber);
    await route.fulfill({ json: { ...page, elements: left } });
  });
  await first.click();
  await expect(page.getByText('This train has just sold out')).toBeVisible();
  await expect(trains(page).getByLabel(name)).toHaveCount(0);
  // An empty list would also lack the sold-out train; here the locator finds the one that moved
  // up.
  await expect(first).toBeVisible();
});

test('whatever is changed quickly, the list fits what stands above it', async ({ page, gateway }) => {
  await startAsNewcomer(page);
  await findTickets(page);
  const list = page.locator('main ul');
  const [, pages = ''] = (await page.getByText(/^1 \/ \d+$/).innerText()).split(' / ');
  // “1 / 7” gives 7. Two turns of the page follow, so there must be at least three pages.
  expect(Number(pages)).toBeGreaterThan(2);
  gateway.faults.add({ path: service, status: 500, times: 1 });
  await tap(page, 'Next page');
  await expect(page.getByRole('alert')).toBeVisible();
  await expect(page.getByText(`2 / ${pages}`, { exact: true })).toBeVisible();
  // The answer for the second page comes after all that follows.
  gateway.faults.add({ path: service, delay: 1_500, times: 1 });
  await tap(page, 'Next page');
  await expect(list).toHaveAttribute('inert');
  await tap(page, /^Filters/);
  await page.getByRole('checkbox', { name: '1st class' }).uncheck({ force: true });
  await page.getByRole('textbox', { name: 'Highest price' }).fill('60');
  await tap(page, 'Show trains');
  await sortBy(page, 'Most expensive first');
  await expect(page.getByText('1 / ')).toBeVisible();
  await expect(page.getByText('Up to 60 zł, from Warszawa Centralna')).toBeVisible();
  await expect(list).not.toHaveAttribute('inert');
  // Longer than the delay of 1,500 ms, so the outdated second page has had its chance to overwrite
  // the filtered list.
  await page.waitForTimeout(2_000);
  const labels = await secondClass(page).evaluateAll((prices) => prices.map(({ ariaLabel }) => ariaLabel));
  // Only whole złoty are compared: “59,90” counts as 59.
  const prices = labels.map((label) => Number(/\d+/.exec(label ?? '')));
  expect(prices.length).toBeGreaterThan(1);
  await expect(page.getByLabel(/^First class/)).toHaveCount(0);
  expect(prices).toEqual(prices.toSorted((one, other) => other - one));
  expect(Math.max(...prices)).toBeLessThanOrEqual(60);

  // Without an answer no list stands below a day that it isn't for.
  gateway.faults.add({ path: service, status: 500, times: 1 });
  await tap(page, 'Trains the day after');
  await expect(page.getByRole('alert')).toBeVisible();
  await expect(list).toHaveCount(0);
  await tap(page, 'Try again');
  await expect(trains(page).first()).toBeVisible();
});

test('whoever turns the pages at midnight begins the next day on its first one', async ({
  page,
  gateway,
}) => {
  await page.clock.install();
  await page.clock.resume();
  await startAsNewcomer(page);
  await findTickets(page);
  await tap(page, 'Next page');
  await tap(page, 'Next page');
  await expect(page.getByText(/^3 \/ \d+$/)).toBeVisible();
  // The list is for tomorrow.
  moveGatewayClock(gateway, 48 * 3_600_000);
  // The gateway's clock goes first, so that what the page asks for after its own jump meets the
  // new day. It takes 48 hours because after 24 the list's day would be today and still valid.
  await page.clock.fastForward('48:00:00');
  await expect(page.getByText(/^1 \/ \d+$/)).toBeVisible();
});
