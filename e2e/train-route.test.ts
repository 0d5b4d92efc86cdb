import { acceptTerms, expect, logIn, test } from './app.ts';

test('a traveller watches the platform of the train that runs now; without a network its stops stay', async ({
  page,
  gateway,
}) => {
  gateway.beginAnew({ hasTickets: true });
  let platform = 'III';
  let answer = () => {};
  const answered = new Promise<void>((resolve) => {
    answer = resolve;
  });
  await page.route('**/endpoint/Pociagi', async (route) => {
    if (!route.request().postData()?.includes('pobierzTrasePrzejazdu')) return route.continue();
    await answered;
    if (!platform) return route.abort();
    const response = await route.fetch();
    const json = await response.json();
    for (const stop of json.trasePrzejezdu.trasaPrzejazdu) Object.assign(stop, { peron: platform, tor: '7' });
    return route.fulfill({ response, json });
  });
  await page.clock.install();
  await acceptTerms(page);
  await page.getByRole('button', { name: 'Log in' }).click();
  await logIn(page, 'maximiliane.hohenstein@example.com', 'Gleis9-Wagen12!');
  await page.getByRole('button', { name: 'Not now' }).click();
  await page.getByRole('link', { name: 'My tickets' }).click();
  await page.getByRole('list', { name: 'Tickets' }).getByRole('button').click();
  await page.getByRole('button', { name: 'Stops and delays' }).click();
  const remark = page.getByText('Looking up the stops…');
  await expect(remark).toBeVisible();
  answer();
  await expect(remark).toBeHidden();
  const boarding = page.getByRole('listitem').filter({ hasText: 'You get on here' });
  await expect(boarding).toContainText('Platform 3, track 7');

  platform = 'IVa';
  await page.clock.fastForward('00:46');
  await expect(boarding).toContainText('Platform 4a, track 7');

  platform = '';
  await page.clock.runFor('01:01');
  await expect(page.getByText('We can’t tell right now if anything has changed.')).toBeVisible();
  await expect(boarding).toContainText('Platform 4a, track 7');
  await expect(page.getByRole('definition').first()).toHaveText(/^4a track 7 as of \d\d:\d\d$/);
  // The ticket itself knows but two.
  expect(await page.getByRole('listitem').count()).toBeGreaterThan(2);
});
