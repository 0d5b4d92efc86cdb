import type { Page } from '@playwright/test';
import { acceptTerms, expect, test } from './app.ts';

const [email, password] = ['jan.lis@example.com', 'Wagon12-Okno'] as const;

/** Fills in the form with the keyboard alone, as far as the consents. */
async function enterTraveller(page: Page): Promise<void> {
  await acceptTerms(page);
  await page.getByRole('button', { name: 'Log in' }).click();
  await page.getByRole('button', { name: 'Create an account' }).click();
  await page.getByRole('textbox', { name: 'E-mail address', exact: true }).focus();
  for (const text of [email, email, password, 'jan', 'Lis']) {
    await page.keyboard.type(text);
    await page.keyboard.press('Enter');
  }
  await expect(page.getByRole('checkbox', { name: 'I accept the terms of use' })).toBeFocused();
}

test('a newcomer opens an account, activates it by the link in the e-mail and logs in', async ({
  page,
  context,
}) => {
  await enterTraveller(page);
  await page.getByRole('link', { name: 'terms of use' }).click();
  await expect(page.frameLocator('iframe').getByRole('heading', { name: 'Terms of use' })).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('button', { name: 'Accept the terms of use' })).toBeVisible();

  // The account must get the very password that a password manager keeps, or none.
  const chosen = page.getByLabel('Choose a password');
  await chosen.fill(password.repeat(3));
  await expect(chosen).toHaveValue(password.repeat(3));
  await expect(page.getByText('Please keep it to 32 characters')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Choose a password' })).toBeVisible();
  await chosen.fill(password);

  await page.getByRole('checkbox', { name: 'Accept everything' }).check();
  await page.getByRole('button', { name: 'Create an account' }).click();
  await expect(page.getByText('We’ve sent an e-mail')).toContainText(email);
  await page.getByRole('button', { name: 'Close' }).click();

  await page.getByLabel('Password', { exact: true }).fill(password);
  await page.getByRole('button', { name: 'Log in' }).click();
  await expect(page.getByText('This account isn’t active yet')).toBeVisible();

  const mail = await context.newPage();
  await mail.goto('/stand-in/mail');
  await mail.getByRole('link', { name: 'Activate account' }).click();
  await expect(mail.getByText('Your account is active')).toBeVisible();
  await page.getByRole('button', { name: 'Log in' }).click();
  await expect(page.getByRole('heading', { name: 'Set an app PIN' })).toBeVisible();
});

test('who doesn’t hear that the account was opened finds the way to it', async ({ page, gateway }) => {
  // Not just once: the browser itself asks again when a connection breaks.
  gateway.faults.add({ path: '*/rpc/accountv2', dropAnswer: true });
  await enterTraveller(page);
  await page.keyboard.press('Space');
  await page.getByRole('button', { name: 'Create an account' }).click();
  await expect(page.getByRole('dialog')).toContainText('your account is there');
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  gateway.faults.clear();
  await page.getByRole('button', { name: 'Create an account' }).click();
  await expect(page.getByRole('dialog')).toContainText('There’s already an account with this e-mail address');
  await page.getByRole('button', { name: 'Log in' }).click();
  await expect(page.getByLabel('E-mail address')).toHaveValue(email);
});
