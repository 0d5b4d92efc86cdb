import type { Page } from '@playwright/test';
import { expect, heldPrice, moveGatewayClock, openSummary, tap, test } from './app.ts';

/** Goes on to the payment operator's window. */
async function payBy(page: Page, way: string): Promise<Page> {
  await page.getByRole('radio', { name: way }).check({ force: true });
  const opened = page.waitForEvent('popup');
  await tap(page, 'Pay');
  return opened;
}

/** Does there what travellers and their banks can do, once the price is in view. */
async function decide(operator: Page, written: string, decision: string): Promise<void> {
  await expect(operator.getByText(written)).toBeVisible();
  await tap(operator, decision);
}

test('who is refused or turns back pays another way at once, what was shown and only once', async ({
  page,
}) => {
  await openSummary(page);
  const { price, written } = await heldPrice(page);
  await tap(page, 'Pay');
  await page.getByRole('checkbox', { name: /^I accept/ }).click();
  await page.getByRole('radio', { name: 'BLIK' }).check({ force: true });
  await page.getByRole('checkbox', { name: 'CO₂ offset' }).click();
  await page.getByRole('radio', { name: '10 zł' }).check();
  await tap(page, 'Done');

  const bank = await payBy(page, 'Card, transfer');
  await expect(bank.getByText('One moment…')).toBeVisible();
  await decide(bank, written, 'Refuse, as a bank would');
  await expect(page.getByText('Your bank refused the payment.')).toBeVisible();
  await decide(await payBy(page, 'Google Pay'), written, 'Cancel and go back');
  await expect(page.getByText('The payment was cancelled.')).toBeVisible();
  await decide(await payBy(page, 'Card, transfer'), written, 'Pay');
  await expect(page.getByText(`Paid: ${written}`)).toBeVisible({ timeout: 30_000 });

  const { transactions, payments } = await (await page.request.get('/stand-in/books/json')).json();
  expect(transactions).toMatchObject([{ state: 'paid', price }]);
  expect(payments.flatMap(({ movements }: { movements: object[] }) => movements)).toMatchObject([
    { amount: price, by: 'traveller' },
  ]);
});

test('who is refused when the places are gone reads that, and not that they can try again', async ({
  page,
  gateway,
}) => {
  await openSummary(page);
  const { written } = await heldPrice(page);
  await tap(page, 'Pay');
  await page.getByRole('checkbox', { name: /^I accept/ }).click();
  const bank = await payBy(page, 'Card, transfer');
  await expect(bank.getByText(written)).toBeVisible();
  await page.clock.install();
  moveGatewayClock(gateway, 16 * 60_000);
  await page.clock.fastForward('16:00');
  await decide(bank, written, 'Refuse, as a bank would');
  await expect(page.getByText('Your time to pay is up, so')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Your time to pay is up' })).toBeDisabled();
});
