import type { Locator, Page } from '@playwright/test';
import { chooseTrain, expect, goToNextDay, searchConnections, startAsNewcomer, test } from './app.ts';

const tap = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).click();
const nextStep = (page: Page) => page.getByRole('region', { name: 'Next step' }).getByRole('button');

/** By then no train is full. */
async function goToNextWeek(part: Page | Locator): Promise<void> {
  for (let day = 0; day < 7; day++) await goToNextDay(part);
}

async function pickSeat(page: Page): Promise<string> {
  const seats = page.getByRole('group', { name: /^Carriage/ }).getByRole('button', { name: /^\d+$/ });
  const seat = seats.and(page.locator('[aria-pressed=false]')).first();
  const number = await seat.innerText();
  await seat.click();
  await tap(page, 'Done');
  return number;
}

test('a friend who joins on the way back gets a seat on both ways, and a class taken back keeps them', async ({
  page,
}) => {
  await startAsNewcomer(page);
  await searchConnections(page, 'Warszawa Centralna', 'Kraków Główny', { isReturn: true });
  for (const way of ['Outbound', 'Return']) {
    const trains = page.getByRole('region', { name: way, exact: true });
    await goToNextWeek(trains);
    await chooseTrain(trains.getByRole('listitem').getByRole('button').filter({ hasText: 'VXA' }).first());
  }
  await tap(page, 'Choose');

  const secondClass = page.getByRole('button', { name: /Second class/ });
  await secondClass.click();
  await tap(page, 'Pick seats on the map');
  const there = await pickSeat(page);
  await expect(page.getByRole('button', { name: `seat ${there}` })).toBeFocused();
  await secondClass.click();
  await expect(nextStep(page)).toContainText('Choose a class');
  await secondClass.click();
  await expect(page.getByText(`seat ${there}`)).toBeVisible();

  await nextStep(page).click();
  await secondClass.click();
  await tap(page, 'Pick seats on the map');
  const back = await pickSeat(page);
  await tap(page, 'Who’s travelling');
  await tap(page, 'Add an adult');
  await tap(page, 'Done');
  await expect(nextStep(page)).toContainText('Choose your place');
  await tap(page, new RegExp(`^Carriage.*seat ${back}.*1 seat still to choose`));
  await pickSeat(page);

  await nextStep(page).filter({ hasText: 'Next: the way there' }).click();
  await tap(page, new RegExp(`^Carriage.*seat ${there}.*1 seat still to choose`));
  await pickSeat(page);
  await expect(nextStep(page)).toContainText('Log in to buy');
});

test('where a bus runs a wheelchair finds no place, and the way out of that is in view', async ({ page }) => {
  await startAsNewcomer(page);
  await searchConnections(page, 'Warszawa Centralna', 'Hel');
  await goToNextWeek(page);
  await chooseTrain(page.getByRole('listitem').getByRole('button').filter({ hasText: 'VXA' }).first());
  await tap(page, /Second class/);

  const wish = page.getByRole('region', { name: 'Where would you like to sit?' });
  const anySeat = wish.getByRole('button', { name: 'Any seat' });
  await wish.getByRole('button', { name: 'Quiet zone' }).click();
  const onTrain = page
    .getByRole('region', { name: 'Your seats on each train' })
    .getByRole('button', { name: /^Quiet zone/ });
  await onTrain.click();
  await page.getByRole('radio', { name: 'Window' }).check();
  await tap(page, 'Done');
  await expect(onTrain).toContainText('window');
  await expect(wish.getByRole('button', { pressed: true })).toHaveCount(0);

  await wish.getByRole('button', { name: 'Wheelchair space' }).click();
  await nextStep(page).press('Enter');
  await expect(wish).toBeInViewport();
  expect(await page.evaluate(() => document.documentElement.scrollTop)).toBe(0);
  await anySeat.click();
  await expect(anySeat).toHaveAttribute('aria-pressed', 'true');
  await expect(nextStep(page)).toContainText('Log in to buy');
});
