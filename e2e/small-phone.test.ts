import type { Page } from '@playwright/test';
import {
  chooseStation,
  chooseTrain,
  expect,
  goToNextDay,
  moveGatewayClock,
  searchConnections,
  startAsNewcomer,
  test,
} from './app.ts';

test.use({ viewport: { width: 320, height: 640 } });

/** The names of all that is too low for a thumb. What only screen readers see has no size. */
function lowControls(page: Page): Promise<string[]> {
  return page.evaluate(() =>
    [...document.querySelectorAll('button, [role=option], [role=gridcell], label:has(input, select)')]
      .filter((control) => control.checkVisibility())
      .map((control) => ({ name: control.textContent ?? '', box: control.getBoundingClientRect() }))
      .filter(({ box }) => box.width > 20 && box.height < 43.5)
      .map(({ name, box }) => `${name}: ${box.height}`),
  );
}

test('a thumb hits all that leads to a seat, and what unfolds comes into view', async ({ page }) => {
  await startAsNewcomer(page);
  await page.getByRole('button', { name: 'Cheap tickets' }).click();
  await expect(page.getByRole('checkbox', { name: '2nd class' })).toBeVisible();
  expect(await lowControls(page)).toEqual([]);
  await page.goBack();
  await page.getByRole('button', { name: 'From', exact: true }).click();
  await expect(page.getByRole('option')).not.toHaveCount(0);
  expect(await lowControls(page)).toEqual([]);
  await page.goBack();
  await chooseStation(page, 'From', 'Warszawa Centralna');
  await chooseStation(page, 'To', 'Kraków Główny');

  await page.getByRole('button', { name: /^Outbound/ }).click();
  await expect(page.getByRole('gridcell').first()).toBeVisible();
  expect(await lowControls(page)).toEqual([]);
  await page.getByRole('button', { name: 'Done' }).click();

  await page.getByRole('button', { name: 'Who’s travelling' }).click();
  await page.getByRole('button', { name: 'Adult 1' }).click();
  await expect(page.getByRole('radio', { name: 'Full fare' })).toBeVisible();
  expect(await lowControls(page)).toEqual([]);
  await page.goBack();
  await page.getByRole('button', { name: 'Done' }).click();

  await page.getByRole('button', { name: 'Find trains' }).click();
  await goToNextDay(page);
  await chooseTrain(page.getByRole('listitem').getByRole('button').first());
  await page.getByRole('button', { name: /^Second class/ }).click();
  await page.getByRole('button', { name: 'Bicycles, dogs, luggage' }).click();
  await expect(page.getByRole('button', { name: 'Add a dog' })).toBeInViewport({ ratio: 1 });
  expect(await lowControls(page)).toEqual([]);
});

test('the way back stands still while trains and prices come in above it', async ({ page, gateway }) => {
  // Late in the day, a line says that it has no more trains.
  const hoursUntilMorning = (32 - new Date().getUTCHours()) % 24;
  moveGatewayClock(gateway, hoursUntilMorning * 3_600_000);
  await startAsNewcomer(page);
  gateway.faults.add({ path: '*/endpoint/Sprzedaz', metoda: 'sprawdzCene', delay: 1_000 });
  gateway.faults.add({ path: '*/endpoint/Pociagi', delay: 1_000 });
  await searchConnections(page, 'Warszawa Centralna', 'Kraków Główny', { isReturn: true });
  const wayThere = page.getByRole('region', { name: 'Outbound', exact: true });
  await goToNextDay(wayThere);
  const topOfWayBack = () =>
    page
      .getByRole('region', { name: 'Return', exact: true })
      .evaluate((part) => Math.round(part.getBoundingClientRect().top));
  await expect(wayThere.getByRole('status')).toBeVisible();
  const top = await topOfWayBack();
  const trains = wayThere.getByRole('listitem').getByRole('button');
  await expect(trains).toHaveCount(4);
  expect(Math.abs((await topOfWayBack()) - top)).toBeLessThan(3);
  await expect(trains.last()).toHaveAttribute('data-waiting', 'false');
  expect(Math.abs((await topOfWayBack()) - top)).toBeLessThan(3);
});

test('on its side the header scrolls along, and the way on stays in reach', async ({ page }) => {
  await startAsNewcomer(page);
  await page.setViewportSize({ width: 640, height: 320 });
  const title = page.getByRole('heading', { name: 'Where to?' });
  await expect(title).toBeInViewport();
  await page.getByRole('button', { name: 'From', exact: true }).hover();
  await page.mouse.wheel(0, 200);
  await expect(title).not.toBeInViewport();
  await expect(page.getByRole('button', { name: 'Choose where from' })).toBeInViewport({ ratio: 1 });
});
