import type { Page } from '@playwright/test';
import {
  acceptTerms,
  expect,
  goToNextDay,
  holdBack,
  logIn,
  searchConnections,
  startAsAnna,
  startAsNewcomer,
  test,
} from './app.ts';

test('a first start that can’t reach the gateway says so, and goes on by itself when it can', async ({
  page,
  gateway,
}) => {
  gateway.faults.add({ path: '/gateway/*', drop: true });
  await page.goto('/');
  await expect(page.getByText('Our service isn’t responding right now')).toBeVisible();
  gateway.faults.clear();
  await expect(page.getByText('Good to have you here!')).toBeVisible();
});

const configuration = '/gateway/zlm/configuration/*';

/** Closes the app, and with it all that it still asks for: too many slow answers would keep the browser from opening it again. */
async function leaveApp(page: Page): Promise<void> {
  await page.goto('about:blank');
}

for (const { state, faults, shown } of [
  {
    state: 'answers nothing at all',
    faults: [{ path: '/gateway/*', drop: true }],
    shown: 'Our service isn’t responding right now',
  },
  {
    state: 'answers nonsense',
    faults: [{ path: '/gateway/*', text: '<html>' }],
    shown: 'Our service isn’t responding right now',
  },
  {
    state: 'fails at everything but its health check',
    faults: [{ path: '/gateway/zlm/*', status: 500 }],
    shown: 'Buy a ticket',
  },
  {
    state: 'takes ages to tell what has changed',
    faults: [{ path: '/gateway/zlm/*', delay: 60_000 }],
    shown: 'Buy a ticket',
  },
  {
    state: 'publishes versions that are none',
    faults: [{ path: configuration, merge: { minimumVersion: 'soon', currentVersion: '' } }],
    shown: 'Buy a ticket',
  },
  {
    state: 'stops the app',
    faults: [{ path: configuration, merge: { appStop: true, appStopReason: 'Back at noon' } }],
    shown: 'Back at noon',
  },
  {
    state: 'closes with its first answer',
    faults: [{ path: '/gateway/*', status: 503, body: { fullScreen: true, message: 'We are moving house' } }],
    shown: 'We are moving house',
  },
  {
    state: 'asks for a newer version',
    faults: [{ path: configuration, merge: { minimumVersion: '3.0.18' } }],
    shown: 'This version of the app no longer works',
  },
  {
    state: 'offers a newer version',
    faults: [{ path: configuration, merge: { currentVersion: '3.1.0' } }],
    shown: 'There’s a new version',
  },
]) {
  test(`a gateway that ${state} leads to "${shown}"`, async ({ page, gateway }) => {
    await startAsNewcomer(page);
    await leaveApp(page);
    for (const fault of faults) gateway.faults.add(fault);
    await page.goto('/');
    await expect(page.getByText(shown).first()).toBeVisible({ timeout: 10_000 });
  });
}

test('who has used the app before waits neither for the gateway nor for the database', async ({
  page,
  gateway,
}) => {
  await startAsNewcomer(page);
  // The start that follows knows the version only when the first one has been stored.
  await expect.poll(() => page.evaluate(() => localStorage.getItem('settings'))).toContain('app_version');
  await leaveApp(page);
  gateway.faults.add({ path: '/gateway/*', delay: 60_000 });
  await page.route('**/database-worker*.js', () => undefined);
  // Pictures that come from the gateway keep the page from being loaded, but not from being used.
  await page.goto('/', { waitUntil: 'commit' });
  await expect(page.getByRole('heading', { name: 'Where to?' })).toBeVisible();
});

test('who has begun when the operator stops the app is told, and keeps the page until the next one', async ({
  page,
  gateway,
}) => {
  await startAsNewcomer(page);
  gateway.faults.add({ path: configuration, merge: { appStop: true, appStopReason: 'Back at noon' } });
  const letAnswerCome = await holdBack(page, '**/zlm/configuration/*');
  await page.reload();
  await page.getByRole('button', { name: 'From', exact: true }).click();
  await page.getByRole('combobox').fill('Krak');
  letAnswerCome();
  await expect(page.getByRole('status').getByText('Back at noon')).toBeVisible();
  await expect(page.getByRole('combobox')).toHaveValue('Krak');
  await page.keyboard.press('Escape');
  await page.getByRole('link', { name: 'My account' }).click();
  await expect(page.getByRole('main').getByText('Back at noon')).toBeVisible();
});

test.describe('installed', () => {
  test.use({ serviceWorkers: 'allow' });

  test('without a network the installed app starts, and goes on to the saved tickets', async ({
    page,
    context,
  }) => {
    await startAsNewcomer(page);
    await page.evaluate(() => navigator.serviceWorker.ready);
    await context.setOffline(true);
    await page.reload();
    await page.getByRole('button', { name: 'OK' }).click();
    await expect(page.getByRole('heading', { name: 'Where to?' })).toBeVisible();
  });

  test('who started without a network goes on as soon as there is one', async ({ page, context }) => {
    await startAsNewcomer(page);
    await page.evaluate(() => navigator.serviceWorker.ready);
    await context.setOffline(true);
    await page.reload();
    await expect(page.getByText('You’re offline')).toBeVisible();
    await context.setOffline(false);
    await expect(page.getByRole('heading', { name: 'Where to?' })).toBeVisible();
  });

  test('the app keeps to its security policy, which lets no script in that isn’t its own', async ({
    page,
  }) => {
    const refused: string[] = [];
    page.on('console', (message) => {
      if (message.text().includes('Content Security Policy')) refused.push(message.text());
    });
    await acceptTerms(page);
    await page.getByRole('link', { name: 'terms of use' }).click();
    await expect(page.frameLocator('iframe').getByRole('heading', { name: 'Terms of use' })).toBeVisible();
    await page.goBack();
    await page.getByRole('button', { name: 'Start without logging in' }).click();
    await page.evaluate(() => navigator.serviceWorker.ready);
    await page.reload();
    await searchConnections(page, 'Warszawa Centralna', 'Kraków Główny');
    await goToNextDay(page);
    await expect(page.getByText(/\d\szł/).first()).toBeVisible();
    expect(refused).toEqual([]);

    await page.evaluate(() => {
      const script = document.createElement('script');
      script.textContent = 'document.title = "Stolen"';
      document.body.append(script);
    });
    expect(refused).toHaveLength(1);
    await expect(page).not.toHaveTitle('Stolen');
  });
});

test('a screen whose code hasn’t come before the network went comes when that is back', async ({ page }) => {
  const missing = /\/assets\/(menu-screen|inspiration-section)/;
  await page.route(missing, (route) => route.abort());
  await page.route('/', (route) => (route.request().method() === 'HEAD' ? route.abort() : route.continue()));
  await startAsNewcomer(page);
  await page.getByRole('link', { name: 'My account' }).click();
  await expect(page.getByText('We got no answer')).toBeVisible();
  await page.unrouteAll();
  await expect(page.getByRole('heading', { name: 'My account' })).toBeVisible();
});

test('a second window offers to take the app over, and the first one says so', async ({ page, context }) => {
  await startAsNewcomer(page);
  const second = await context.newPage();
  await second.goto('/');
  await second.getByRole('button', { name: 'Use it here' }).click();
  await expect(second.getByRole('heading', { name: 'Where to?' })).toBeVisible();
  await expect(page.getByText('The app is open in another window')).toBeVisible();
});

test('a second window leaves the session to the first one, where the traveller stays signed in', async ({
  page,
  context,
  gateway,
}) => {
  await startAsAnna(page);
  const second = await context.newPage();
  const findDatabaseTaken = await holdBack(second, '**/database-worker*.js');
  const checked = (window: Page) => window.waitForResponse('**/oauth/check_token');
  gateway.faults.add({ path: '*/detail/consents', status: 401, times: 1 });
  await Promise.all([checked(second), second.goto('/account')]);
  findDatabaseTaken();
  await expect(second.getByText('open in another window')).toBeVisible();
  await Promise.all([checked(page), page.getByRole('link', { name: 'My account' }).click()]);
  await expect(page.getByRole('button', { name: 'My details' })).toBeEnabled();
  await expect(page.getByText('Your login has expired')).toBeHidden();
});

test('of windows that open at the same time only one renews the session, as two would end it', async ({
  page,
  context,
  gateway,
}) => {
  gateway.faults.add({ path: '*/oauth/token', tokenSeconds: { access: 60 } });
  await startAsNewcomer(page);
  await page.getByRole('link', { name: 'My account' }).click();
  await page.getByRole('button', { name: 'Log in' }).click();
  await logIn(page, 'anna.nowak@example.com', 'Peron4-Tor7!');
  await expect(page.getByText('Anna Nowak')).toBeVisible();
  await page.close();
  // By the clock of the windows that follow, another short one would be over at once, and be renewed as well.
  gateway.faults.add({ path: '*/oauth/token', tokenSeconds: { access: 600 } });

  const renewals: unknown[] = [];
  context.on('request', (request) => request.url().endsWith('/oauth/token') && renewals.push(request));
  const windows = [await context.newPage(), await context.newPage()];
  for (const window of windows) await window.clock.setSystemTime(Date.now() + 120_000);
  const renewed = context.waitForEvent('response', (response) => response.url().endsWith('/rpc/account'));
  await Promise.all(windows.map((window) => window.goto('/account')));
  for (const window of windows) {
    await expect(window.getByText(/Anna Nowak|open in another window/)).toBeVisible();
  }
  await renewed;
  expect(renewals).toHaveLength(1);
});

test('secrets that can’t be read keep the app shut, with a way to try again', async ({ page }) => {
  await startAsNewcomer(page);
  await page.addInitScript(() => {
    IDBFactory.prototype.open = () => {
      throw new Error('The store is broken');
    };
  });
  await page.reload();
  await expect(page.getByText('The app couldn’t start')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible();
});

test('a browser that lets the app keep nothing is told as the reason', async ({ page }) => {
  await page.addInitScript(() => {
    const refuse = () => {
      throw new DOMException('', 'SecurityError');
    };
    Object.defineProperty(window, 'localStorage', { get: refuse });
    IDBFactory.prototype.open = refuse;
    StorageManager.prototype.getDirectory = refuse;
  });
  await page.goto('/');
  await expect(page.getByText('Allow cookies for this site')).toBeVisible();
});

test('the places of the app open by their address, and an unknown one begins with the purchase', async ({
  page,
}) => {
  await startAsNewcomer(page);
  await page.goto('/tickets');
  await expect(page.getByRole('link', { name: 'My tickets' })).toHaveAttribute('aria-current', 'page');
  await page.goto('/nowhere');
  await expect(page.getByRole('heading', { name: 'Where to?' })).toBeVisible();
  await expect(page).toHaveURL(/\/buy$/);
});
