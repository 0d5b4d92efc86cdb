import type { BrowserContext, Page } from '@playwright/test';
import { composeAndReview, expect, startAsAnna, tap, test } from './app.ts';

process.env.STAND_IN_BANK_SECONDS = '1';

const realNow = Date.now;
/** Longer than any place is held. */
const hours = 3 * 3_600_000;

interface Books {
  transactions: { state: string; price: number }[];
  payments: { movements: { amount: number; by: string }[] }[];
}

async function readBooks({ request }: BrowserContext): Promise<Books> {
  return (await (await request.get('/stand-in/books/json')).json()) as Books;
}

/** What the gateway's books say once all deadlines are over. */
async function finalBooks(context: BrowserContext): Promise<Books> {
  Date.now = () => realNow() + hours;
  const books = await readBooks(context);
  Date.now = realNow;
  return books;
}

const sum = (amounts: readonly number[]) => amounts.reduce((total, amount) => total + amount, 0);

/** Pays by BLIK and closes the page at one of the calls for that. Gives its name, or nothing when it takes fewer. */
async function payUntil(page: Page, fatal: number, isDone: boolean): Promise<string | undefined> {
  await composeAndReview(page);
  await tap(page, 'Pay');
  await page.getByRole('radio', { name: 'BLIK' }).check({ force: true });
  await page.getByLabel('BLIK code').fill('123456');
  await page.getByRole('checkbox', { name: 'I accept' }).check({ force: true });
  let calls = 0;
  const closed = new Promise<string>((resolve) => {
    void page.route(/\/(p24|private\/endpoint)\//, async (route) => {
      calls += 1;
      if (calls - 1 < fatal) return route.continue();
      if (calls - 1 === fatal && isDone) await route.fetch();
      // A call that is still open when the page closes would be sent after all.
      await route.abort();
      const request = route.request();
      await page.close();
      resolve(request.postDataJSON()?.metoda ?? new URL(request.url()).pathname);
    });
  });
  await tap(page, 'Pay');
  const paid = page.getByText('Tickets and PDFs are on this phone').waitFor();
  return Promise.race([closed, paid.then(() => undefined).catch(() => closed)]);
}

/** Has the app find out how the payment ended that it was closed in. */
async function settle(page: Page): Promise<void> {
  await expect(page.getByRole('heading', { name: 'Unfinished payment' })).toBeVisible();
  await tap(page, 'OK');
  const doubt = page.getByText('your bank may have taken the money');
  await expect(doubt.or(page.getByText('Your payment went through'))).toBeVisible({ timeout: 30_000 });
  if (await doubt.isVisible()) await tap(page, 'OK');
}

for (const isDone of [false, true]) {
  const moment = isDone ? 'after the gateway has done it' : 'before the gateway has seen it';
  test(`a BLIK payment ends well, at whichever call the app is closed, ${moment}`, async ({
    context,
    page: first,
  }) => {
    test.setTimeout(300_000);
    await startAsAnna(first);
    let downloads = 0;
    context.on('response', (response) => {
      if (response.request().postData()?.includes('"pobierzBilet"')) downloads += 1;
    });
    for (let call = 0, page = first, isOver = false; !isOver; call += 1) {
      downloads = 0;
      const closedAt = await payUntil(page, call, isDone);
      isOver = closedAt === undefined;
      page = await context.newPage();
      await page.goto('/');
      // Before, nothing has begun, and afterwards the rest is done quietly.
      if (/p24|oplacBilet/.test(closedAt ?? '')) await settle(page);
      const isPaid = (await readBooks(context)).transactions.at(-1)?.state === 'paid';
      if (isPaid) await expect.poll(() => downloads, closedAt).toBeGreaterThan(0);

      const { transactions, payments } = await finalBooks(context);
      const paid = transactions.filter(({ state }) => state === 'paid');
      const movements = payments.flatMap((payment) => payment.movements);
      expect(
        transactions.map(({ state }) => state),
        closedAt,
      ).not.toContain('reserved');
      expect(sum(movements.map(({ amount }) => amount)), closedAt).toBe(sum(paid.map(({ price }) => price)));
      // Of one payment the app has never learnt the number, so its money went back by itself.
      const unheard = isDone && call > 0 ? 1 : 0;
      expect(
        movements.filter(({ by }) => by === 'lapse'),
        closedAt,
      ).toHaveLength(unheard);
    }
  });
}
