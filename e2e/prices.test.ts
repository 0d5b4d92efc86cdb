import type { Page } from '@playwright/test';
import { chooseTrain, expect, goToNextDay, searchConnections, startAsNewcomer, test } from './app.ts';

const place = (klasa: number, cena: number, more = {}) => ({ rodzajMiejscaKod: 1, klasa, cena, ...more });
const prices = (...ceny: object[]) => ({ path: '*/Sprzedaz', metoda: 'sprawdzCene', merge: { ceny } });

async function composeJourney(page: Page): Promise<void> {
  await startAsNewcomer(page);
  await searchConnections(page, 'Warszawa Centralna', 'Kraków Główny');
  await goToNextDay(page);
  await chooseTrain(page.getByRole('listitem').getByRole('button').first());
  await expect(page.getByRole('heading', { name: 'Your journey' })).toBeVisible();
}

test('a price that rises meanwhile is told with the old one, and a class that sells out is given up', async ({
  page,
  gateway,
}) => {
  await page.clock.install();
  gateway.faults.add(prices(place(1, 90_00), place(2, 60_00)));
  await composeJourney(page);
  const second = page.getByRole('button', { name: 'Second class' });
  await second.click();
  const soFar = page.getByRole('status').filter({ hasText: 'Price so far' });
  await expect(soFar).toContainText('60,00');

  gateway.faults.add(prices(place(1, 90_00), place(2, 75_50)));
  await page.clock.fastForward(50_000);
  await expect(page.getByText('it was 60,00 zł and is now 75,50 zł')).toBeVisible();
  await expect(soFar).toContainText('75,50');
  await expect(second).toHaveAttribute('aria-pressed', 'true');

  gateway.faults.add(prices(place(1, 90_00), place(2, -1, { komunikatKod: 30 })));
  await page.clock.fastForward(50_000);
  await expect(second).toBeDisabled();
  await expect(second).toContainText('Sold out');
  await expect(soFar).toHaveCount(0);
  await expect(page.getByText('No longer available: 2nd class')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Choose a class' })).toBeVisible();
});

test('a class that sells out on the way that isn’t in view is told with that way', async ({
  page,
  gateway,
}) => {
  await page.clock.install();
  gateway.faults.add(prices(place(1, 90_00), place(2, 60_00)));
  await startAsNewcomer(page);
  await searchConnections(page, 'Warszawa Centralna', 'Kraków Główny', { isReturn: true });
  for (const way of ['Outbound', 'Return']) {
    const trains = page.getByRole('region', { name: way, exact: true });
    await goToNextDay(trains);
    await chooseTrain(trains.getByRole('listitem').getByRole('button').first());
  }
  await page.getByRole('button', { name: 'Choose class and seat' }).click();
  await page.getByRole('button', { name: 'First class' }).click();
  await page.getByRole('button', { name: 'Next: the way back' }).click();
  await page.getByRole('button', { name: 'Second class' }).click();

  gateway.faults.add(prices(place(1, -1, { komunikatKod: 30 }), place(2, 60_00)));
  await page.clock.fastForward(50_000);
  await expect(page.getByText('Outbound: No longer available: 1st class')).toBeVisible();
});

test('a class that needs no choice is taken, and given up only by the traveller', async ({
  page,
  gateway,
}) => {
  gateway.faults.add(prices(place(2, 60_00), place(1, 0)));
  await composeJourney(page);
  const second = page.getByRole('button', { name: 'Second class' });
  await expect(second).toHaveAttribute('aria-pressed', 'true');
  await second.click();
  await expect(second).toHaveAttribute('aria-pressed', 'false');
});

test('a price that can’t be had is asked for again, and one that is refused says why', async ({
  page,
  gateway,
}) => {
  const reason = { kod: 7, typ: 0, drukuj: true, opisy: [{ jezyk: 'EN', komunikat: 'Too many of you.' }] };
  gateway.faults.add({ path: '*/Sprzedaz', metoda: 'sprawdzCene', status: 500 });
  await composeJourney(page);
  await expect(page.getByRole('alert')).toBeVisible();
  gateway.faults.add({ path: '*/Sprzedaz', metoda: 'sprawdzCene', body: { bledy: [reason] } });
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText('Too many of you.')).toBeVisible();
});

test('a price that the list did without is insisted on, and a gateway that fails then is left in peace', async ({
  page,
  gateway,
}) => {
  gateway.faults.add(prices());
  await startAsNewcomer(page);
  await searchConnections(page, 'Warszawa Centralna', 'Kraków Główny');
  await goToNextDay(page);
  const train = page.getByRole('listitem').getByRole('button').first();
  await expect(train).toHaveAttribute('data-waiting', 'false');
  gateway.faults.add({ path: '*/Sprzedaz', metoda: 'sprawdzCene', status: 500 });
  let insisted = 0;
  page.on('request', (request) => {
    if (request.postData()?.includes('"opcjonalnie":false')) insisted += 1;
  });
  await train.click();
  await expect(page.getByRole('alert')).toBeVisible();
  await page.waitForTimeout(1_000);
  expect(insisted).toBeGreaterThan(0);
  expect(insisted).toBeLessThan(4);
});

test('a full train says so in the list, and leads from its classes to another one', async ({ page }) => {
  const soldOut = [1, 2].map((klasa) => place(klasa, -1, { komunikatKod: 30 }));
  // That is each one back.
  await page.route('**/endpoint/Sprzedaz', async (route) => {
    const { metoda, odcinki } = route.request().postDataJSON();
    const isBack = metoda === 'sprawdzCene' && odcinki[0].stacjaOdKod === 40;
    if (!isBack) return route.continue();
    const answer = await route.fetch();
    await route.fulfill({ json: { ...(await answer.json()), ceny: soldOut } });
  });
  await startAsNewcomer(page);
  await searchConnections(page, 'Warszawa Centralna', 'Kraków Główny', { isReturn: true });
  const [there, back] = ['Outbound', 'Return'].map((name) => page.getByRole('region', { name, exact: true }));
  if (!there || !back) throw new Error('There are two ways');
  await goToNextDay(there);
  await chooseTrain(there.getByRole('listitem').getByRole('button').first());
  await goToNextDay(back);
  const full = back.getByRole('listitem').getByRole('button').first();
  await expect(full.getByText('Full', { exact: true })).toHaveCount(1);
  await chooseTrain(full);
  await page.getByRole('button', { name: 'Choose class and seat' }).click();
  await page.getByRole('button', { name: 'Second class' }).click();
  await page.getByRole('button', { name: 'way back' }).click();
  await expect(page.getByText('Sold out')).toHaveCount(2);
  await page.getByRole('button', { name: 'Choose another train' }).click();
  await expect(page.getByRole('button', { name: 'Choose return train' })).toBeVisible();
});
