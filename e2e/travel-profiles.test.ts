import type { Page } from '@playwright/test';
import { saleDiscounts } from '../gateway/reference/sale-discounts.ts';
import { chooseStation, expect, logIn, startAsAnna, startAsNewcomer, test } from './app.ts';

const senior = 1050;

const party = (page: Page) => page.getByRole('button', { name: 'Who’s travelling' });
const done = (page: Page) => page.getByRole('button', { name: 'Done', exact: true }).click();

async function openProfiles(page: Page): Promise<void> {
  await page.goto('/travel-profiles');
  await expect(page.getByRole('heading', { name: 'Saved journeys' })).toBeVisible();
}

async function chooseDiscount(page: Page, row: string, discount: string): Promise<void> {
  await page.getByRole('button', { name: row }).first().click();
  await page.getByRole('radio', { name: discount }).click();
  await done(page);
}

test('a kept journey keeps its way and its travellers, whatever becomes of their discounts', async ({
  page,
  gateway,
}) => {
  test.slow();
  await startAsNewcomer(page);
  await openProfiles(page);
  await page.getByRole('button', { name: 'Log in' }).click();
  await logIn(page, 'sam.reed@example.com', 'Coach5-Seat61!');
  await page.getByRole('button', { name: 'Save a journey' }).click();

  await page.getByRole('button', { name: 'Home' }).click();
  await chooseStation(page, 'From', 'Warszawa Centralna');
  await chooseStation(page, 'To', 'Zakopane');
  await page.getByRole('button', { name: 'Stops and changes' }).click();
  await chooseStation(page, 'Stop on the way', 'Kraków Główny');
  await page.getByRole('button', { name: 'Save' }).click();
  await party(page).click();
  await page.getByRole('button', { name: 'Add an adult' }).click();
  await chooseDiscount(page, 'Full fare', 'Senior 60+');
  await page.getByRole('button', { name: 'Add a child' }).click();
  await chooseDiscount(page, 'Which discount?', 'School student under 24');
  await done(page);
  await page.getByRole('button', { name: 'Save' }).click();

  await page.getByRole('button', { name: 'Use this journey: Home' }).click();
  await expect(page.getByRole('region', { name: 'Stations' })).toContainText('via Kraków Główny');
  await expect(party(page)).toContainText('2 adults, 1 child');

  await page.getByRole('link', { name: 'My account' }).click();
  await openProfiles(page);
  await page.getByRole('button', { name: 'Edit: Home' }).click();
  await page.getByRole('textbox', { name: 'Name' }).fill('Grandma');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('listitem')).toContainText('1x Senior 60+, 1x School student');

  const znizkiZakupowe = saleDiscounts.entries.filter(({ kodZakupowy }) => kodZakupowy !== senior);
  gateway.faults.add({
    path: '*/endpoint/*',
    metoda: saleDiscounts.method,
    merge: { bledy: [], znizkiZakupowe },
  });
  await page.reload();
  await expect(page.getByRole('listitem')).toContainText('2 adults, 1 child');
  await expect(page.getByRole('listitem')).not.toContainText('Senior 60+');
  await page.getByRole('button', { name: 'Use this journey: Grandma' }).click();
  await expect(party(page)).toContainText('2 adults, 1 child');
  await expect(page.getByRole('button', { name: 'Find trains', exact: true })).toBeEnabled();
});

test('what was begun on the form can be had back from the profile that took its place', async ({ page }) => {
  await startAsAnna(page);
  await chooseStation(page, 'From', 'Poznań Główny');
  await page.getByRole('button', { name: 'Saved journeys' }).click();
  await page.getByRole('button', { name: 'Use this journey: Do klienta' }).click();
  const stations = page.getByRole('region', { name: 'Stations' });
  await expect(stations).toContainText('Gdańsk Główny');
  await page.getByRole('button', { name: 'Undo' }).click();
  await expect(stations).toContainText('Poznań Główny');
  await expect(stations).not.toContainText('Gdańsk Główny');
});

test('a kept journey abroad doesn’t ask how old a child is, as the search does', async ({ page }) => {
  test.slow();
  await startAsAnna(page);
  await openProfiles(page);
  await page.getByRole('button', { name: 'Save a journey' }).click();
  await page.getByRole('textbox', { name: 'Name' }).fill('Vilnius');
  await chooseStation(page, 'From', 'Warszawa Centralna');
  await chooseStation(page, 'To', 'Vilnius');
  await party(page).click();
  await page.getByRole('button', { name: 'Add a young person' }).click();
  await done(page);
  await page.getByRole('button', { name: 'Save' }).click();

  await page.getByRole('button', { name: 'Use this journey: Vilnius' }).click();
  await expect(page.getByText('Please enter the date of birth.')).toBeVisible();
});

test('a journey with a long word for a name can still be changed on a narrow phone', async ({ page }) => {
  await startAsAnna(page);
  await page.setViewportSize({ width: 320, height: 640 });
  await openProfiles(page);
  await page.getByRole('button', { name: 'Edit: Do klienta' }).click();
  await page.getByRole('textbox', { name: 'Name' }).fill('Donaudampfschifffahrtsgesellschaft');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('button', { name: 'Edit: Donau' })).toBeInViewport({ ratio: 1 });
});
