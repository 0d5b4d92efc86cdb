import type { Page } from '@playwright/test';
import {
  endSessionAt,
  expect,
  logIn,
  moveGatewayClock,
  openSummary,
  payReviewed,
  tap,
  test,
  ticketStates,
} from './app.ts';

const heading = (page: Page) => page.getByRole('heading', { name: 'Is everything right?' });

test('places are held until the traveller agrees to give them up, by whatever road they leave', async ({
  page,
}) => {
  await openSummary(page);
  await expect(heading(page)).toBeVisible();
  const question = page.getByRole('dialog', { name: 'Leave without paying?' });
  await page.goBack();
  await question.getByRole('button', { name: 'No' }).click();
  await expect(heading(page)).toBeVisible();
  await tap(page, 'Pay');
  await page.goBack();
  await expect(heading(page)).toBeVisible();
  expect(await ticketStates(page)).toEqual(['reserved']);

  await page.goBack();
  await question.getByRole('button', { name: 'Yes, leave' }).click();
  await expect(page.getByRole('button', { name: 'Review and pay' })).toBeEnabled();
  expect(await ticketStates(page)).toEqual(['cancelled']);
  await tap(page, 'Review and pay');
  await tap(page, 'Cancel');
  await question.getByRole('button', { name: 'Yes, leave' }).click();
  await expect(page.getByRole('button', { name: 'Review and pay' })).toBeEnabled();
  expect(await ticketStates(page)).toEqual(['cancelled', 'cancelled']);
});

test('a phone whose clock is fast has as long to pay as any other', async ({ page }) => {
  const fast = Date.now() + 20 * 60_000;
  await page.clock.install({ time: fast });
  await openSummary(page);
  await expect(page.getByText(/^Held for you until/)).toBeVisible();
  await payReviewed(page);
  await expect(page.getByText(/^Paid:/)).toBeVisible({ timeout: 30_000 });
});

for (const hasTried of [false, true]) {
  test(`whoever lets the time to pay pass ${hasTried ? 'after a refusal ' : ''}reads so where they pay`, async ({
    page,
    gateway,
  }) => {
    await page.clock.install();
    await openSummary(page);
    if (hasTried) {
      await payReviewed(page, '222222');
      await expect(page.getByText('Your bank refused the payment.')).toBeVisible({ timeout: 30_000 });
    } else {
      await tap(page, 'Pay');
      await expect(page.getByRole('checkbox', { name: /^I accept/ })).toBeVisible();
    }
    moveGatewayClock(gateway, 16 * 60_000);
    await page.clock.fastForward('16:00');
    await expect(page.getByRole('alert')).toContainText('Your time to pay is up, so');
    await expect(page.getByRole('button', { name: 'Your time to pay is up' })).toBeDisabled();
  });
}

const full = {
  bledy: [{ kod: 7, typ: 0, opisy: [{ jezyk: 'EN', komunikat: 'This train is full.' }], drukuj: true }],
};

test('a refusal is told until the next try', async ({ page, gateway }) => {
  gateway.faults.add({ path: '*/Sprzedaz', metoda: 'wygenerujBilet', times: 1, body: full });
  await openSummary(page);
  await expect(page.getByText('This train is full.')).toBeVisible();
  await tap(page, 'Review and pay');
  await expect(heading(page)).toBeVisible();
  await expect(page.getByText('This train is full.')).toBeHidden();
});

test('a train without places is asked about, and a "no" gives the ticket up without a word', async ({
  page,
  gateway,
}) => {
  const odcinki = [{ wyjazdData: '2027-01-13 08:00:00', pociagNr: 1, miejsca: [] }];
  gateway.faults.add({
    path: '*/Sprzedaz',
    metoda: 'wygenerujBilet',
    merge: { odcinki, cena: 9_900, cenaBilet: 9_900 },
  });
  await openSummary(page);
  const question = page.getByRole('dialog', { name: 'Not every seat is reserved' });
  await question.getByRole('button', { name: 'No' }).click();
  await expect(page.getByRole('button', { name: 'Review and pay' })).toBeEnabled();
  expect(await ticketStates(page)).toEqual(['cancelled']);
  await tap(page, 'Review and pay');
  await question.getByRole('button', { name: 'Yes' }).click();
  await expect(heading(page)).toBeVisible();
  await expect(page.getByText('The price has changed')).toBeVisible();
});

test('when the session ends, the road closes, and the next traveller has places of their own', async ({
  page,
  gateway,
}) => {
  await openSummary(page);
  await expect(heading(page)).toBeVisible();
  endSessionAt(gateway, '/detail/address');
  await tap(page, 'Pay');
  await expect(page.getByText('Please log in again')).toBeVisible();
  await logIn(page, 'sam.reed@example.com', 'Coach5-Seat61!');
  await expect(heading(page)).toBeVisible();
  await tap(page, 'Pay');
  await expect(page.getByLabel('First and last name')).toHaveValue('Sam Reed');
  expect(await ticketStates(page)).toEqual(['reserved', 'reserved']);
});
