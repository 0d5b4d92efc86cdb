import type { Page } from '@playwright/test';
import { chooseStation, expect, startAsAnna, tap, test } from './app.ts';

async function exchange(page: Page, destination: RegExp): Promise<void> {
  await page.getByRole('link', { name: 'My tickets' }).click();
  await page.getByRole('button', { name: destination }).click({ timeout: 60_000 });
  await tap(page, 'Exchange the ticket');
}

test.beforeEach(async ({ page, gateway }) => {
  gateway.beginAnew({ hasTickets: true });
  await startAsAnna(page);
});

test('a ticket leads to other trains for as many people, and the search form stays as it was', async ({
  page,
}) => {
  await chooseStation(page, 'From', 'Szczecin Główny');
  await exchange(page, /Kudowa-Zdrój/);
  await tap(page, 'Choose another train');
  await expect(page.getByRole('heading', { name: /^Exchanging WN\d+, WN\d+$/ })).toBeVisible();
  await expect(page.getByRole('main').getByText('1 dog')).toBeVisible();

  await tap(page, 'From Warszawa Centralna');
  await page.getByRole('radio', { name: 'Warszawa Wschodnia' }).check();
  await tap(page, 'Done');
  await tap(page, 'Find trains');
  const title = page.getByRole('heading', { name: /^Exchanging WN.* Warszawa Wschodnia – Kudowa-Zdrój$/ });
  await expect(title).toBeVisible();
  await expect(page.getByRole('listitem').first()).toBeVisible();

  await tap(page, '1 adult');
  await expect(page.getByRole('button', { name: 'Add an adult' })).toBeDisabled();
  await tap(page, 'Remove an adult');
  await expect(page.getByRole('button', { name: /^Child 1/ })).toBeVisible();

  for (const left of ['Who’s travelling?', 'Exchanging', 'Exchanging', 'Ticket exchange', 'Your ticket']) {
    await expect(page.getByRole('heading', { name: left }).first()).toBeVisible();
    await page.goBack();
  }
  await page.getByRole('link', { name: 'Buy a ticket' }).click();
  await expect(page.getByRole('button', { name: 'From Szczecin Główny' })).toBeVisible();
});

test('a ticket there and back isn’t exchanged for one way, and is given back for both', async ({ page }) => {
  await exchange(page, /Wien Hbf/);
  await expect(page.getByRole('dialog')).toContainText('This ticket covers the way there and the way back');
  await page.getByRole('dialog').getByRole('button', { name: 'Get a refund' }).click();
  await expect(page.getByRole('heading', { name: /Wien Hbf, both ways$/ })).toBeVisible();
});
