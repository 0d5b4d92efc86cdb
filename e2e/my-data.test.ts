import type { Page } from '@playwright/test';
import { expect, logIn, startAsNewcomer, test } from './app.ts';

const anna = 'anna.nowak@example.com';
const password = 'Peron4-Tor7!';
const newPassword = 'Wagon9-Okno3!';

async function openMyData(page: Page): Promise<void> {
  await startAsNewcomer(page);
  await page.getByRole('link', { name: 'My account' }).click();
  await page.getByRole('button', { name: 'Log in' }).click();
  await logIn(page, anna, password);
  await page.getByRole('button', { name: 'My details' }).click();
}

async function changePassword(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Password' }).click();
  await expect(page.getByLabel('Current password')).toBeFocused();
  await page.keyboard.type(password);
  await page.getByRole('button', { name: 'Choose a new password' }).press('Enter');
  await expect(page.getByLabel('New password', { exact: true })).toBeFocused();
  await page.keyboard.type(newPassword);
  await page.getByLabel('New password once more').fill(newPassword);
  await page.getByRole('button', { name: 'Save' }).click();
}

test('a traveller changes all that the account says of them, and logs in with it', async ({ page }) => {
  await openMyData(page);
  for (const [label, name] of [
    ['First name', 'Hanna'],
    ['Last name', 'Wójcik'],
  ] as const) {
    await page.getByRole('button', { name: label }).click();
    await expect(page.getByLabel(label)).toBeFocused();
    await page.keyboard.type(name);
    await page.keyboard.press('Enter');
    await expect(page.getByText(`Your ${label.toLowerCase()} is saved`)).toBeVisible();
    await expect(page.getByRole('button', { name: `${label} ${name}` })).toBeVisible();
  }

  await page.getByRole('button', { name: 'E-mail address' }).click();
  await page.getByLabel('E-mail address').fill('hanna@example.com');
  await page.getByLabel('Password', { exact: true }).fill(password);
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('button', { name: 'E-mail address hanna@example.com' })).toBeVisible();

  await changePassword(page);
  await expect(page.getByText('Your new password is saved')).toBeVisible();

  await page.getByRole('button', { name: 'Back to the previous screen' }).click();
  await page.getByRole('button', { name: 'Log out' }).click();
  await page.getByRole('button', { name: 'Log in' }).click();
  await logIn(page, 'hanna@example.com', newPassword);
  await expect(page.getByText('Hanna Wójcik')).toBeVisible();
});

test('whose password has changed, though the login after it failed, is asked to log in with the new one', async ({
  page,
  gateway,
}) => {
  await openMyData(page);
  gateway.faults.add({ path: '*/oauth/token', status: 503, times: 1 });
  await changePassword(page);
  await expect(page.getByText('Your new password is saved. Please log in with it.')).toBeVisible();
  await page.getByLabel('Password', { exact: true }).fill(newPassword);
  await page.getByRole('button', { name: 'Log in' }).click();
  await expect(page.getByText('Anna Nowak')).toBeVisible();
});

test('who has the account deleted in the web shop reads so when they come back, and isn’t told again', async ({
  page,
}) => {
  await openMyData(page);
  await page.getByRole('button', { name: 'Delete the account' }).click();
  const [shop] = await Promise.all([
    page.waitForEvent('popup'),
    page.getByRole('button', { name: 'Go to our website' }).click(),
  ]);
  await shop.getByLabel('E-mail address').fill(anna);
  await shop.getByLabel('Password').fill(password);
  await shop.getByRole('button', { name: 'Log in' }).click();
  await shop.getByRole('button', { name: 'Delete' }).click();
  await expect(shop.getByRole('button', { name: 'Keep' })).toBeVisible();
  await shop.close();
  // Without a window to look at, the browser doesn't notice by itself.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange', { bubbles: true })));
  await expect(page.getByText('We’re deleting this account')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Delete the account' })).toBeHidden();
  await page.getByRole('button', { name: 'Back to the previous screen' }).click();
  await expect(page.getByRole('heading', { name: 'My account' })).toBeVisible();
});

test('a name in letters that names no longer take opens with the rule for them', async ({
  page,
  gateway,
}) => {
  gateway.faults.add({ path: '*/rpc/account', merge: { firstName: 'Олена' } });
  await openMyData(page);
  await page.getByRole('button', { name: 'First name Олена' }).click();
  await expect(page.getByText('Please use only letters A–Z')).toBeVisible();
});
