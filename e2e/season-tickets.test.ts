import type { Page } from '@playwright/test';
import { chooseStation, expect, logIn, payReviewed, startAsAnna, tap, test } from './app.ts';

async function openKind(page: Page, kind: string): Promise<void> {
  await page.getByRole('button', { name: 'Season tickets' }).click();
  await page.getByRole('button', { name: kind }).click();
}

async function chooseMonthly(page: Page): Promise<void> {
  await openKind(page, 'Weekly or monthly');
  await chooseStation(page, 'From', 'Tarnów');
  await chooseStation(page, 'To', 'Kraków Główny');
  await tap(page, 'Monthly, both ways');
}

test('a monthly ticket is put together from top to bottom, paid, and says what the form said', async ({
  page,
}) => {
  await startAsAnna(page);
  await chooseMonthly(page);
  await expect(page.getByText(/^Direct|km$/).first()).toBeVisible();
  await tap(page, /^Second class/);
  const lastDay = await page.getByText('Last day').locator('..').locator('b').innerText();
  await tap(page, 'Review and pay');

  const summary = page.getByRole('region', { name: 'Monthly, both ways' });
  await expect(summary).toContainText('Tarnów – Kraków Główny');
  await expect(summary).toContainText(lastDay.replace(/^\w+ /, ''));
  await payReviewed(page);
  await expect(page.getByRole('main').getByText('Tickets and PDFs are on this phone.')).toBeVisible();
  await expect(page.getByRole('main')).toContainText('Tarnów – Kraków Główny');
});

test('going back leads from a chosen ticket to the others, and then to the kinds', async ({ page }) => {
  await startAsAnna(page);
  await chooseMonthly(page);
  await expect(page.getByText('Last day')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('Last day')).toBeHidden();
  await expect(page.getByRole('button', { name: 'Weekly, both ways' })).toBeVisible();
  await tap(page, /^Back/);
  await expect(page.getByRole('heading', { name: 'Buy a season ticket' })).toBeVisible();
  // A single ticket is chosen by itself, and holds nobody.
  await page.getByRole('button', { name: 'Weekend Max' }).click();
  await expect(page.getByText('Last day')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('heading', { name: 'Buy a season ticket' })).toBeVisible();
  // The search for a train has kept its own choice.
  await page.goBack();
  await expect(page.getByRole('radio', { name: 'One way' })).toBeChecked();
});

test('what keeps a ticket from being bought is said, and can be tried again', async ({ page, gateway }) => {
  gateway.faults.add({ path: '*/Pociagi', metoda: 'pobierzTrasePrzejazduDlaBiletuOkresowego', status: 500 });
  await startAsAnna(page);
  await chooseMonthly(page);
  await expect(page.getByRole('button', { name: 'Try again' }).last()).toBeVisible();
  gateway.faults.clear();
  await tap(page, 'Try again');
  await expect(page.getByRole('button', { name: /^Second class/ })).toBeVisible();

  const opisy = [{ jezyk: 'EN', komunikat: 'This ticket isn’t sold today.' }];
  const refusal = { bledy: [{ kod: 8, typ: 0, opisy }] };
  gateway.faults.add({ path: '*/Sprzedaz', metoda: 'sprawdzCene', body: refusal });
  await tap(page, 'Weekly, both ways');
  await expect(page.getByText('This ticket isn’t sold today.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Choose something else' })).toBeVisible();
  gateway.faults.clear();

  await chooseStation(page, 'From', 'Warszawa Centralna');
  await tap(page, 'Monthly, both ways');
  await expect(page.getByText('This route is too long')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Choose another station' })).toBeVisible();
});

test('whose session has ended logs in before they choose a ticket', async ({ page }) => {
  await startAsAnna(page);
  const tile = page.getByRole('button', { name: 'Season tickets' });
  await tile.evaluate((button: HTMLElement) => {
    const { now } = Date;
    Date.now = () => now() + 366 * 24 * 60 * 60_000;
    button.click();
    Date.now = now;
  });
  await logIn(page, 'anna.nowak@example.com', 'Peron4-Tor7!');
  await expect(page.getByRole('heading', { name: 'Buy a season ticket' })).toBeVisible();
});
