import type { Page } from '@playwright/test';
import { chooseStation, chooseTrain, expect, goToNextDay, startAsNewcomer, test } from './app.ts';

const tap = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).click();

const tile = (page: Page, carriage: number) =>
  page.getByRole('button', { name: new RegExp(`^Carriage ${carriage},`) });

/** The free places of a carriage about which there is nothing to ask. */
const ordinary = (page: Page, carriage: number) =>
  page.getByRole('group', { name: `Carriage ${carriage},` }).getByRole('button', { name: /^\d+$/ });

/** The trains of tomorrow may be nearly full already. */
const daysAhead = 5;

async function openMapForTwo(page: Page): Promise<void> {
  await startAsNewcomer(page);
  await chooseStation(page, 'From', 'Warszawa Centralna');
  await chooseStation(page, 'To', 'Kraków Główny');
  await tap(page, 'Who’s travelling');
  await tap(page, 'Add an adult');
  await tap(page, 'Done');
  await tap(page, 'Find trains');
  for (let day = 0; day < daysAhead; day++) await goToNextDay(page);
  await chooseTrain(page.getByRole('listitem').getByRole('button').filter({ hasText: 'VXA' }).first());
  await tap(page, /Second class/);
  await tap(page, 'Pick seats on the map');
}

/** Has somebody else get a seat of the train in view. */
async function takeAway(page: Page, carriage: number, seat: string): Promise<void> {
  const train = /VXA (\d+)/.exec(await page.getByRole('main').innerText())?.[1];
  const departure = new Date(Date.now() + daysAhead * 86_400_000);
  const day = departure.toLocaleDateString('sv', { timeZone: 'Europe/Warsaw' }).replaceAll('-', '');
  await page.request.get(`/stand-in/places/${train}/${day}/${carriage}/${seat}/take`);
}

test('two friends sit in one carriage, look at another one, and lose nothing by going back', async ({
  page,
}) => {
  await openMapForTwo(page);
  await tile(page, 5).click();
  const seats = (await ordinary(page, 5).allInnerTexts()).slice(0, 2);
  for (const seat of seats) await page.getByRole('button', { name: seat, exact: true }).click();

  await tile(page, 6).click();
  await ordinary(page, 6).first().click();
  const question = page.getByRole('dialog');
  await expect(question).toContainText('carriage 5');
  await question.getByRole('button', { name: 'No' }).click();

  await page.goBack();
  await question.getByRole('button', { name: 'Back to the map' }).click();
  for (const seat of seats) {
    await expect(page.getByRole('button', { name: seat, exact: true })).toHaveAttribute(
      'aria-pressed',
      'true',
    );
  }
  await page.getByRole('button', { name: 'Done', exact: true }).click();
  await expect(page.getByRole('button', { name: `Carriage 5, seats ${seats.join(', ')}` })).toBeFocused();
});

test('where there is nothing to wish for, picked seats are told once', async ({ page, gateway }) => {
  gateway.faults.add({ path: '*/endpoint/*', metoda: 'pobierzTypyMiejsc', status: 500 });
  await openMapForTwo(page);
  await tile(page, 5).click();
  for (const seat of (await ordinary(page, 5).allInnerTexts()).slice(0, 2)) {
    await page.getByRole('button', { name: seat, exact: true }).click();
  }
  await page.getByRole('button', { name: 'Done', exact: true }).click();
  await expect(page.getByRole('button', { name: 'Say where you’d like to sit' })).toBeVisible();
  await expect(page.getByText(/Carriage 5, seats/)).toHaveCount(1);
});

test('a seat that somebody else takes meanwhile leaves the choice', async ({ page }) => {
  await openMapForTwo(page);
  await tile(page, 5).click();
  const [seat = ''] = await ordinary(page, 5).allInnerTexts();
  await page.getByRole('button', { name: seat, exact: true }).click();
  await expect(page.getByRole('contentinfo').getByText('1 seat still to choose')).toBeVisible();

  await takeAway(page, 5, seat);
  await tile(page, 6).click();
  await ordinary(page, 6).first().waitFor();
  await tile(page, 5).click();
  await expect(page.getByText(`no longer available: carriage 5, seat ${seat}.`)).toBeVisible();
  await expect(page.getByText('2 seats still to choose')).toBeVisible();
});

test('whoever taps twice is asked once, and gives up nothing for a seat that goes meanwhile', async ({
  page,
}) => {
  await page.clock.install();
  await openMapForTwo(page);
  await tile(page, 5).click();
  await ordinary(page, 5).first().click();
  await tile(page, 6).click();
  const wanted = ordinary(page, 6).first();
  const seat = await wanted.innerText();
  await wanted.focus();
  await wanted.evaluate((place: HTMLElement) => {
    place.click();
    place.click();
  });
  const question = page.getByRole('dialog');
  await expect(question).toHaveCount(1);

  await takeAway(page, 6, seat);
  const renewed = page.waitForResponse(/wagon\/svg/);
  await page.clock.fastForward(30_000);
  await renewed;
  await question.getByRole('button', { name: 'Yes' }).press('Enter');
  await expect(page.getByText(`no longer available: carriage 6, seat ${seat}.`)).toBeVisible();
  await expect(page.getByText('Carriage 5 · 1 seat still to choose')).toBeVisible();
  await expect(page.getByRole('group', { name: 'Carriage 6,' }).locator(':focus')).toHaveCount(1);
});

test('a carriage that can’t be drawn says so once, and can be asked for again', async ({ page, gateway }) => {
  await page.clock.install();
  gateway.faults.add({ path: '/gateway/grm/wagon/svg/*', status: 500 });
  let asked = 0;
  page.on('request', (request) => {
    if (request.url().includes('/wagon/svg/')) asked += 1;
  });
  await openMapForTwo(page);
  const again = page.getByRole('alert').getByRole('button', { name: 'Try again' });
  await again.focus();
  asked = 0;
  await page.clock.fastForward(60_000);

  gateway.faults.clear();
  await again.press('Enter');
  await expect(page.getByRole('group', { name: /^Carriage/ })).toBeVisible();
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: /^Carriage/ }).and(page.locator(':focus'))).toHaveCount(1);
  expect(asked).toBe(1);
});
