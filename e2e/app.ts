import { test as base, expect, type Locator, type Page } from '@playwright/test';
import { type AppServer, startAppServer } from '../gateway/server/app-server.ts';
import { signedIn } from '../gateway/test-travellers.ts';

export { expect };

// No test has to wait for a bank.
process.env.STAND_IN_BANK_SECONDS = '0';

// The tests are the cook.
process.env.STAND_IN_KITCHEN_SECONDS = '3600';

// Most tests count what they buy themselves. The others begin with `gateway.beginAnew({ hasTickets: true })`.
process.env.STAND_IN_TICKETS = 'no';

// Tickets can be bought at any hour.
process.env.STAND_IN_NIGHT_BREAK = 'no';

export const dist = new URL('../dist', import.meta.url).pathname;

/** The built app and a gateway of its own for each worker; what a test does to the gateway ends with it. */
export const test = base.extend<{ gateway: AppServer['gateway'] }, { server: AppServer }>({
  server: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the names of the fixtures from it
    async ({}, use) => {
      const server = await startAppServer({ port: 0, dist, isCompressed: false });
      await use(server);
      await server.close();
    },
    { scope: 'worker' },
  ],
  baseURL: ({ server }, use) => use(server.url),
  gateway: [
    async ({ server: { gateway } }, use) => {
      const { fetch } = gateway;
      await use(gateway);
      gateway.fetch = fetch;
      gateway.faults.clear();
      gateway.beginAnew();
    },
    { auto: true },
  ],
  page: async ({ page }, use) => {
    const reload = page.reload.bind(page);
    // Where a step back of the app is still under way, the browser may go that way and not load anything anew.
    page.reload = (options) => reload({ timeout: 15_000, ...options }).catch(() => reload(options));
    await use(page);
  },
});

/** Has the gateway say that so much time has passed. By the phone's clock alone, none has. */
export function moveGatewayClock(gateway: AppServer['gateway'], milliseconds: number): void {
  const { fetch } = gateway;
  gateway.fetch = async (request) => {
    const response = await fetch(request);
    const before = Date.parse(response.headers.get('Date') ?? '') || Date.now();
    response.headers.set('Date', new Date(before + milliseconds).toUTCString());
    return response;
  };
}

/** Goes through the first run as far as the ways into the app. */
export async function acceptTerms(page: Page): Promise<void> {
  await page.goto('/');
  for (let turned = 0; turned < 3; turned++) await page.getByRole('button', { name: 'Next' }).click();
  await page.getByText('I accept the terms of use').click();
}

/** Goes through the first run without an account. */
export async function startAsNewcomer(page: Page): Promise<void> {
  await acceptTerms(page);
  await page.getByRole('button', { name: 'Start without logging in' }).click();
  await expect(page.getByRole('heading', { name: 'Where to?' })).toBeVisible();
}

/** An ordinary traveller: their e-mail address and their password. */
export const anna = ['anna.nowak@example.com', 'Peron4-Tor7!'] as const;

/**
 * Ends Anna's session at the next call of this `metoda` or path, by a new password that she sets on another device, and gives that.
 * Were it set earlier, what the app asks for by itself could notice it before she does anything. `passed` such calls come before.
 */
export function endSessionAt(gateway: AppServer['gateway'], wanted: string, passed = 0): string {
  const { fetch } = gateway;
  let left = passed;
  const [username, password] = anna;
  const newPassword = 'Wagon9-Okno3!';
  gateway.fetch = async (request) => {
    const isCalled = (await request.clone().text()).includes(`"metoda":"${wanted}"`);
    if (!isCalled && !request.url.includes(wanted)) return fetch(request);
    if (left > 0) {
      left -= 1;
      return fetch(request);
    }
    gateway.fetch = fetch;
    const call = await signedIn(gateway, { username, password });
    await call('POST /rpc/password_change', { newPassword, oldPassword: password });
    return fetch(request);
  };
  return newPassword;
}

export async function logIn(page: Page, email: string, password: string): Promise<void> {
  await page.getByLabel('E-mail address').fill(email);
  await page.getByLabel('Password', { exact: true }).fill(password);
  await page.getByRole('button', { name: 'Log in' }).click();
}

/** Logs in after the first run, and comes back to the form. */
export async function startAsAnna(page: Page): Promise<void> {
  await startAsNewcomer(page);
  await page.getByRole('link', { name: 'My account' }).click();
  await page.getByRole('button', { name: 'Log in' }).click();
  await logIn(page, 'anna.nowak@example.com', 'Peron4-Tor7!');
  await expect(page.getByText('Anna Nowak')).toBeVisible();
  await page.getByRole('link', { name: 'Buy a ticket' }).click();
}

/** Types a code, once the pad asks for it with this title. */
export async function enterCode(page: Page, title: string, code: string): Promise<void> {
  await expect(page.getByRole('heading', { name: title })).toBeVisible();
  await page.keyboard.type(code);
}

/** Logs in at the first start, and sets the code 1111. */
export async function startWithCode(page: Page): Promise<void> {
  await acceptTerms(page);
  await page.getByRole('button', { name: 'Log in' }).click();
  await logIn(page, ...anna);
  await enterCode(page, 'Set an app PIN', '1111');
  await enterCode(page, 'Enter the PIN once more', '1111');
  await expect(page.getByRole('heading', { name: 'Where to?' })).toBeVisible();
}

/** A phone that always recognises its owner. Answers how it loses the keys that it has made for that. */
export async function addFingerprintReader(page: Page): Promise<() => Promise<unknown>> {
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('WebAuthn.enable');
  const { authenticatorId } = await devTools.send('WebAuthn.addVirtualAuthenticator', {
    options: {
      protocol: 'ctap2',
      transport: 'internal',
      hasUserVerification: true,
      isUserVerified: true,
    },
  });
  return () => devTools.send('WebAuthn.clearCredentials', { authenticatorId });
}

/** Opens a screen by its entry in the account menu. */
export async function openFromAccount(page: Page, screen: string): Promise<void> {
  await page.getByRole('link', { name: 'My account' }).click();
  await page.getByRole('button', { name: screen }).click();
  await expect(page.getByRole('heading', { name: screen })).toBeVisible();
}

/** Finds a station in the first field with this label. */
export async function chooseStation(page: Page, label: string, name: string): Promise<void> {
  await page.getByRole('main').getByRole('button', { name: label }).first().click();
  await page.getByRole('combobox').fill(name);
  await page.getByRole('option', { name }).first().click();
}

/** Looks for trains from the start page, there and back if wanted. */
export async function searchConnections(
  page: Page,
  from: string,
  to: string,
  { isReturn = false } = {},
): Promise<void> {
  await chooseStation(page, 'From', from);
  await chooseStation(page, 'To', to);
  if (isReturn) await page.getByText('Return', { exact: true }).click();
  await page.getByRole('button', { name: 'Find trains' }).click();
  await expect(page.getByRole('heading', { name: `${from} – ${to}` })).toBeVisible();
}

/** Tests also run late in the evening, when no train leaves any more. */
export function goToNextDay(part: Page | Locator): Promise<void> {
  return part.getByRole('button', { name: 'Trains the day after' }).click();
}

/** Chooses a train of the results, as soon as its prices are there. */
export async function chooseTrain(train: Locator): Promise<void> {
  await expect(train).toHaveAttribute('data-waiting', 'false');
  await train.click();
}

/** The same for one that leaves at this time. The list opens at the present hour, and the night train may come much later. */
export async function chooseTrainAt(page: Page, time: string): Promise<void> {
  const train = page.getByRole('listitem').filter({ hasText: time }).getByRole('button');
  const later = page.getByRole('button', { name: 'Later trains' });
  await expect(train.or(later).first()).toBeVisible();
  while (!(await train.isVisible())) await later.click();
  await chooseTrain(train);
}

export function tap(page: Page, name: string | RegExp): Promise<void> {
  return page.getByRole('button', { name, exact: true }).first().click();
}

export async function openSummary(page: Page): Promise<void> {
  await startAsAnna(page);
  await composeAndReview(page);
}

/** Composes a journey from Warsaw to Kraków, as far as the summary of its purchase. */
export async function composeAndReview(page: Page): Promise<void> {
  await searchConnections(page, 'Warszawa Centralna', 'Kraków Główny');
  await goToNextDay(page);
  await chooseTrain(page.getByRole('listitem').getByRole('button').first());
  await tap(page, /^Second class/);
  await tap(page, 'Review and pay');
}

/** What became of each ticket that was registered. */
export async function ticketStates(page: Page): Promise<readonly string[]> {
  const answer = await page.request.get('/stand-in/books/json');
  const { transactions } = (await answer.json()) as { transactions: { state: string }[] };
  return transactions.map(({ state }) => state);
}

/** What the places cost that are held, as the stand-in's books have it, and as it is written. */
export async function heldPrice(page: Page): Promise<{ price: number; written: string }> {
  let price = 0;
  await expect(async () => {
    const { transactions } = await (await page.request.get('/stand-in/books/json')).json();
    price = transactions.reduce((sum: number, part: { price: number }) => sum + part.price, 0);
    expect(price).toBeGreaterThan(0);
  }).toPass();
  return { price, written: writtenPrice(price) };
}

export function writtenPrice(price: number): string {
  return `${(price / 100).toFixed(2).replace('.', ',')} zł`;
}

/** Makes the next pauses of the app that are this long, in milliseconds, pass in a moment, and leaves all others as they are. */
export function shortenPauses(page: Page, ...pauses: number[]): Promise<void> {
  return page.evaluate((left) => {
    const { setTimeout } = window;
    const shortened = (act: TimerHandler, pause = 0, ...values: unknown[]) => {
      const found = left.indexOf(pause);
      if (found >= 0) left.splice(found, 1);
      return setTimeout(act, found >= 0 ? 100 : pause, ...values);
    };
    window.setTimeout = shortened as typeof setTimeout;
  }, pauses);
}

/** What the app waits for until the payment operator knows a new payment. The stand-in does so at once. */
export const operatorPause = 3_000;

/** Composes a journey and pays for it, as far as the last tap. */
export async function payByBlik(page: Page, code = '482905'): Promise<void> {
  await composeAndReview(page);
  await payReviewed(page, code);
}

/** Pays from the summary, as far as the last tap. */
export async function payReviewed(page: Page, code = '482905', lastButton = 'Pay'): Promise<void> {
  await tap(page, 'Pay');
  await page.getByRole('checkbox', { name: /^I accept/ }).click();
  await page.getByRole('radio', { name: 'BLIK' }).check({ force: true });
  await page.getByLabel(/^BLIK code/).fill(code);
  await shortenPauses(page, operatorPause);
  await tap(page, lastButton);
}

/** Keeps back the answers from an address, until the function that it gives is called. */
export async function holdBack(page: Page, address: string): Promise<() => void> {
  let release = () => {};
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  await page.route(address, async (route) => {
    await released;
    await route.continue();
  });
  return release;
}

interface Point {
  readonly x: number;
  readonly y: number;
}

/** Draws a finger across the page, from a point and by so many pixels. */
export async function swipe(page: Page, from: Point, by: Point): Promise<void> {
  const devTools = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: Point[]) =>
    devTools.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', [from]);
  for (const part of [0.2, 0.6, 1]) {
    await touch('touchMove', [{ x: from.x + part * by.x, y: from.y + part * by.y }]);
  }
  await touch('touchEnd', []);
}
