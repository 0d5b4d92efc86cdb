import { chooseStation, expect, holdBack, logIn, startAsAnna, startAsNewcomer, test } from './app.ts';

const settings = '/gateway/wb/ticket-hunters/settings/';

test('a guest finds the cheap tickets above the ideas, and both come at once', async ({ page }) => {
  const release = await holdBack(page, `**${settings}`);
  const ideas = page.waitForResponse('**/sekcja-inspiracje.json');
  await startAsNewcomer(page);
  await (await ideas).finished();
  const heading = page.getByRole('heading', { name: 'How about one of these?' });
  await page.evaluate(() => new Promise(requestAnimationFrame));
  await expect(heading).toBeHidden();
  release();
  await expect(heading).toBeVisible();
  await expect(page.getByRole('button', { name: 'Season tickets' })).toBeHidden();
  await page.getByRole('button', { name: 'Cheap tickets' }).click();
  await expect(page.getByRole('heading', { name: 'Cheap tickets' })).toBeVisible();
});

test('without an answer about the cheap tickets the ideas come alone', async ({ page, gateway }) => {
  gateway.faults.add({ path: settings, status: 500 });
  await startAsNewcomer(page);
  await expect(page.getByRole('heading', { name: 'How about one of these?' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Cheap tickets' })).toBeHidden();
});

test('what there is besides stays in reach of somebody who knows where to', async ({ page }) => {
  await startAsNewcomer(page);
  const tickets = page.getByRole('button', { name: 'Cheap tickets' });
  await expect(tickets).toBeVisible();
  await chooseStation(page, 'From', 'Warszawa Centralna');
  await chooseStation(page, 'To', 'Kraków Główny');
  await expect(page.getByRole('button', { name: 'Who’s travelling' })).toBeVisible();
  await tickets.click();
  await expect(page).toHaveURL(/ticket-hunters$/);
});

test('whoever is logged in finds more, and logs in again for a meal once the session has ended', async ({
  page,
}) => {
  await startAsAnna(page);

  await page.getByRole('button', { name: 'Season tickets' }).click();
  await page.getByRole('button', { name: 'Back' }).click();
  const meal = page.getByRole('button', { name: 'Gastrel' });
  await expect(meal).toBeVisible();
  // The session ends between two drawings of the form, each of which would take the tile away.
  await meal.evaluate((tile: HTMLElement) => {
    const { now } = Date;
    Date.now = () => now() + 366 * 24 * 60 * 60_000;
    tile.click();
    Date.now = now;
  });
  await expect(page.getByText('Please log in again')).toBeVisible();
  await logIn(page, 'anna.nowak@example.com', 'Peron4-Tor7!');
  await expect(page.getByRole('heading', { name: 'How it works' })).toBeVisible();
  await expect(page).toHaveURL(/mgastrel$/);
});

test('what the form lacks after a start while services fail comes by itself once they answer', async ({
  page,
  gateway,
}) => {
  const ideas = '/gateway/kolvenapl/*/sekcja-inspiracje.json';
  await page.clock.install();
  gateway.faults.add({ path: settings, status: 500 }, { path: ideas, text: '<html>' });
  const answers = [page.waitForResponse(`**${settings}`), page.waitForResponse('**/sekcja-inspiracje.json')];
  await startAsNewcomer(page);
  await Promise.all(answers);
  gateway.faults.clear();
  await expect(async () => {
    await page.clock.runFor(30_000);
    await expect(page.getByRole('button', { name: 'Cheap tickets' })).toBeVisible({ timeout: 500 });
    await expect(page.getByRole('heading', { name: 'How about one of these?' })).toBeVisible({
      timeout: 500,
    });
  }).toPass();
});
