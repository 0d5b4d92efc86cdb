import type { Page } from '@playwright/test';
import { anna, endSessionAt, expect, logIn, startAsAnna, tap, test } from './app.ts';

/** When the tickets were sold that the stand-in's ticket office knows. */
function today(): string {
  return new Date().toLocaleDateString('pl', {
    timeZone: 'Europe/Warsaw',
    day: '2-digit',
    month: '2-digit',
    year: 'numeric',
  });
}

async function openForm(page: Page, kind: string): Promise<void> {
  await tap(page, /^Add a season ticket/);
  await page.getByRole('dialog').getByRole('button', { name: kind }).click();
  await expect(page.getByRole('heading', { name: kind })).toBeVisible();
}

test('tickets from a ticket office are added to an empty wallet, also after a typing error', async ({
  page,
}) => {
  await startAsAnna(page);
  await page.getByRole('link', { name: 'My tickets' }).click();
  await page.getByRole('tab', { name: 'Season tickets' }).click();
  const cards = page.getByRole('list', { name: 'Tickets' }).getByRole('listitem');

  await openForm(page, 'Season ticket');
  const number = page.getByLabel('Series and number');
  await number.fill('ABC 123');
  await page.getByLabel('Date of sale').fill(today());
  await tap(page, 'Add to my tickets');
  await expect(page.getByText('Enter one or two letters')).toBeVisible();
  await number.fill('ab 1234567');
  await tap(page, 'Add to my tickets');
  await expect(page.getByText('We can’t find that.')).toBeVisible();
  await number.fill('ab 12345678');
  await tap(page, 'Add to my tickets');
  await expect(page.getByText('among your tickets')).toBeVisible();
  await expect(cards).toHaveCount(1);

  await openForm(page, 'Karta Kolvena');
  await tap(page, 'Where do I find this?');
  await expect(page.frameLocator('iframe').getByText('Card code')).toBeVisible();
  await tap(page, 'Close');
  await page.getByLabel('Card code').fill('KK 42910835');
  await tap(page, 'Add to my tickets');
  await expect(cards).toHaveCount(2);
});

test('whose session ends meanwhile logs in again, and the ticket that they have typed is added', async ({
  page,
  gateway,
}) => {
  await startAsAnna(page);
  await page.getByRole('link', { name: 'My tickets' }).click();
  await page.getByRole('tab', { name: 'Season tickets' }).click();
  await openForm(page, 'Karta Kolvena');
  await page.getByLabel('Card code').fill('KK 42910835');
  const newPassword = endSessionAt(gateway, 'pobierzDokumentPrzewozowy');
  await tap(page, 'Add to my tickets');
  await expect(page.getByText('Please log in again')).toBeVisible();
  await logIn(page, anna[0], newPassword);
  await expect(page.getByText('among your tickets')).toBeVisible();
  await expect(page.getByRole('button', { name: /^Karta Kolvena/ })).toBeVisible();
});
