import { anna, chooseTrain, endSessionAt, expect, logIn, startAsAnna, tap, test } from './app.ts';

test.beforeEach(async ({ page, gateway }) => {
  gateway.beginAnew({ hasTickets: true });
  await startAsAnna(page);
  await page.getByRole('link', { name: 'My tickets' }).click();
});

test('a ticket gets another name, is saved after a new login, and leads to the way back', async ({
  page,
  gateway,
}) => {
  await page.getByRole('button', { name: /Berlin/ }).click({ timeout: 60_000 });

  gateway.faults.add({ path: '/gateway/*', metoda: 'zmienDanePodroznego', dropAnswer: true });
  await tap(page, 'Edit the name on the ticket');
  await page.getByLabel('New first and last name').fill('Ewa Kowalska-Nowak');
  await tap(page, 'Save');
  await expect(page.getByText('Saved.')).toBeVisible();
  await expect(page.getByText('Ewa Kowalska-Nowak')).toBeVisible();

  const newPassword = endSessionAt(gateway, 'pobierzBiletPDF');
  await tap(page, 'Save as PDF');
  const pdf = page.waitForEvent('download');
  await logIn(page, anna[0], newPassword);
  expect((await pdf).suggestedFilename()).toMatch(/^Ticket Warszawa Centralna-Berlin Hbf .*\.pdf$/);

  await tap(page, 'Buy the return journey');
  await expect(page.getByRole('button', { name: 'From Berlin Hbf' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'To Warszawa Centralna' })).toBeVisible();
  await expect(page.getByText('1 adult')).toBeVisible();
});

for (const { action, call, send } of [
  { action: 'Get an invoice', call: 'wystawFakture', send: 'Get the invoice' },
  { action: 'Edit the name on the reservation', call: 'zmienDanePodroznego', send: 'Save' },
]) {
  test(`whose session ends at "${action}" logs in, and comes back to it`, async ({ page, gateway }) => {
    await page.getByRole('button', { name: /Łódź Fabryczna/ }).click({ timeout: 60_000 });
    await tap(page, action);
    const name = page.getByLabel('New first and last name');
    const street = page.getByLabel('Street', { exact: true });
    await (send === 'Save' ? name.fill('Ewa Kowalska') : street.fill('ul. Krótka'));
    const newPassword = endSessionAt(gateway, call);
    await tap(page, send);
    await logIn(page, anna[0], newPassword);
    await expect(page.getByRole('heading', { name: action })).toBeVisible();
    if (send === 'Save') await expect(name).toHaveValue('Ewa Kowalska');
    else await expect(street).toHaveValue('ul. Krótka');
    gateway.faults.add({ path: '/gateway/server/*', metoda: call, delay: 1_000 });
    await tap(page, send);
    // Nobody leaves while an invoice is being issued.
    if (send !== 'Save') await expect(page.getByRole('dialog')).toContainText('One moment');
    await expect(page.getByRole('heading', { name: 'Your reservation' })).toBeVisible();
  });
}

test('whoever had a dog with them is asked whether it comes along on the way back', async ({ page }) => {
  await page.getByRole('button', { name: /Kudowa-Zdrój/ }).click({ timeout: 60_000 });
  await tap(page, 'Buy the return journey');
  await tap(page, 'Find trains');
  await chooseTrain(page.getByRole('listitem').getByRole('button').first());
  await tap(page, /^Second class/);
  await tap(page, /Add again: 1.dog/);
  await expect(page.getByText('plus 1 dog')).toBeVisible();
});

test('the way back is for whoever the ticket is for, and not for whoever pays', async ({ page }) => {
  await page.getByRole('button', { name: /Kudowa-Zdrój/ }).click({ timeout: 60_000 });
  await tap(page, 'Edit the name on the ticket');
  await page.getByLabel('New first and last name').fill('Ewa Kowalska');
  await tap(page, 'Save');
  await expect(page.getByText('Ewa Kowalska')).toBeVisible();
  await tap(page, 'Buy the return journey');
  await tap(page, 'Find trains');
  await chooseTrain(page.getByRole('listitem').getByRole('button').first());
  await tap(page, /^Second class/);
  await tap(page, 'Review and pay');
  await tap(page, 'Pay');
  await expect(page.getByLabel('First and last name on the ticket')).toHaveValue('Ewa Kowalska');
});

test('a card from the ticket office is removed, and the focus stays with the other tickets', async ({
  page,
}) => {
  await page.getByRole('tab', { name: 'Season tickets' }).click();
  await page.getByRole('button', { name: /Karta Kolvena/ }).click({ timeout: 60_000 });
  await tap(page, 'Remove from my tickets');
  await tap(page, 'Remove');
  await tap(page, 'Close');
  await expect(page.getByRole('button', { name: /Karta Kolvena/ })).toHaveCount(0);
  await expect(page.locator(':focus')).toHaveCount(1);
});
