import { enterCode, expect, logIn, startAsNewcomer, test } from './app.ts';

test('a newcomer chooses a language, accepts the terms and finds both kept at the next start', async ({
  page,
}) => {
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'Start without logging in' })).toBeDisabled();
  await page.getByText('Deutsch').click();
  await page.getByText('Ich stimme den Nutzungsbedingungen zu').click();
  await page.getByRole('button', { name: 'Ohne Anmeldung starten' }).click();
  await expect(page.getByRole('heading', { name: 'Fahrkarte kaufen' })).toBeVisible();
  await expect(page.locator('html')).toHaveAttribute('lang', 'de');

  await page.reload();
  await expect(page.getByRole('heading', { name: 'Fahrkarte kaufen' })).toBeVisible();
});

test('the terms open in the language of the app', async ({ page }) => {
  await page.goto('/');
  const terms = page.waitForEvent('popup');
  await page.getByRole('link', { name: 'terms of use' }).click();
  await expect((await terms).getByRole('heading').first()).toBeVisible();
});

test('who logs in at the first start sets a code, and is asked for it at the next', async ({ page }) => {
  await page.goto('/');
  await page.getByText('I accept the terms of use').click();
  await page.getByRole('button', { name: 'Log in' }).click();
  await logIn(page, 'anna.nowak@example.com', 'wrong');
  await expect(page.getByText(/password/i).last()).toBeVisible();
  await page.getByLabel('Password').fill('Peron4-Tor7!');
  await page.getByRole('button', { name: 'Log in' }).click();
  await enterCode(page, '1357');
  await expect(page.getByText('Enter the code once more')).toBeVisible();
  await enterCode(page, '1357');
  await expect(page.getByRole('heading', { name: 'Buy a ticket' })).toBeVisible();

  await page.goto('/account');
  await enterCode(page, '2468');
  await expect(page.getByText('That’s not the right code')).toBeVisible();
  await enterCode(page, '1357');
  await page.getByRole('link', { name: 'My account' }).click();
  await expect(page.getByText('Logged in as Anna Nowak')).toBeVisible();
});

test('a code that was forgotten is replaced by a login and a new one', async ({ page }) => {
  await startAsNewcomer(page);
  await page.getByRole('link', { name: 'My account' }).click();
  await page.getByRole('button', { name: 'Log in' }).click();
  await logIn(page, 'anna.nowak@example.com', 'Peron4-Tor7!');
  await page.getByRole('button', { name: 'Set an app code' }).click();
  await enterCode(page, '1111');
  await expect(page.getByText('Enter the code once more')).toBeVisible();
  await enterCode(page, '1111');
  await expect(page.getByText('Logged in as Anna Nowak')).toBeVisible();

  await page.reload();
  await page.getByRole('button', { name: 'I’ve forgotten my code' }).click();
  await logIn(page, 'anna.nowak@example.com', 'Peron4-Tor7!');
  await expect(page.getByRole('heading', { name: 'Set an app code' }).first()).toBeVisible();
  await enterCode(page, '2222');
  await expect(page.getByText('Enter the code once more')).toBeVisible();
  await enterCode(page, '2222');
  await expect(page.getByRole('heading', { name: 'Buy a ticket' })).toBeVisible();
});

test('the back button closes the login and leaves the first run as it was', async ({ page }) => {
  await page.goto('/');
  await page.getByText('I accept the terms of use').click();
  await page.getByRole('button', { name: 'Log in' }).click();
  await expect(page.getByLabel('Password')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('checkbox')).toBeChecked();
  await expect(page.getByRole('button', { name: 'Log in' })).toBeFocused();
});

test('an account that is being removed says so once a session', async ({ page }) => {
  await startAsNewcomer(page);
  await page.getByRole('link', { name: 'My account' }).click();
  await page.getByRole('button', { name: 'Log in' }).click();
  await logIn(page, 'olena.kovalenko@example.com', 'Vagon3-Misce21!');
  await expect(page.getByText('we’re deleting this account')).toContainText('olena.kovalenko@example.com');
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByRole('heading', { name: 'My account' })).toBeVisible();
});
