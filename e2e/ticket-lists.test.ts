import type { Locator, Page } from '@playwright/test';
import { anna, expect, logIn, openFromAccount, startAsAnna, startAsNewcomer, tap, test } from './app.ts';

test.slow();
test.beforeEach(({ gateway }) => gateway.beginAnew({ hasTickets: true }));

function cards(page: Page): Locator {
  return page.getByRole('list', { name: 'Tickets' }).getByRole('listitem');
}

/** All tickets of a traveller take a while. */
async function untilUpdated(page: Page): Promise<void> {
  // A list that lies below the one in view goes on, too.
  const update = page.getByRole('button', { name: 'Update tickets' }).filter({ visible: true });
  await expect(update).toBeEnabled({ timeout: 60_000 });
}

async function openTickets(page: Page): Promise<void> {
  await startAsAnna(page);
  await page.getByRole('link', { name: 'My tickets' }).click();
  await untilUpdated(page);
}

test('who logs in finds their tickets, and finds one among them without a network', async ({
  page,
  context,
}) => {
  await startAsNewcomer(page);
  await page.getByRole('link', { name: 'My tickets' }).click();
  await tap(page, 'Log in');
  await logIn(page, ...anna);
  const night = cards(page).filter({ hasText: 'Zakopane' }).filter({ hasText: 'Gdańsk Główny' });
  await expect(night).toContainText('2 people');
  await untilUpdated(page);

  await context.setOffline(true);
  await tap(page, 'Update tickets');
  await expect(page.getByText('Saved tickets, not updated')).toBeVisible();
  await expect(night).toBeVisible();
  const search = page.getByRole('textbox', { name: 'Search your tickets' });
  await search.fill('gdansk zakop');
  await expect(cards(page)).toHaveCount(1);
  await search.fill('Atlantis');
  await expect(page.getByText('Nothing found.')).toBeVisible();
  await tap(page, 'Clear');
  await expect(search).toBeFocused();
  await expect(cards(page).first()).toBeVisible();
});

test('past tickets are read in pages, the latest first', async ({ page }) => {
  await openTickets(page);
  await tap(page, 'Past tickets');
  await untilUpdated(page);
  await expect(cards(page)).toHaveCount(30);
  await expect(page.getByRole('button', { name: 'Later tickets' })).toBeHidden();
  const first = await cards(page).first().textContent();
  await tap(page, 'Earlier tickets');
  await expect(cards(page).first()).not.toHaveText(first ?? '');
  await expect(cards(page).first()).toBeInViewport();
  await tap(page, 'Later tickets');
  await expect(cards(page).first()).toHaveText(first ?? '');
});

test('tickets stay in view when the session has expired, and go with a logout', async ({ page, gateway }) => {
  await openTickets(page);
  gateway.faults.add({ path: '*/oauth/check_token', body: { active: false } });
  gateway.faults.add({ path: '*/oauth/token', status: 400, body: { error: 'invalid_grant' } });
  gateway.faults.add({ path: '/gateway/*Sprzedaz', status: 401 });
  // Unless the app has noticed it by itself.
  await page
    .getByRole('button', { name: 'Update tickets' })
    .click({ timeout: 5_000 })
    .catch(() => undefined);
  await expect(page.getByText('Your login has expired')).toBeVisible();
  await expect(cards(page).first()).toBeVisible();
  gateway.faults.clear();
  await page.getByRole('main').getByRole('button', { name: 'Log in' }).click();
  await logIn(page, ...anna);
  await expect(page.getByText('Your login has expired')).toBeHidden();

  await page.getByRole('link', { name: 'My account' }).click();
  await tap(page, 'Log out');
  await page.getByRole('link', { name: 'My tickets' }).click();
  await expect(page.getByText('Log in, and all your tickets are here')).toBeVisible();
  await expect(cards(page)).toHaveCount(0);
});

test('a ticket that can’t be downloaded is named, and comes with the next update', async ({
  page,
  gateway,
}) => {
  gateway.faults.add({ path: '/gateway/*Sprzedaz', metoda: 'pobierzBilet', status: 500 });
  await startAsNewcomer(page);
  await page.getByRole('link', { name: 'My tickets' }).click();
  await tap(page, 'Log in');
  await logIn(page, 'maximiliane.hohenstein@example.com', 'Gleis9-Wagen12!');
  await expect(page.getByText(/Not on this phone yet: WN\d+/)).toBeVisible();
  gateway.faults.clear();
  await tap(page, 'Update tickets');
  await expect(cards(page)).toHaveCount(1);
  await expect(page.getByText('Not on this phone yet')).toBeHidden();
});

test('a traveller asks for the invoices of several purchases at once, also after having left without any', async ({
  page,
  gateway,
}) => {
  await startAsAnna(page);
  await openFromAccount(page, 'Invoices and past journeys');
  await untilUpdated(page);
  await expect(page.getByRole('button', { name: /^Warszawa Centralna – Wien Hbf, both ways/ })).toBeVisible();
  const lacking = page.getByRole('checkbox', { name: 'Get an invoice: Poznań Główny – Warszawa Centralna' });
  const count = await lacking.count();
  await lacking.first().check();
  await lacking.nth(1).check();
  gateway.faults.add({ path: '/gateway/*Sprzedaz', metoda: 'pobierzBilet', status: 500 });
  await tap(page, 'Get invoices');
  await page.goBack();
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(2);
  await tap(page, 'Get invoices');
  gateway.faults.clear();
  await expect(page.getByRole('definition')).toHaveText([/^WN\d+$/, /^WN\d+$/]);
  await tap(page, 'Get the invoice');
  await expect(page.getByText('Your invoices are ready.')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Invoices and past journeys' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Get invoices' })).toBeHidden();
  await expect(lacking).toHaveCount(count - 2);
  await page
    .getByRole('button', { name: /^Poznań Główny – Warszawa Centralna/ })
    .first()
    .click();
  await expect(page.getByRole('button', { name: /^Show: FVK/ })).toHaveCount(1);
});

test.describe('installed', () => {
  test.use({ serviceWorkers: 'allow' });

  test('the tickets can be opened for the first time without a network', async ({ page, context }) => {
    await startAsAnna(page);
    await page.evaluate(() => navigator.serviceWorker.ready);
    await page.reload();
    await expect(page.getByText('Your current ticket')).toBeVisible({ timeout: 30_000 });
    await context.setOffline(true);
    await page.getByRole('link', { name: 'My tickets' }).click();
    await expect(cards(page).first()).toBeVisible();
  });
});
