import type { Locator, Page } from '@playwright/test';
import { expect, holdBack, moveGatewayClock, startAsAnna, tap, test } from './app.ts';

test.beforeEach(({ gateway }) => gateway.beginAnew({ hasTickets: true }));

/** Finds the ticket for the train that runs now in the wallet. */
async function findTicket(page: Page): Promise<Locator> {
  await startAsAnna(page);
  await page.getByRole('link', { name: 'My tickets' }).click();
  const ticket = page.getByRole('listitem').getByRole('button').first();
  await expect(ticket).toBeVisible();
  return ticket;
}

test('a code that is being scanned stays where it is when the session ends, and fills the screen offline', async ({
  page,
  context,
  gateway,
}) => {
  gateway.faults.add({ path: '*/oauth/token', tokenSeconds: { access: 60 } });
  const ticket = await findTicket(page);
  gateway.faults.add({ path: '*/oauth/token', status: 400, body: { error: 'invalid_grant' }, delay: 2_000 });
  moveGatewayClock(gateway, 120_000);
  await page.clock.setFixedTime(Date.now() + 120_000);
  await ticket.click();
  const code = page.getByRole('button', { name: 'Ticket code' });
  const place = await code.boundingBox();
  const shown = await code.elementHandle();
  await expect(page.getByText('Log in to get the latest version of your ticket.')).toBeVisible();
  expect(await shown?.evaluate((element) => element.isConnected)).toBe(true);
  expect(await code.boundingBox()).toEqual(place);

  await context.setOffline(true);
  await page.getByText('Stops and delays').click();
  await page.mouse.wheel(0, 1_000);
  await tap(page, 'Show the code');
  const enlarged = page.getByRole('button', { name: /^Ticket code WN/ });
  await expect(enlarged).toHaveCSS('background-color', 'rgb(255, 255, 255)');
  await page.setViewportSize({ width: 800, height: 360 });
  expect((await enlarged.locator('img').boundingBox())?.height).toBe(360);
  await page.keyboard.press('Enter');
  await expect(enlarged).toHaveCount(0);
  await expect(page.getByRole('heading', { name: 'Your ticket' })).toBeVisible();
});

test('a ticket keeps the name that the traveller gives it', async ({ page }) => {
  await (await findTicket(page)).click();
  await tap(page, 'Your name for this ticket');
  await page.keyboard.type('New Year');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('heading', { name: 'New Year' })).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('button', { name: /New Year/ })).toBeVisible();
});

test('a long web address in a notice leaves code and seat on the screen', async ({ page, gateway }) => {
  const message = `https://kolvena.example/${'timetable'.repeat(20)}`;
  const notice = {
    validFrom: '2020-01-01 00:00:00',
    validTo: '2099-01-01 00:00:00',
    information: [{ language: 'EN', message }],
  };
  gateway.faults.add({ path: '*/train-information/*', body: { trainInformation: [notice] } });
  await (await findTicket(page)).click();
  await expect(page.getByText(message)).toBeVisible();
  await expect(page.getByRole('button', { name: 'Ticket code' })).toBeInViewport({ ratio: 1 });
});

test('the weather finds its place free, and moves nothing', async ({ page }) => {
  const letWeatherCome = await holdBack(page, '**/gateway/weather/**');
  await (await findTicket(page)).click();
  await expect(page.getByRole('definition').first()).toHaveText(/^\d+ track \d+$/);
  const below = page.getByRole('button', { name: 'Save as PDF' });
  const place = await below.boundingBox();
  letWeatherCome();
  await expect(page.getByText('°C')).toBeVisible();
  expect(await below.boundingBox()).toEqual(place);
});

test.describe('installed', () => {
  test.use({ serviceWorkers: 'allow' });

  test('a start without a network leads to the code, and the ticket is read anew once there is one', async ({
    page,
    context,
  }) => {
    test.slow();
    await (await findTicket(page)).click();
    await expect(page.getByRole('definition').first()).toHaveText(/^\d+ track \d+$/);
    await page.evaluate(() => navigator.serviceWorker.ready);
    await context.setOffline(true);
    await page.reload();
    await tap(page, 'My tickets');
    await page.getByRole('listitem').getByRole('button').first().click();
    await expect(page.getByRole('button', { name: 'Ticket code' })).toBeVisible();
    const remark = page.getByText('Your ticket is valid all the same');
    await expect(remark).toBeVisible();
    await expect(page.getByRole('definition').first()).toContainText(/^\d+ track \d+/);
    await context.setOffline(false);
    await expect(remark).toBeHidden();
  });
});
