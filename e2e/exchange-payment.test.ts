import type { Page } from '@playwright/test';
import {
  anna,
  chooseTrain,
  endSessionAt,
  expect,
  goToNextDay,
  logIn,
  operatorPause,
  shortenPauses,
  startAsAnna,
  tap,
  test,
} from './app.ts';

const oldTicket = /Kudowa-Zdrój/;

test.beforeEach(async ({ page, gateway }) => {
  gateway.beginAnew({ hasTickets: true });
  await startAsAnna(page);
});

/** Composes the exchange of a journey with a dog for the same one on the next day. */
async function composeExchange(page: Page): Promise<void> {
  await page.getByRole('link', { name: 'My tickets' }).click();
  await page.getByRole('button', { name: oldTicket }).first().click({ timeout: 60_000 });
  await tap(page, 'Exchange the ticket');
  await tap(page, 'Choose another train');
  await tap(page, 'Find trains');
  await goToNextDay(page);
  await chooseTrain(page.getByRole('listitem').getByRole('button').first());
  await tap(page, /^Second class/);
  await expect(page.getByText('As on your old ticket')).toBeVisible();
  await tap(page, 'Review and pay');
}

/** Pays it, and gives what was promised for the old ticket. */
async function exchange(page: Page): Promise<string> {
  await composeExchange(page);
  const promised = await page
    .getByText('Refund for your old ticket')
    .locator('..')
    .getByRole('definition')
    .innerText();
  await tap(page, 'Pay');
  await expect(page.getByLabel(/^First and last name/)).toHaveValue('Anna Nowak');
  await page.getByRole('checkbox', { name: /^I accept/ }).click();
  await page.getByRole('radio', { name: 'BLIK' }).check({ force: true });
  await page.getByLabel(/^BLIK code/).fill('482905');
  await shortenPauses(page, operatorPause);
  await tap(page, 'Confirm exchange');
  return promised;
}

test('a ticket is exchanged once the new one is paid', async ({ page }) => {
  const promised = await exchange(page);
  await expect(page.getByRole('heading', { name: 'Ticket exchanged' })).toBeVisible({ timeout: 30_000 });
  await expect(
    page.getByRole('main').getByText(`You get ${promised} back for your old ticket`),
  ).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('link', { name: 'My tickets' }).click();
  await expect(page.getByRole('button', { name: oldTicket })).toHaveCount(1);
});

test('whoever gives an exchange up reads that they keep their old ticket', async ({ page }) => {
  await composeExchange(page);
  await tap(page, 'Cancel');
  const question = page.getByRole('dialog', { name: 'Leave without paying?' });
  await expect(question).toContainText('Your old ticket stays valid.');
});

test('whose session ends before the old ticket has gone back is asked to log in for that', async ({
  page,
  gateway,
}) => {
  const newPassword = endSessionAt(gateway, 'zwrocBilet');
  await exchange(page);
  await expect(page.getByText('Your new ticket is paid for. Log in')).toBeVisible({ timeout: 30_000 });
  await logIn(page, anna[0], newPassword);
  await expect(page.getByRole('heading', { name: 'Ticket exchanged' })).toBeVisible({ timeout: 30_000 });
  await page.getByRole('button', { name: 'Close' }).first().click();
  await page.getByRole('link', { name: 'My tickets' }).click();
  await expect(page.getByRole('button', { name: oldTicket })).toHaveCount(1);
});

test('who has two tickets after all reads why, and gets a refund for the old one', async ({
  page,
  gateway,
}) => {
  const opisy = [{ jezyk: 'EN', komunikat: 'This ticket was checked on the train.' }];
  const body = { bledy: [{ kod: 9, typ: 1, opisy }] };
  gateway.faults.add({ path: '/gateway/*Sprzedaz', metoda: 'zwrocBilet', body });
  await exchange(page);
  const remark = page.getByRole('main').getByText(/checked on the train/);
  await expect(remark).toBeVisible({ timeout: 30_000 });
  await expect(page.getByRole('heading', { name: 'Your new ticket' })).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();
  await page.reload();
  await page.getByRole('link', { name: 'My tickets' }).click();
  gateway.faults.clear();
  await page.getByRole('button', { name: oldTicket }).first().click();
  await expect(remark).toBeVisible();
  await tap(page, 'Get a refund');
  await expect(page.getByText('We keep 15%')).toBeVisible();
});
