import type { BrowserContext } from '@playwright/test';
import type { Gateway } from '../gateway/app.ts';
import { chooseStation, expect, logIn, startAsNewcomer, test } from './app.ts';

test.use({ serviceWorkers: 'allow' });

interface Outage {
  readonly start: string;
  readonly told: string;
  readonly begin: (context: BrowserContext, gateway: Gateway) => unknown;
  readonly end: (context: BrowserContext, gateway: Gateway) => unknown;
}

const outages: readonly Outage[] = [
  {
    start: 'without a network that gets one later',
    told: 'Your saved tickets',
    begin: (context) => context.setOffline(true),
    end: async (context, gateway) => {
      gateway.faults.clear();
      await context.setOffline(false);
    },
  },
  {
    start: 'while the gateway is down for ten seconds',
    told: 'Our service isn’t responding right now',
    begin: (_, gateway) => gateway.faults.add({ path: '/gateway/*', drop: true }),
    end: async (_, gateway) => {
      await new Promise((resolve) => setTimeout(resolve, 10_000));
      gateway.faults.clear();
    },
  },
];

for (const { start, told, begin, end } of outages) {
  test(`a start ${start} has everything soon after`, async ({ page, context, gateway }) => {
    test.slow();
    gateway.faults.add(
      { path: '/gateway/server/public/endpoint/Aktualizacja', drop: true },
      { path: '*/oauth/token', tokenSeconds: { access: 3 } },
    );
    await startAsNewcomer(page);
    await page.getByRole('link', { name: 'My account' }).click();
    await page.getByRole('button', { name: 'Log in' }).click();
    await logIn(page, 'anna.nowak@example.com', 'Peron4-Tor7!');
    await expect(page.getByText('Anna Nowak')).toBeVisible();
    await page.evaluate(() => navigator.serviceWorker.ready);

    await begin(context, gateway);
    await page.goto('/buy');
    await expect(page.getByText(told)).toBeVisible();
    // So the session needs a renewal after it.
    await new Promise((resolve) => setTimeout(resolve, 3_000));
    const answered = new Set<string>();
    page.on('response', (response) => {
      if (response.ok()) answered.add(new URL(response.url()).pathname.replace('/gateway', ''));
    });
    await end(context, gateway);
    await expect
      .poll(() => [...answered], { timeout: 60_000 })
      .toEqual(
        expect.arrayContaining([
          '/zlm/options/vantu',
          '/zlm/configuration/en',
          '/zlm/lang/en.json.json',
          '/public/sso/oauth_server/oauth/token',
        ]),
      );
    await chooseStation(page, 'From', 'Kraków Główny');
  });
}

test('the account says that the phone is offline for as long as it is', async ({ page, context }) => {
  await startAsNewcomer(page);
  await page.getByRole('link', { name: 'My account' }).click();
  await expect(page.getByText('You’re not logged in')).toBeVisible();
  await page.getByRole('link', { name: 'Buy a ticket' }).click();
  await context.setOffline(true);
  await page.getByRole('link', { name: 'My account' }).click();
  await expect(page.getByText('You’re offline')).toBeVisible();
  await context.setOffline(false);
  await expect(page.getByText('You’re offline')).toBeHidden();
});
