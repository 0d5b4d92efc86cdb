import type { Page } from '@playwright/test';
import type { Gateway } from '../gateway/app.ts';
import { signedIn } from '../gateway/test-travellers.ts';
import { anna, expect, holdBack, logIn, payByBlik, shortenPauses, startAsAnna, tap, test } from './app.ts';
import { storedPurchases } from './stored-purchases.ts';

// Each buys twice, and a busy machine takes its time.
test.describe.configure({ timeout: 180_000 });

const doubt = 'your bank may have taken the money';
const settled = 'Your payment went through';

interface Call {
  readonly name: string;
  /** How the tickets end when the app is closed there, whether the gateway has carried the call out or not. */
  readonly end: 'paid' | 'lapsed';
  /** What the traveller is told then. The app says nothing where no payment had begun, or where only the download is left. */
  readonly told?: string;
}

/** All that a purchase by BLIK asks for, from the registration on. */
const calls: readonly Call[] = [
  { name: 'wygenerujBilet', end: 'lapsed' },
  { name: 'pobierzStatusTransakcji', end: 'lapsed' },
  { name: '/gateway/p24/payment/register/VANTU', end: 'lapsed', told: doubt },
  { name: '/gateway/p24/payment/status/*', end: 'paid', told: settled },
  { name: 'oplacBilet', end: 'paid', told: settled },
  { name: 'pobierzBilet', end: 'paid' },
  { name: 'pobierzBiletPDF', end: 'paid' },
];

/** How a call of a purchase is named here; nothing for all others. */
async function nameOf(request: Request): Promise<string | undefined> {
  const { pathname } = new URL(request.url);
  if (pathname.startsWith('/gateway/p24/')) return pathname.replace(/\d+$/, '*');
  if (!pathname.startsWith('/gateway/server/private/')) return undefined;
  return ((await request.clone().json()) as { metoda: string }).metoda;
}

/** Does something in the place of the next call of this name, which never gets an answer. */
function insteadOf(gateway: Gateway, name: string, act: (call: () => Promise<Response>) => Promise<void>) {
  const { fetch } = gateway;
  return new Promise<void>((resolve, reject) => {
    gateway.fetch = async (request) => {
      if ((await nameOf(request)) !== name) return fetch(request);
      gateway.fetch = fetch;
      act(() => fetch(request)).then(resolve, reject);
      return new Promise(() => {});
    };
  });
}

interface Books {
  readonly transactions: readonly { number: number; state: string; price: number }[];
  readonly payments: readonly { movements: readonly { amount: number; by: string }[] }[];
}

async function readBooks(gateway: Gateway): Promise<Books> {
  const answer = await gateway.fetch(new Request('http://localhost/stand-in/books/json'));
  return (await answer.json()) as Books;
}

/** What the gateway's books say when nothing is held any more. */
async function finalBooks(gateway: Gateway): Promise<Books> {
  const { now } = Date;
  Date.now = () => now() + 3 * 3_600_000;
  try {
    return await readBooks(gateway);
  } finally {
    Date.now = now;
  }
}

/** The app may be writing into its database, so this asks until it has these purchases and no others. */
async function expectStored(page: Page, transactions: Books['transactions']): Promise<void> {
  const numbers = transactions.map(({ number }) => number);
  await expect(async () => expect(await storedPurchases(page)).toEqual(numbers)).toPass({ timeout: 20_000 });
}

const sum = (amounts: readonly number[]) => amounts.reduce((total, amount) => total + amount, 0);

/** Every ticket has ended like this, the money fits the paid ones, and these lie on the phone. */
async function expectEnd(end: Call['end'], page: Page, gateway: Gateway): Promise<Books> {
  const books = await finalBooks(gateway);
  expect(new Set(books.transactions.map(({ state }) => state))).toEqual(new Set([end]));
  const paid = books.transactions.filter(({ state }) => state === 'paid');
  const movements = books.payments.flatMap((payment) => payment.movements);
  expect(sum(movements.map(({ amount }) => amount))).toBe(sum(paid.map(({ price }) => price)));
  await expectStored(page, paid);
  return books;
}

/** Has the app find out how the payment ended that it was closed in, as its notice offers. */
async function settle(page: Page, told: string): Promise<void> {
  await expect(page.getByRole('heading', { name: 'Unfinished payment' })).toBeVisible();
  await tap(page, 'OK');
  await expect(page.getByText(told).first()).toBeVisible({ timeout: 30_000 });
  // What comes next is told when this is gone.
  if (told === settled) await tap(page, 'Close');
}

test('a purchase by BLIK asks for what is listed here, and for nothing else', async ({ page, gateway }) => {
  const { fetch } = gateway;
  await startAsAnna(page);
  const names = new Set<string>();
  gateway.fetch = async (request) => {
    const name = await nameOf(request);
    if (name) names.add(name);
    return fetch(request);
  };
  await payByBlik(page);
  await expect(page.getByRole('main').getByText('Tickets and PDFs are on this phone.')).toBeVisible();
  gateway.fetch = fetch;
  // The wallet may still be brought up to date meanwhile, with its list and the tickets that are on it.
  const asked = [...names].filter((name) => name !== 'pobierzIdentyfikatoryBiletow');
  expect(asked.slice(asked.indexOf('wygenerujBilet'))).toEqual(calls.map(({ name }) => name));
  await expectEnd('paid', page, gateway);
});

for (const { name, end, told } of calls) {
  test(`a purchase ends well when the app is closed at ${name}`, async ({
    context,
    page: first,
    gateway,
  }) => {
    let page = first;
    await startAsAnna(page);
    for (const isDone of [false, true]) {
      const closed = insteadOf(gateway, name, async (call) => {
        if (isDone) await call();
        await page.close();
      });
      await payByBlik(page).catch((error) => {
        if (!page.isClosed()) throw error;
      });
      await closed;
      page = await context.newPage();
      await page.goto('/');
      if (told) await settle(page, told);
      if (told === doubt) await tap(page, 'OK');
      await expect(page.getByRole('heading', { name: 'Where to?' })).toBeVisible();
      // The rest is done quietly.
      if (end === 'paid') {
        await expect(page.getByText('Tickets and PDFs are on this phone.')).toBeVisible({ timeout: 30_000 });
        await expectStored(page, (await readBooks(gateway)).transactions);
      }
    }
    const { payments } = await expectEnd(end, page, gateway);
    // Money goes back by itself only where the app has never learnt the number of its payment.
    const returns = payments.flatMap(({ movements }) => movements).filter(({ by }) => by === 'lapse');
    expect(returns).toHaveLength(told === doubt ? 1 : 0);
  });
}

test('a purchase goes on in the window that takes the app over', async ({ context, page, gateway }) => {
  await startAsAnna(page);
  const asked = insteadOf(gateway, '/gateway/p24/payment/status/*', async () => {});
  await payByBlik(page);
  await asked;
  const second = await context.newPage();
  await second.goto('/');
  await tap(second, 'Use it here');
  await settle(second, settled);
  await expect(page.getByText('The app is open in another window')).toBeVisible();
  await expectEnd('paid', second, gateway);
});

test('a payment isn’t lost that is being registered when another window takes the app over', async ({
  context,
  page,
  gateway,
}) => {
  const path = '**/payment/register/VANTU';
  await startAsAnna(page);
  const release = await holdBack(page, path);
  const asked = page.waitForRequest(path);
  await payByBlik(page);
  await asked;
  const second = await context.newPage();
  await second.goto('/');
  await tap(second, 'Use it here');
  await expect(second.getByRole('heading', { name: 'Unfinished payment' })).toBeVisible();
  await tap(second, 'OK');
  release();
  await expect(second.getByText(settled).first()).toBeVisible({ timeout: 30_000 });
  await expectEnd('paid', second, gateway);
});

test('a payment waits for who has made it, whoever logs in meanwhile', async ({ context, page, gateway }) => {
  await startAsAnna(page);
  const closed = insteadOf(gateway, '/gateway/p24/payment/status/*', () => page.close());
  await payByBlik(page);
  await closed;
  // Her session ends on another device.
  const [username, password] = anna;
  const newPassword = 'Wagon9-Okno3!';
  const account = await signedIn(gateway, { username, password });
  await account('POST /rpc/password_change', { newPassword, oldPassword: password });

  const next = await context.newPage();
  await next.goto('/');
  // She is asked to log in at once if the app has heard by then that the session is over.
  const question = next.getByText('Your last payment wasn’t finished.');
  const unfinished = next.getByRole('button', { name: 'OK', exact: true });
  await expect(question.or(unfinished)).toBeVisible();
  if (await unfinished.isVisible()) await unfinished.click();
  await expect(question).toBeVisible();
  await logIn(next, 'sam.reed@example.com', 'Coach5-Seat61!');
  await next.getByRole('link', { name: 'My account' }).click();
  await expect(next.getByText('Sam Reed')).toBeVisible();
  expect((await readBooks(gateway)).transactions).toMatchObject([{ state: 'reserved' }]);

  await tap(next, 'Log out');
  await tap(next, 'Log in');
  await expect(question).toBeHidden();
  await logIn(next, username, newPassword);
  await settle(next, settled);
  await expectEnd('paid', next, gateway);
});

test('a purchase goes on by itself after a time without a network, also where the app isn’t on the phone yet', async ({
  context,
  page,
  gateway,
}) => {
  await startAsAnna(page);
  const registered = page.waitForResponse('**/payment/register/VANTU');
  await payByBlik(page);
  await registered;
  await context.setOffline(true);
  // The app asks three times before it says so.
  await shortenPauses(page, 5_000, 5_000);
  const unknown = page.getByText('We don’t know yet whether the payment went through.');
  await expect(unknown).toBeVisible({ timeout: 30_000 });
  await context.setOffline(false);
  await expect(page.getByText(settled).first()).toBeVisible();
  await expect(unknown).toBeHidden();
  await expectEnd('paid', page, gateway);
});
