import type { Page } from '@playwright/test';
import { signedIn } from '../gateway/test-travellers.ts';
import { anna, endSessionAt, expect, logIn, moveGatewayClock, startAsAnna, tap, test } from './app.ts';

test.slow();
test.beforeEach(({ gateway }) => gateway.beginAnew({ hasTickets: true }));

interface MealToCook {
  id: number;
  price: number;
}

/** What the kitchen has to do, in the same way as the cook sees it. */
async function mealsToCook(page: Page): Promise<MealToCook[]> {
  return (await page.request.get('/stand-in/kitchen/json')).json();
}

/** Does as the cook does, and has the app hear of it. */
async function cook(page: Page, state: string, message = ''): Promise<void> {
  const [meal] = await mealsToCook(page);
  await page.request.post(`/stand-in/kitchen/orders/${meal?.id}`, { form: { state, message } });
  await page.evaluate(() => dispatchEvent(new Event('visibilitychange')));
}

/** From the form to a soup in the basket, for whoever sits on a train now. */
async function takeSoup(page: Page): Promise<void> {
  await startAsAnna(page);
  await tap(page, /Gastrel/);
  await page.getByRole('button', { name: /Carriage/ }).click();
  await tap(page, 'Soups');
  await tap(page, 'Add to the basket: Tomato soup with noodles');
  await tap(page, 'Add to the basket');
}

/** From the form to the last tap, with two soups. */
async function orderSoup(page: Page): Promise<void> {
  await takeSoup(page);
  await tap(page, /^Order now/);
  await tap(page, /^At least/);
  await tap(page, /^Order now/);
  await tap(page, 'One more: Tomato soup with noodles');
  await page.getByRole('radio', { name: 'Card' }).check({ force: true });
  await tap(page, 'Order');
  await tap(page, 'Place the order');
}

test('a soup comes to the seat: from the menu to the stars', async ({ page }) => {
  await orderSoup(page);
  const banner = page.getByRole('button', { name: /^Your order/ });
  await expect(banner).toHaveText(/With the kitchen/);
  expect(await mealsToCook(page)).toMatchObject([{ price: 3998 }]);
  await cook(page, 'question', 'Would cucumber soup do?');
  await banner.click();
  await expect(page.getByRole('region', { name: 'Next step' })).toContainText('Would cucumber soup do?');
  await tap(page, 'Yes');
  await expect(page.getByRole('heading', { name: 'With the kitchen' })).toBeVisible();
  await cook(page, 'delivered');
  await expect(page.getByRole('heading', { name: 'Delivered' })).toBeVisible();

  // Where the kitchen doesn't hear the answer, the question stays.
  await page.route('**/order_confirm/**', (route) => route.abort(), { times: 1 });
  await tap(page, 'Yes');
  await expect(page.getByRole('alert')).toBeVisible();
  await tap(page, 'Yes');
  await page
    .getByRole('group', { name: 'The food' })
    .getByRole('radio', { name: /5/ })
    .check({ force: true });
  await tap(page, 'Rate');
  await expect(page.getByText('Thanks for your rating!')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Where to?' })).toBeVisible();
  await expect(banner).toBeHidden();
});

test('a lost answer costs nobody a second soup, and nobody waits for one that the kitchen has dropped', async ({
  page,
  gateway,
}) => {
  gateway.faults.add({ path: '/gateway/gastrel/order/*', dropAnswer: true, times: 1 });
  await orderSoup(page);
  await expect(page.getByRole('heading', { name: 'With the kitchen' })).toBeVisible({ timeout: 15_000 });
  expect(await mealsToCook(page)).toHaveLength(1);

  gateway.faults.add({ path: '/gateway/gastrel/order_list/*', body: [] });
  await page.evaluate(() => dispatchEvent(new Event('visibilitychange')));
  await expect(page.getByRole('heading', { name: 'Closed' })).toBeVisible();
  await tap(page, 'Order now');
  await expect(page.getByRole('button', { name: /Carriage/ })).toBeVisible();
});

test('an order that never reached the kitchen gives the basket back, again and again', async ({
  page,
  gateway,
}) => {
  await page.route('**/gastrel/order/**', (route) => route.abort(), { times: 2 });
  await orderSoup(page);
  const banner = page.getByRole('button', { name: /^Your order/ });
  for (const _ of [1, 2]) {
    await expect(page.getByRole('heading', { name: 'We’re asking the kitchen' })).toBeVisible();
    moveGatewayClock(gateway, 61_000);
    await page.evaluate(() => {
      const { now } = Date;
      Date.now = () => now() + 61_000;
    });
    await expect(page.getByText('nothing is being cooked')).toBeVisible({ timeout: 15_000 });
    await page.goBack();
    await expect(page.getByRole('button', { name: 'Close' })).toBeVisible();
    await banner.click();
    await tap(page, 'Back to the basket');
    await expect(page.getByText('39,98 zł').last()).toBeVisible();
    await tap(page, 'Order');
    await tap(page, 'Place the order');
  }
  await expect(banner).toBeVisible();
  expect(await mealsToCook(page)).toHaveLength(1);
});

test('a menu that is still open on the next journey is no longer that of the last train', async ({
  page,
  gateway,
}) => {
  await page.clock.install();
  await page.clock.resume();
  await takeSoup(page);
  const basket = page.getByRole('button', { name: /^Order now/ });
  await expect(basket).toBeVisible();
  const day = 24 * 3_600_000;
  moveGatewayClock(gateway, day);
  await page.clock.setSystemTime((await page.evaluate(() => Date.now())) + day);
  await page.evaluate(() => dispatchEvent(new Event('visibilitychange')));
  await expect(basket).toBeHidden();
  await expect(page.getByRole('heading', { name: 'mGastrel' })).toBeVisible();
});

test('a declined order says why, and another one can follow', async ({ page }) => {
  await orderSoup(page);
  const banner = page.getByRole('button', { name: /^Your order/ });
  await expect(banner).toBeVisible();
  await cook(page, 'declined', 'The oven is out of order.');
  await expect(banner).toHaveText(/Declined/);
  await banner.click();
  await expect(page.getByText('The oven is out of order.')).toBeVisible();
  await tap(page, 'Order now');
  await expect(page.getByRole('button', { name: /Carriage/ })).toBeVisible();
  await page.goBack();
  await tap(page, 'Close');
  await expect(banner).toBeHidden();
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Where to?' })).toBeVisible();
  await page.waitForResponse('**/order_list/**');
  await expect(banner).toBeHidden();
});

test('who has begun a comment goes on with one tap, and a kitchen that has run out of all is asked again', async ({
  page,
  gateway,
}) => {
  await takeSoup(page);
  await tap(page, /^Order now/);
  await tap(page, 'One more: Tomato soup with noodles');
  await page.getByRole('radio', { name: 'Card' }).check({ force: true });
  await tap(page, 'Add a comment: Tomato soup with noodles');
  await tap(page, /^We’ll bring it to your seat/);
  await expect(page.getByRole('heading', { name: 'Where are you sitting?' })).toBeVisible();
  await page.goBack();

  gateway.faults.add({ path: '/gateway/gastrel/order/*', body: { error_message: 'All sold out.' } });
  gateway.faults.add({ path: '/gateway/gastrel/menu/*', body: { menus: [] } });
  await tap(page, 'Order');
  await tap(page, 'Place the order');
  await expect(page.getByText('Your basket is empty.')).toBeVisible();
  await expect(page.getByText('All sold out.')).toBeVisible();
  await tap(page, 'Back to the menu');
  await expect(page.getByText('This train’s menu is empty right now.')).toBeVisible();
  gateway.faults.clear();
  await page.goBack();
  await page.getByRole('button', { name: /Carriage/ }).click();
  await expect(page.getByRole('button', { name: 'Soups' })).toBeVisible();
});

test('whoever sits in a train whose kitchen has closed reads that', async ({ page }) => {
  await page.route('**/gastrel/train/*', async (route) => {
    const response = await route.fetch();
    const kitchens = await response.json();
    await route.fulfill({
      response,
      json: kitchens.map((kitchen: object) => ({ ...kitchen, is_opened: false })),
    });
  });
  await startAsAnna(page);
  await tap(page, /Gastrel/);
  await expect(page.getByText('The kitchen on your train is closed right now.')).toBeVisible();
});

test('where orders or tickets can’t be read, the app says so and doesn’t take them for none', async ({
  page,
  gateway,
}) => {
  const tickets = { path: '/gateway/*', metoda: 'pobierzIdentyfikatoryBiletow', status: 503 };
  const orders = { path: '/gateway/gastrel/order_list/*', status: 503 };
  const failure = page.getByRole('main').getByText('Something went wrong on our side');
  gateway.faults.add(tickets);
  await startAsAnna(page);
  await tap(page, /Gastrel/);
  await expect(failure).toBeVisible();
  gateway.faults.clear();
  await tap(page, 'Try again');
  await expect(page.getByRole('button', { name: /Carriage/ })).toBeVisible();

  // There were none a moment ago, but one may have been ordered on another device.
  await page.goBack();
  gateway.faults.add(orders);
  await tap(page, /Gastrel/);
  await expect(failure).toBeVisible();
  await expect(page.getByRole('button', { name: /Carriage/ })).toBeHidden();
});

test('whose session ends by their very order goes on with the basket after the login', async ({
  page,
  gateway,
}) => {
  const newPassword = endSessionAt(gateway, '/gastrel/order/');
  await orderSoup(page);
  // What is typed before the login has taken the focus goes astray.
  await expect(page.locator(':focus')).toContainText('Log in');
  await logIn(page, anna[0], newPassword);
  await expect(page.getByRole('button', { name: /^Order now/ })).toContainText('2');
  expect(await mealsToCook(page)).toEqual([]);
});

test('a basket waits for whoever has to log in again, and for nobody else', async ({ page, gateway }) => {
  await takeSoup(page);
  const basket = page.getByRole('button', { name: /^Order now/ });
  await expect(basket).toBeVisible();

  const [username, password] = anna;
  const newPassword = 'Wagon9-Okno3!';
  const call = await signedIn(gateway, { username, password });
  await call('POST /rpc/password_change', { newPassword, oldPassword: password });
  await page.evaluate(() => dispatchEvent(new Event('visibilitychange')));
  await logIn(page, 'sam.reed@example.com', 'Coach5-Seat61!');
  await expect(page.getByRole('heading', { name: 'How it works' })).toBeVisible();
  await expect(basket).toBeHidden();

  await page.goBack();
  await page.getByRole('link', { name: 'My account' }).click();
  await tap(page, 'Log out');
  await tap(page, 'Log in');
  await logIn(page, username, newPassword);
  await expect(page.getByText('Anna Nowak')).toBeVisible();
  await page.getByRole('link', { name: 'Buy a ticket' }).click();
  await tap(page, /Gastrel/);
  await page.getByRole('button', { name: /Carriage/ }).click();
  await expect(basket).toContainText('1');
});
