import { signedIn } from '../gateway/test-travellers.ts';
import {
  anna,
  expect,
  holdBack,
  logIn,
  openSummary,
  payByBlik,
  startAsAnna,
  tap,
  test,
  ticketStates,
} from './app.ts';

test('whoever goes back two steps while the bank decides reads how it ended, and a refusal frees the places', async ({
  page,
  gateway,
}) => {
  await startAsAnna(page);
  await payByBlik(page, '333333');
  await expect(page.getByText('Now confirm in your bank’s app')).toBeVisible();
  await page.evaluate(() => history.go(-2));
  await expect(page.getByText('We’re still waiting for your bank.')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Where to?' })).toBeVisible();
  gateway.faults.add({ path: '*/payment/status/*', merge: { paymentStatus: 'REJECT' } });
  const end = page.getByText('Your bank refused the payment.');
  await expect(end).toContainText('The seats we held for you are available again.', { timeout: 20_000 });
  await expect.poll(() => ticketStates(page)).toEqual(['cancelled']);
});

test('of a payment that was left nobody thinks that it was for the tickets that they have bought since', async ({
  page,
  gateway,
}) => {
  await startAsAnna(page);
  await payByBlik(page, '333333');
  await tap(page, 'Don’t wait here');
  await payByBlik(page);
  await expect(page.getByText(/^Paid:/)).toBeVisible({ timeout: 20_000 });
  gateway.faults.add({ path: '*/payment/status/*', merge: { paymentStatus: 'REJECT' } });
  const end = page
    .getByRole('region', { name: 'Message' })
    .filter({ hasText: 'Your bank refused the payment.' });
  await expect(end).toContainText('Earlier payment: ', { timeout: 20_000 });
});

test('whose session ends while the bank decides finds their tickets after logging in, and not the journey to buy again', async ({
  page,
  gateway,
}) => {
  await startAsAnna(page);
  const decide = await holdBack(page, '**/payment/status/*');
  await payByBlik(page);
  await expect(page.getByText('Now confirm in your bank’s app')).toBeVisible();
  const [username, oldPassword] = anna;
  const newPassword = 'Wagon9-Okno3!';
  const call = await signedIn(gateway, { username, password: oldPassword });
  await call('POST /rpc/password_change', { newPassword, oldPassword });
  decide();
  await logIn(page, username, newPassword);
  await expect(page.getByRole('heading', { name: 'Unfinished payment' })).toBeVisible();
  await tap(page, 'OK');
  await expect(page.getByText('Your payment went through.')).toBeVisible({ timeout: 20_000 });
  await expect(page.getByRole('heading', { name: 'Where to?' })).toBeVisible();
});

test('whoever would rather not wait for their bank gets the tickets all the same', async ({ page }) => {
  await startAsAnna(page);
  const answer = await holdBack(page, '**/payment/status/*');
  await payByBlik(page);
  await tap(page, 'Don’t wait here');
  await expect(page.getByRole('heading', { name: 'Where to?' })).toBeVisible();
  answer();
  await expect(page.getByText('Your payment went through.')).toBeVisible({ timeout: 20_000 });
  expect(await ticketStates(page)).toEqual(['paid']);
});

test('of money that was taken without an answer nobody says that it is on its way back', async ({
  page,
  gateway,
}) => {
  await startAsAnna(page);
  gateway.faults.add({ path: '*/payment/register/*', times: 1, dropAnswer: true });
  await payByBlik(page);
  const money = 'you’ll get it back once your seats are no longer held';
  await expect(page.getByText(`We got no answer, but your bank may have taken the money`)).toContainText(
    money,
  );
  await page.getByLabel(/^BLIK code/).fill('482905');
  await tap(page, 'Pay');
  await page.getByRole('dialog', { name: 'Pay again?' }).getByRole('button', { name: 'Pay' }).click();
  await expect(page.getByText('The payment didn’t go through.')).toContainText(money);
});

test('where no window can open, the phone’s wallet says so, and another way is left', async ({ page }) => {
  await page.addInitScript(() => {
    window.open = () => null;
  });
  await openSummary(page);
  await tap(page, 'Pay');
  await page.getByRole('checkbox', { name: /^I accept/ }).click();
  await page.getByRole('radio', { name: 'Google Pay' }).check({ force: true });
  await tap(page, 'Pay');
  await expect(page.getByText('Your browser didn’t open the window')).toBeVisible();
  await page.getByRole('radio', { name: 'BLIK' }).check({ force: true });
  await page.getByLabel(/^BLIK code/).fill('482905');
  await tap(page, 'Pay');
  await expect(page.getByText(/^Paid:/)).toBeVisible({ timeout: 20_000 });
});
