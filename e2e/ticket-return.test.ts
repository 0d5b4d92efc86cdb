import type { Page } from '@playwright/test';
import type { Gateway } from '../gateway/app.ts';
import { refusedSale } from '../gateway/sale/refusals.ts';
import { anna, endSessionAt, expect, logIn, startAsAnna, tap, test } from './app.ts';

// All tickets of a traveller take a while.
test.slow();

/** Asks what comes back for the first ticket whose card says this. */
async function askForRefund(page: Page, gateway: Gateway, journey: RegExp): Promise<void> {
  gateway.beginAnew({ hasTickets: true });
  await startAsAnna(page);
  await page.getByRole('link', { name: 'My tickets' }).click();
  await page.getByRole('button', { name: journey }).first().click({ timeout: 60_000 });
  await tap(page, 'Get a refund');
}

/** The sum that comes back, as the question tells it. */
async function toldRefund(page: Page): Promise<string> {
  return (await page.getByText(/^You get back/).innerText()).replace('You get back', '').trim();
}

test('who gives a journey back reads what it costs, tries again for what was refused, and is told when the network is gone', async ({
  page,
  gateway,
  context,
}) => {
  await askForRefund(page, gateway, /Kudowa-Zdrój/);
  const refund = await toldRefund(page);
  expect(refund).toMatch(/^\d+,\d\d\szł$/);

  const returns = { path: '/gateway/*', metoda: 'zwrocBilet' };
  gateway.faults.add(
    { ...returns, delay: 0, times: 1 },
    { ...returns, body: refusedSale('leavesSoon'), times: 1 },
  );
  await tap(page, 'Refund 3 tickets');
  await expect(page.getByRole('heading', { name: 'One ticket is still valid' })).toBeVisible();
  await expect(page.getByRole('listitem').first()).toHaveText(/1\sdog.*Still valid.*5 minutes/);

  await context.setOffline(true);
  await tap(page, 'Try again for this ticket');
  await expect(page.getByText('You seem to be offline.')).toBeVisible();
  await context.setOffline(false);
  gateway.faults.add({ path: '/gateway/*Sprzedaz', status: 503 });
  await tap(page, 'Try again for this ticket');
  await expect(page.getByRole('heading', { name: 'We’re checking your refund' })).toBeVisible();
  gateway.faults.clear();
  await tap(page, 'Try again for this ticket');
  await expect(page.getByRole('heading', { name: 'Tickets refunded' })).toBeVisible();
  await expect(page.getByText(`On its way to you ${refund}`)).toBeVisible();
  await tap(page, 'Close');
  await expect(page.getByRole('heading', { name: 'Ticket refunded' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Get a refund' })).toBeHidden();
});

test('what was given back says so where it was in view, though another ticket is still valid', async ({
  page,
  gateway,
}) => {
  await askForRefund(page, gateway, /Kudowa-Zdrój/);
  const returns = { path: '/gateway/*', metoda: 'zwrocBilet' };
  gateway.faults.add({ ...returns, delay: 0, times: 2 }, { ...returns, body: refusedSale('leavesSoon') });
  await tap(page, 'Refund 3 tickets');
  await expect(page.getByRole('heading', { name: 'One ticket is still valid' })).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('heading', { name: 'Ticket refunded' })).toBeVisible();
  await expect(page.getByRole('button', { name: /1 dog/ })).toHaveText(/Ticket refunded/);
});

test('whose session has ended logs in, and is asked once more', async ({ page, gateway }) => {
  await askForRefund(page, gateway, /Gdańsk Główny/);
  await expect(page.getByRole('heading', { name: /^Refund/ })).toBeVisible();
  const newPassword = endSessionAt(gateway, 'zwrocBilet');
  await tap(page, /^Refund/);
  await logIn(page, anna[0], newPassword);
  await tap(page, /^Refund/);
  await expect(page.getByRole('heading', { name: /refunded$|^Refund in progress/ })).toBeVisible();
});

test('whose session ends between two refunds reads after the login that the first one is on its way', async ({
  page,
  gateway,
  context,
}) => {
  await askForRefund(page, gateway, /Kudowa-Zdrój/);
  const refund = await toldRefund(page);
  const newPassword = endSessionAt(gateway, 'zwrocBilet', 1);
  await tap(page, 'Refund 3 tickets');
  await logIn(page, anna[0], newPassword);
  await expect(page.getByRole('heading', { name: 'Refund 2 tickets?' })).toBeVisible();
  const first = page.getByRole('listitem').first();
  await expect(first).toHaveText(/Refunded.*\d+,\d\d\szł/);
  await context.setOffline(true);
  await tap(page, 'Refund 2 tickets');
  await expect(page.getByText('You seem to be offline.')).toBeVisible();
  await expect(first).toHaveText(/Refunded/);
  await context.setOffline(false);
  await tap(page, 'Refund 2 tickets');
  await expect(page.getByRole('heading', { name: 'Tickets refunded' })).toBeVisible();
  await expect(page.getByRole('listitem')).toHaveCount(3);
  await expect(page.getByText(`On its way to you ${refund}`)).toBeVisible();
});
