import type { Page } from '@playwright/test';
import { chooseStation, expect, startAsNewcomer, test } from './app.ts';

const from = (page: Page) => page.getByRole('button', { name: 'From' }).first();
const to = (page: Page) => page.getByRole('button', { name: 'To' }).first();
const party = (page: Page) => page.getByRole('button', { name: 'Who’s travelling' });

/** Finds a station in the panel that is open, with the keyboard alone. */
async function typeStation(page: Page, name: string): Promise<void> {
  await expect(page.getByRole('combobox')).toBeFocused();
  await page.keyboard.type(name);
  await expect(page.getByRole('option').first()).toHaveText(name);
  await page.keyboard.press('Enter');
}

test('the button leads from one thing that is missing to the next, and then to the trains', async ({
  page,
}) => {
  await startAsNewcomer(page);
  await page.getByRole('button', { name: 'Choose where from' }).press('Enter');
  await typeStation(page, 'Poznań Główny');
  await page.getByRole('button', { name: 'Choose where to' }).press('Enter');
  await typeStation(page, 'Poznań Główny');
  await expect(page.getByText('two different stations')).toBeVisible();
  await page.getByRole('button', { name: 'Choose another station' }).press('Enter');
  await typeStation(page, 'Gdynia Główna');
  await page.getByRole('button', { name: 'Find trains' }).press('Enter');
  await expect(page.getByRole('button', { name: 'Find trains' })).toBeHidden();
});

test('a screen whose code is out of reach says so, and can be left', async ({ page, context }) => {
  await startAsNewcomer(page);
  await page.goto('/account');
  const logIn = page.getByRole('button', { name: 'Log in' });
  await expect(logIn).toBeVisible();
  await context.setOffline(true);
  await logIn.click();
  await expect(page.getByText('You seem to be offline')).toBeVisible({ timeout: 10_000 });
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(logIn).toBeVisible();
  await context.setOffline(false);
  await logIn.click();
  await expect(page.getByLabel('E-mail address')).toBeVisible();
});

test('a double tap on a station opens the list, and chooses nothing from it', async ({ page }) => {
  await startAsNewcomer(page);
  await chooseStation(page, 'From', 'Warszawa Centralna');
  await to(page).dblclick({ delay: 50 });
  await expect(page.getByRole('option').first()).toBeVisible();
  await page.getByRole('option', { name: 'Katowice' }).click();
  await expect(to(page)).toContainText('Katowice');
});

test('a journey there and back outlives a look at the account and a change of mind', async ({ page }) => {
  await startAsNewcomer(page);
  await chooseStation(page, 'From', 'Warszawa Centralna');
  await chooseStation(page, 'To', 'Kraków Główny');
  await page.getByRole('radio', { name: 'Return' }).check();
  await party(page).click();
  await page.getByRole('button', { name: 'Add an adult' }).click();
  await page.getByRole('button', { name: 'Done', exact: true }).click();
  await page.getByRole('link', { name: 'My account' }).click();
  await page.getByRole('link', { name: 'Buy a ticket' }).click();
  await page.getByRole('button', { name: 'Swap the stations' }).click();

  const isComplete = async () => {
    await expect(from(page)).toContainText('Kraków Główny');
    await expect(page.getByRole('button', { name: 'Warszawa Centralna – Kraków Główny' })).toBeVisible();
    await expect(party(page)).toContainText('2 adults');
  };
  await isComplete();
  await page.getByRole('button', { name: 'Clear' }).press('Enter');
  await expect(to(page)).not.toContainText('Warszawa');
  await expect(page.getByRole('button', { name: 'Undo' })).toBeFocused();
  await page.keyboard.press('Enter');
  await isComplete();
  await expect(page.getByRole('button', { name: 'Clear' })).toBeFocused();

  // Whoever begins anew begins at the top.
  await page.setViewportSize({ width: 320, height: 568 });
  await page.getByRole('button', { name: 'Cheap tickets' }).scrollIntoViewIfNeeded();
  await expect(from(page)).not.toBeInViewport();
  await page.getByRole('button', { name: 'Clear' }).click();
  await expect(from(page)).toBeInViewport();
});

test('whoever comes back from elsewhere unfolds the way back, and is led to what it lacks', async ({
  page,
}) => {
  await startAsNewcomer(page);
  await chooseStation(page, 'From', 'Warszawa Centralna');
  await chooseStation(page, 'To', 'Kraków Główny');
  await page.getByRole('radio', { name: 'Return' }).check();
  await page.getByRole('button', { name: 'Kraków Główny – Warszawa Centralna' }).click();
  const wayBack = page.getByRole('region', { name: 'Return stations' });
  await wayBack.getByRole('button', { name: 'From' }).click();
  await page.getByRole('button', { name: 'Clear the field' }).click();
  await page.getByRole('button', { name: 'Choose return stations' }).press('Enter');
  await typeStation(page, 'Zakopane');
  await expect(page.getByRole('button', { name: 'Zakopane – Warszawa Centralna' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Find trains', exact: true })).toBeEnabled();

  // Nobody comes back from nowhere to nowhere.
  for (const end of [/^From/, /^To/]) {
    await wayBack.getByRole('button', { name: end }).click();
    await page.getByRole('button', { name: 'Clear the field' }).click();
  }
  await expect(page.getByText('One way selected')).toBeAttached();
});

test('a newcomer without the operator’s offers reads why, and goes on as soon as they are there', async ({
  page,
  gateway,
}) => {
  gateway.faults.add({ path: '*/endpoint/*', metoda: 'pobierzOferty', status: 500 });
  await startAsNewcomer(page);
  await chooseStation(page, 'From', 'Warszawa Centralna');
  await chooseStation(page, 'To', 'Berlin Hbf');
  await expect(page.getByRole('button', { name: 'Find trains', exact: true })).toBeEnabled();
  await chooseStation(page, 'To', 'Kraków Główny');
  await expect(page.getByRole('alert').filter({ hasText: /\w/ })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Find trains' })).toBeDisabled();
  gateway.faults.clear();
  await expect(page.getByRole('button', { name: 'Find trains', exact: true })).toBeEnabled();
  await expect(page.getByRole('alert').filter({ hasText: /\w/ })).toHaveCount(0);
});

test('a family keeps its members and discounts on the way abroad and home again', async ({ page }) => {
  await startAsNewcomer(page);
  await chooseStation(page, 'From', 'Warszawa Centralna');
  await chooseStation(page, 'To', 'Kraków Główny');
  await page.getByRole('radio', { name: 'Return' }).check();
  await party(page).click();
  await page.getByRole('button', { name: 'Add a child' }).click();
  await page.getByRole('button', { name: 'Choose a discount for Child 1' }).click();
  await page.getByRole('radio', { name: 'School student under 24' }).click();
  await page.getByRole('button', { name: 'Done', exact: true }).click();
  await page.getByRole('button', { name: 'Done', exact: true }).click();
  await chooseStation(page, 'To', 'Berlin Hbf');
  await page.getByRole('button', { name: 'Back to the previous screen' }).click();
  await page.getByRole('button', { name: 'Check who’s travelling' }).press('Enter');
  await expect(page.getByRole('heading', { name: 'Who’s travelling?' })).toBeVisible();
  await page.getByRole('button', { name: 'Back to the previous screen' }).click();
  await chooseStation(page, 'To', 'Gdańsk Główny');
  await expect(party(page)).toContainText('1 adult, 1 child 1x School student');
  await expect(page.getByRole('button', { name: 'Gdańsk Główny – Warszawa Centralna' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Find trains', exact: true })).toBeEnabled();
});
