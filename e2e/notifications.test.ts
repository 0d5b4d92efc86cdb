import type { AppServer } from '../gateway/server/app-server.ts';
import { appRequest } from '../gateway/test-request.ts';
import { anna, logIn } from '../gateway/test-travellers.ts';
import { expect, openFromAccount, startAsAnna, startWithCode, test } from './app.ts';

// The light browser refuses them.
test.use({ launchOptions: { executablePath: process.env.CHROMIUM ?? '' } });

test('notifications need the consent of the browser and of the traveller, who can take it back', async ({
  page,
  context,
  gateway,
}) => {
  await startWithCode(page);
  await openFromAccount(page, 'Settings');
  const notifications = page.getByRole('switch', { name: 'Show them on this device' });
  await notifications.click();
  await expect(
    page.getByRole('main').getByText('Your browser doesn’t let us show notifications'),
  ).toBeVisible();
  await expect(notifications).not.toBeChecked();
  await context.grantPermissions(['notifications']);
  await notifications.click();
  await expect(notifications).toBeChecked();

  await page.goBack();
  await openFromAccount(page, 'Consents');
  const consent = page.getByRole('switch', { name: 'Notifications' });
  const change = { path: '*/detail/consents', method: 'POST', times: 1 };
  gateway.faults.add({ ...change, status: 400, body: { message: 'Not today' } });
  await consent.click();
  await expect(page.getByRole('main').getByText('Not today')).toBeVisible();
  await expect(consent).toBeChecked();
  gateway.faults.add({ ...change, dropAnswer: true });
  await consent.click();
  await expect(consent).not.toBeChecked();
  await expect(page.getByRole('main').getByText('Not today')).toBeHidden();

  await page.goBack();
  await openFromAccount(page, 'Settings');
  await expect(notifications).toBeDisabled();
  await page.getByRole('button', { name: 'Consents' }).click();
  await consent.click();
  await expect(consent).toBeChecked();
  await page.goBack();
  await expect(notifications).toBeEnabled();
  await expect(notifications).not.toBeChecked();
});

/** Orders two soups for Anna, as from another device. */
async function orderSoup(gateway: AppServer['gateway']): Promise<void> {
  const { access_token } = (await logIn(gateway, anna)).answer;
  const ask = (path: string, body?: object) =>
    gateway.fetch(
      appRequest(`/gateway/gastrel${path}`, {
        method: body ? 'POST' : 'GET',
        headers: { Authorization: `Bearer ${access_token}`, 'Content-Type': 'application/json' },
        ...(body && { body: JSON.stringify(body) }),
      }),
    );
  await ask('/train/99998');
  const items = [{ id: 101, count: 2, note: '' }];
  const place = { train_id: 799998, carNo: '12', placeNo: '102' };
  await ask(`/order/${anna.username}/bruh`, { ...place, payment_type: 'Card', items, receipt_NIP: '' });
}

/** What the service worker can do. */
interface Worker {
  registration: ServiceWorkerRegistration;
  NotificationEvent: new (type: string, init: { notification: Notification | undefined }) => Event;
  dispatchEvent: (event: Event) => void;
}

test.describe('installed', () => {
  test.use({ serviceWorkers: 'allow', permissions: ['notifications'] });

  test('a tap on a notification leads to the meal, also after a reload and beside the page of the cook', async ({
    page,
    context,
    gateway,
  }) => {
    test.slow();
    await startAsAnna(page);
    await openFromAccount(page, 'Settings');
    const notifications = page.getByRole('switch', { name: 'Show them on this device' });
    await notifications.click();
    await expect(notifications).toBeChecked();
    // What isn't stored yet is lost when the page is left.
    await expect(notifications).toHaveAttribute('aria-busy', 'false');
    await orderSoup(gateway);
    const cook = await context.newPage();
    await cook.goto('/stand-in/kitchen');
    await page.goto('/buy');
    await expect(page.getByRole('button', { name: /^Your order/ })).toBeVisible();

    const orders = await (await page.request.get('/stand-in/kitchen/json')).json();
    const form = { state: 'delayed', message: 'The oven is slow.' };
    await page.request.post(`/stand-in/kitchen/orders/${orders[0].id}`, { form });
    await page.evaluate(() => dispatchEvent(new Event('visibilitychange')));
    const worker = context.serviceWorkers()[0] ?? (await context.waitForEvent('serviceworker'));
    const titles = () =>
      worker.evaluate(async () => {
        const { registration } = self as unknown as Worker;
        return (await registration.getNotifications()).map(({ title }) => title);
      });
    await expect.poll(titles, { timeout: 60_000 }).toEqual(['Your order: A little late']);

    await page.reload();
    await expect(page.getByRole('button', { name: /^Your order/ })).toBeVisible();
    await worker.evaluate(async () => {
      const { registration, NotificationEvent, dispatchEvent } = self as unknown as Worker;
      const [notification] = await registration.getNotifications();
      dispatchEvent(new NotificationEvent('notificationclick', { notification }));
    });
    await expect(page.getByText('The oven is slow.')).toBeVisible();
    expect(cook.url()).toContain('/stand-in/kitchen');
  });
});
