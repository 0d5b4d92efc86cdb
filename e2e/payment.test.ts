import type { Page } from '@playwright/test';
import {
  composeAndReview,
  enterCode,
  expect,
  heldPrice,
  startAsAnna,
  startWithCode,
  tap,
  test,
  writtenPrice,
} from './app.ts';

async function goOnToPayment(page: Page): Promise<void> {
  await composeAndReview(page);
  await tap(page, 'Pay');
}

test('the button leads through the form, and a refused BLIK code makes room for another one', async ({
  page,
}) => {
  await startAsAnna(page);
  await goOnToPayment(page);
  const { price } = await heldPrice(page);
  await page.getByRole('button', { name: /^Accept the terms/ }).click();
  await expect(page.getByRole('checkbox', { name: /^I accept/ })).toBeFocused();
  await page.keyboard.press('Space');
  await page.getByRole('radio', { name: 'BLIK' }).check();
  const code = page.getByLabel(/^BLIK code/);
  await expect(code).toBeFocused();

  await page.getByRole('checkbox', { name: 'CO₂ offset' }).click();
  await page.getByRole('radio', { name: '10 zł' }).check();
  await tap(page, 'Done');
  await code.fill('222 222');
  await tap(page, 'Pay');
  await expect(page.getByText('Your bank refused the payment.')).toBeVisible({ timeout: 30_000 });
  await expect(code).toBeEmpty();

  await code.pressSequentially('482905');
  await expect(code).not.toBeFocused();
  await tap(page, 'Pay');
  await expect(page.getByText('Now confirm in your bank’s app')).toBeVisible();
  await expect(page.getByText(`Paid: ${writtenPrice(price + 10_00)}`)).toBeVisible({ timeout: 30_000 });
  await expect(page.getByText('Your bank refused the payment.')).toBeHidden();
});

test('with a code for payments, nobody gets to the form who doesn’t know it', async ({ page }) => {
  await startWithCode(page);
  await goOnToPayment(page);
  await expect(page.getByRole('heading', { name: 'Enter your current app PIN' })).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('heading', { name: 'Is everything right?' })).toBeVisible();
  await tap(page, 'Pay');
  await enterCode(page, 'Enter your current app PIN', '1111');
  await expect(page.getByLabel(/^First and last name/)).toHaveValue('Anna Nowak');
});
