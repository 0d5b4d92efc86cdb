import type { Page } from '@playwright/test';
import { chooseStation, chooseTrain, expect, goToNextDay, startAsNewcomer, test } from './app.ts';

const tap = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).click();

const tile = (page: Page, carriage: number) =>
  page.getByRole('button', { name: new RegExp(`^Carriage ${carriage},`) });

/** The free places of a carriage about which there is nothing to ask. */
const ordinary = (page: Page, carriage: number) =>
  page.getByRole('group', { name: `Carriage ${carriage},` }).getByRole('button', { name: /^\d+$/ });

async function openMapForTwo(page: Page): Promise<void> {
  await startAsNewcomer(page);
  await chooseStation(page, 'From', 'Warszawa Centralna');
  await chooseStation(page, 'To', 'Kraków Główny');
  await tap(page, 'Who’s travelling');
  await tap(page, 'Add an adult');
  await tap(page, 'Done');
  await tap(page, 'Find trains');
  await goToNextDay(page);
  await chooseTrain(page.getByRole('listitem').getByRole('button').filter({ hasText: 'VXA' }).first());
  await tap(page, /^Second class/);
  await tap(page, 'Pick seats on the map');
}

test('two friends sit in one carriage, look at another one, and lose nothing by going back', async ({
  page,
}) => {
  await openMapForTwo(page);
  await tile(page, 5).click();
  const seats = (await ordinary(page, 5).allInnerTexts()).slice(0, 2);
  for (const seat of seats) await page.getByRole('button', { name: seat, exact: true }).click();

  await tile(page, 6).click();
  await ordinary(page, 6).first().click();
  const question = page.getByRole('dialog');
  await expect(question).toContainText('carriage 5');
  await question.getByRole('button', { name: 'No' }).click();

  await page.goBack();
  await question.getByRole('button', { name: 'Back to the map' }).click();
  for (const seat of seats) {
    await expect(page.getByRole('button', { name: seat, exact: true })).toHaveAttribute(
      'aria-pressed',
      'true',
    );
  }
  await page.getByRole('button', { name: 'Choose', exact: true }).click();
  await expect(page.getByText(`Carriage 5, seats ${seats.join(', ')}`)).toBeVisible();
});

test('a seat that somebody else takes meanwhile leaves the choice', async ({ page }) => {
  await openMapForTwo(page);
  await tile(page, 5).click();
  const [seat = ''] = await ordinary(page, 5).allInnerTexts();
  await page.getByRole('button', { name: seat, exact: true }).click();
  await expect(page.getByRole('contentinfo').getByText('1 seat still to choose')).toBeVisible();

  const train = /VXA (\d+)/.exec(await page.getByRole('main').innerText())?.[1];
  const tomorrow = new Date(Date.now() + 86_400_000);
  const day = tomorrow.toLocaleDateString('sv', { timeZone: 'Europe/Warsaw' }).replaceAll('-', '');
  await page.request.get(`/stand-in/places/${train}/${day}/5/${seat}/take`);
  await tile(page, 6).click();
  await ordinary(page, 6).first().waitFor();
  await tile(page, 5).click();
  await expect(page.getByText(`no longer free: carriage 5, seat ${seat}.`)).toBeVisible();
  await expect(page.getByText('2 seats still to choose')).toBeVisible();
});
