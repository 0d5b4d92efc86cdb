import {
  anna,
  chooseTrain,
  composeAndReview,
  endSessionAt,
  expect,
  logIn,
  payReviewed,
  startAsAnna,
  tap,
  test,
  ticketStates,
} from './app.ts';

const saved = 'Tickets and PDFs are on this phone.';
const [username] = anna;

test.beforeEach(async ({ page }) => {
  await startAsAnna(page);
  await composeAndReview(page);
});

for (const call of ['pobierzStatusTransakcji', '/payment/register/']) {
  test(`whose session ends before the bank is asked, at ${call}, goes on and holds no second seat`, async ({
    page,
    gateway,
  }) => {
    const newPassword = endSessionAt(gateway, call);
    await payReviewed(page);
    await expect(page.getByText('Please log in again')).toBeVisible();
    await logIn(page, username, newPassword);
    await expect(page.getByRole('heading', { name: 'Is everything right?' })).toBeVisible();
    expect(await ticketStates(page)).toEqual(['cancelled', 'reserved']);
  });
}

for (const isSomebodyElse of [false, true]) {
  test(`who pays and for whom ${isSomebodyElse ? 'isn’t told the next traveller' : 'stays as it was typed, after another class and a login'}`, async ({
    page,
    gateway,
  }) => {
    const traveller = page.getByLabel(/^First and last name/);
    const invoice = page.getByRole('checkbox', { name: /invoices for my tickets/ });
    const city = page.getByLabel('City');
    await tap(page, 'Pay');
    await traveller.fill('Jan Kowalski');
    await invoice.click();
    await city.fill('Radom');
    await page.goBack();
    await tap(page, 'Cancel');
    await tap(page, /^Yes/);
    await tap(page, /^First class/);
    await tap(page, 'Review and pay');

    const newPassword = endSessionAt(gateway, 'pobierzStatusTransakcji');
    await payReviewed(page);
    if (isSomebodyElse) await logIn(page, 'sam.reed@example.com', 'Coach5-Seat61!');
    else await logIn(page, username, newPassword);
    await tap(page, 'Pay');
    await expect(traveller).toHaveValue(isSomebodyElse ? 'Sam Reed' : 'Jan Kowalski');
    await expect(invoice).toBeChecked({ checked: !isSomebodyElse });
    if (!isSomebodyElse) await expect(city).toHaveValue('Radom');
  });
}

for (const call of ['/payment/status/', 'oplacBilet']) {
  test(`whose session ends while they pay, at ${call}, is asked to log in for that payment`, async ({
    page,
    gateway,
  }) => {
    const newPassword = endSessionAt(gateway, call);
    await payReviewed(page);
    await expect(page.getByText('Your last payment wasn’t finished.')).toBeVisible();
    // Whoever would rather not doesn't find the journey to buy once more.
    await page.goBack();
    await expect(page.getByRole('heading', { name: 'Where to?' })).toBeVisible();
    await page.getByRole('link', { name: 'My account' }).click();
    await tap(page, 'Log in');
    await logIn(page, username, newPassword);
    await expect(page.getByText('We don’t know yet how your payment ended')).toBeVisible();
    await tap(page, 'OK');
    await expect(page.getByText(saved)).toBeVisible({ timeout: 30_000 });
  });
}

for (const call of ['pobierzBilet', 'pobierzBiletPDF']) {
  test(`whose session ends once it is paid, at ${call}, is asked to log in for the tickets`, async ({
    page,
    gateway,
  }) => {
    const newPassword = endSessionAt(gateway, call);
    await payReviewed(page);
    const question = page.getByText('Your tickets are paid for. Log in');
    await expect(question).toBeVisible({ timeout: 30_000 });

    // Somebody else reads nothing of it, neither now nor when they go.
    await logIn(page, 'sam.reed@example.com', 'Coach5-Seat61!');
    await page.getByRole('link', { name: 'My account' }).click();
    await expect(page.getByText('Sam Reed')).toBeVisible();
    await tap(page, 'Log out');
    await tap(page, 'Log in');
    await expect(question).toBeHidden();
    await expect(page.getByText(saved)).toBeHidden();
    await logIn(page, username, newPassword);
    await expect(page.getByText(saved)).toBeVisible({ timeout: 30_000 });
  });
}

test('whose session ends while they exchange what they have just bought goes on after logging in', async ({
  page,
  gateway,
}) => {
  await payReviewed(page);
  await page.getByRole('button', { name: 'Show ticket' }).click({ timeout: 30_000 });
  await tap(page, 'Exchange the ticket');
  await tap(page, 'Choose another train');
  await tap(page, 'Find trains');
  await chooseTrain(page.getByRole('listitem').getByRole('button').last());
  await tap(page, /^Second class/);
  const newPassword = endSessionAt(gateway, 'wygenerujBilet');
  await tap(page, 'Review and pay');
  await expect(page.getByText('Please log in again')).toBeVisible();
  await logIn(page, username, newPassword);
  await expect(page.getByText('Refund for your old ticket')).toBeVisible();
});
