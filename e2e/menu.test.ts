import type { Page } from '@playwright/test';
import { anna, expect, holdBack, logIn, startAsNewcomer, swipe, test } from './app.ts';

const ofAccount = [
  'My details',
  'Saved journeys',
  'Consents',
  'Invoices and past journeys',
  'Your carbon footprint',
];

async function openMenu(page: Page) {
  await startAsNewcomer(page);
  await page.getByRole('link', { name: 'My account' }).click();
  const menu = page.getByRole('navigation', { name: 'Account menu' });
  return {
    open: (title: string) => menu.getByRole('button', { name: title }).click(),
    resting: menu.getByRole('button', { disabled: true }),
  };
}

async function logInFromMenu(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Log in' }).click();
  await logIn(page, ...anna);
  await expect(page.getByText(anna[0])).toBeVisible();
}

test('another main place gets the focus, so that nobody has to look for it', async ({ page }) => {
  await startAsNewcomer(page);
  await page.getByRole('link', { name: 'My account' }).press('Enter');
  await expect(page.getByRole('navigation', { name: 'Account menu' })).toBeVisible();
  await expect(page.locator('body')).not.toBeFocused();
});

test('a screen that is still on its way can be left as any other', async ({ page }) => {
  await startAsNewcomer(page);
  const release = await holdBack(page, '**/settings-screen*.js');
  await page.getByRole('link', { name: 'My account' }).click();
  await page.getByRole('button', { name: 'Settings' }).click();
  await page.getByRole('button', { name: 'Back to the previous screen' }).click();
  await expect(page.getByRole('heading', { name: 'My account' })).toBeVisible();
  release();
});

test('what needs an account rests until there is one, and every entry leads there and back', async ({
  page,
  context,
}) => {
  const { open, resting } = await openMenu(page);
  await expect(resting).toHaveText(ofAccount);
  await logInFromMenu(page);
  await expect(resting).toHaveCount(0);

  for (const title of [
    'My details',
    'Saved journeys',
    'Consents',
    'Settings',
    'Invoices and past journeys',
    'Terms and prices',
    'Accessibility statement',
    'Your carbon footprint',
    'Contact',
    'Licences',
    'Report a problem',
  ]) {
    await open(title);
    await expect(page.getByRole('heading', { name: title, level: 1 })).toBeVisible();
    await page.goBack();
  }
  for (const [title, address] of [
    ['Need help on the way?', '/en/travel-help.html'],
    ['Sign-language interpreter', '/en/sign-language.html'],
  ] as const) {
    const opened = context.waitForEvent('page');
    await open(title);
    await expect(await opened).toHaveURL((url) => url.pathname.endsWith(address));
  }
});

test('a session that the gateway has ended is told when the menu is pulled down', async ({
  page,
  gateway,
}) => {
  const { resting } = await openMenu(page);
  await logInFromMenu(page);
  gateway.faults.add({ path: '*/oauth/check_token', body: { active: false } });
  await swipe(page, { x: 200, y: 200 }, { x: 0, y: 200 });
  await expect(page.getByText('Your login has expired')).toBeVisible();
  await expect(resting).toHaveText(ofAccount);
  await page.getByRole('button', { name: 'Log out' }).click();
  await expect(page.getByText('You’re not logged in')).toBeVisible();
  await expect(page.getByText('Your login has expired')).toBeHidden();
});

test.describe('installed', () => {
  test.use({ serviceWorkers: 'allow' });

  test('without a network the hotline, the terms and the licences are at hand', async ({ page, context }) => {
    const { open, resting } = await openMenu(page);
    await page.evaluate(() => navigator.serviceWorker.ready);
    await page.reload();
    await logInFromMenu(page);
    await context.setOffline(true);
    await expect(page.getByText('You’re offline')).toBeVisible();
    await expect(resting).toHaveText(ofAccount);

    await open('Contact');
    await expect(page.getByRole('link', { name: '+48 22 000 12 34' })).toHaveAttribute(
      'href',
      'tel:+48220001234',
    );
    await page.goBack();
    await open('Terms and prices');
    await page.getByRole('button', { name: 'Terms of use' }).click();
    await expect(page.frameLocator('iframe').getByRole('heading', { name: 'Terms of use' })).toBeVisible();
    await page.goBack();
    await page.goBack();
    await open('Licences');
    await page.getByRole('button', { name: 'react', exact: true }).click();
    await expect(page.getByText('Permission is hereby granted, free of charge')).toBeVisible();
    await page.goBack();
    await page.getByRole('button', { name: 'SQLite' }).click();
    await expect(page.getByText('dedicated to the public domain')).toBeVisible();
  });
});
