import type { Locator } from '@playwright/test';
import {
  anna,
  chooseTrain,
  expect,
  goToNextDay,
  logIn,
  searchConnections,
  startAsNewcomer,
  test,
} from './app.ts';

test('whoever logs in keeps their choice while prices are slow, and hears of the border after a double tap', async ({
  page,
  gateway,
}) => {
  await startAsNewcomer(page);
  await searchConnections(page, 'Warszawa Centralna', 'Berlin Hbf');
  await goToNextDay(page);
  await chooseTrain(page.getByRole('listitem').getByRole('button').first());
  await page.getByRole('button', { name: 'Flexible' }).first().click();
  await page.getByRole('button', { name: 'Other wishes' }).click();
  await page.getByRole('radio', { name: 'Window' }).check();
  await page.getByRole('button', { name: 'Done' }).click();
  await page.getByRole('button', { name: 'Log in' }).click();
  gateway.faults.add({ path: '*/Sprzedaz', metoda: 'sprawdzCene', delay: 3_000 });
  await logIn(page, ...anna);

  const border = page.getByRole('dialog', { name: 'Before you go on' });
  await border.getByRole('button', { name: 'Back' }).click();
  const goOn = page.getByRole('button', { name: 'Review and pay' });
  await expect(page.getByText('Getting the prices')).toBeVisible();
  await expect(goOn).toBeDisabled();
  await expect(page.getByRole('button', { name: 'window' })).toBeVisible();

  const top = async (part: Locator) => (await part.boundingBox())?.y;
  const seats = page.getByRole('heading', { name: 'Where would you like to sit?' });
  const places = [await top(seats), await top(goOn)];
  await expect(page.getByText('Getting the prices')).toBeHidden();
  expect([await top(seats), await top(goOn)]).toEqual(places);

  await goOn.dblclick({ delay: 60 });
  await border.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByRole('heading', { name: 'Is everything right?' })).toBeVisible();
});

test('a price that can’t be renewed isn’t relied on, until the phone is online again', async ({
  page,
  context,
}) => {
  await page.clock.install();
  await startAsNewcomer(page);
  await searchConnections(page, 'Warszawa Centralna', 'Kraków Główny');
  await goToNextDay(page);
  await chooseTrain(page.getByRole('listitem').getByRole('button').first());
  const second = page.getByRole('button', { name: 'Second class' });
  await second.click();
  const goOn = page.getByRole('button', { name: 'Log in to buy' });
  await expect(goOn).toBeEnabled();

  await context.setOffline(true);
  await page.clock.fastForward(50_000);
  await page.clock.fastForward(50_000);
  await expect(page.getByText('You seem to be offline')).toBeVisible();
  await expect(goOn).toBeDisabled();
  await context.setOffline(false);
  await expect(goOn).toBeEnabled();
  await expect(second).toHaveAttribute('aria-pressed', 'true');
});
