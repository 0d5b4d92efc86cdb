import { endSessionAt, expect, openFromAccount, startAsAnna, tap, test } from './app.ts';

test.beforeEach(({ gateway }) => gateway.beginAnew({ hasTickets: true }));

test('the crew reads once what somebody writes from their seat, though the first try is lost', async ({
  page,
  gateway,
}) => {
  // Both faults strike once: the list of subjects fails until “Try again”, and the first report
  // gets no answer, so the app can't tell whether it arrived.
  const incidents = { path: '/gateway/ntk/*', times: 1 };
  gateway.faults.add(
    { ...incidents, metoda: 'pobierz_liste_zdarzen', status: 500 },
    { ...incidents, metoda: 'wyslij_zdarzenie', drop: true },
  );
  await startAsAnna(page);
  await openFromAccount(page, 'Report a problem');
  const text = page.getByLabel('What’s happening?');
  await text.fill('The heating is off.');
  await tap(page, 'Try again');
  await tap(page, /^Choose what it’s about/);
  await page.getByRole('radio', { name: 'I may miss my next train' }).check({ force: true });
  await tap(page, 'Send');
  await expect(page.getByRole('alert')).toContainText('may have your report already');
  await expect(text).toHaveValue('The heating is off.');

  await tap(page, 'Send');
  await expect(page.getByRole('heading', { name: 'The crew has your report' })).toBeVisible();
  await expect(page.getByText('may not be able to wait for you')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('heading', { name: 'Where to?' })).toBeVisible();
  const crew = await (await page.request.get('/stand-in/crew')).text();
  // Two sends must leave one report. With none, match gives null and the check fails as well.
  expect(crew.match(/Train \d+, carriage \d+, seat \d+/g)).toHaveLength(1);
});

test('what somebody is writing stays when their session ends, and reaches the crew', async ({
  page,
  gateway,
}) => {
  await page.clock.install();
  await startAsAnna(page);
  await openFromAccount(page, 'Report a problem');
  const text = page.getByLabel('What’s happening?');
  await text.fill('The heating is off.');
  // Whoever comes back after a while has their tickets brought up to date.
  endSessionAt(gateway, 'pobierzIdentyfikatoryBiletow');
  const hasEnded = page.waitForRequest(/revoke/);
  // Eleven minutes pass on the page's clock. The event is then raised by hand, because the page
  // never really leaves the screen here.
  await page.clock.fastForward('11:00');
  await page.evaluate(() => dispatchEvent(new Event('visibilitychange')));
  await hasEnded;

  await page.getByRole('radio', { name: 'I may miss my next train' }).check({ force: true });
  await expect(text).toHaveValue('The heating is off.');
  await tap(page, 'Send');
  await expect(page.getByRole('heading', { name: 'The crew has your report' })).toBeVisible();
  await tap(page, 'OK');
  await page.getByRole('link', { name: 'My account' }).click();
  // The expired login is told on the account page, after the report has gone out.
  await expect(page.getByText('Your login has expired')).toBeVisible();
});
