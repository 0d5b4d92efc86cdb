import type { Page } from '@playwright/test';
import type { AppServer } from '../gateway/server/app-server.ts';
import { chooseTrainAt, expect, goToNextDay, searchConnections, startAsNewcomer, test } from './app.ts';

async function findNightTrains(page: Page, gateway: AppServer['gateway']): Promise<void> {
  // Some may be full.
  const ceny = [1, 3].map((rodzajMiejscaKod) => ({ rodzajMiejscaKod, klasa: 2, cena: 90_00 }));
  gateway.faults.add({ path: '*/Sprzedaz', metoda: 'sprawdzCene', merge: { ceny } });
  await startAsNewcomer(page);
  await searchConnections(page, 'Gdynia Główna', 'Zakopane');
  await goToNextDay(page);
}

async function chooseSleepingCar(page: Page): Promise<void> {
  await chooseTrainAt(page, '21:25');
  await page.getByRole('button', { name: /^Sleeping car/ }).click();
}

test('a traveller wishes for a lower berth among women, and a form that is left changes nothing', async ({
  page,
  gateway,
}) => {
  await findNightTrains(page, gateway);
  await chooseSleepingCar(page);

  const nextStep = page.getByRole('region', { name: 'Next step' }).getByRole('button');
  await page.getByRole('main').getByRole('button', { name: 'Choose a compartment' }).click();
  await expect(nextStep).toContainText('Choose a compartment');
  await page.getByRole('radio', { name: 'Double', exact: true }).check();
  await expect(nextStep).toContainText('Choose who it’s for');
  await nextStep.press('Enter');
  await expect(page.getByRole('radio', { name: 'Women' })).toBeFocused();
  await page.keyboard.press('Space');
  await page.getByRole('radio', { name: 'Lower berth' }).check();
  await nextStep.click();

  const place = page.getByRole('button', { name: /^Double.*Women/ });
  await place.click();
  await page.getByText('A specific place').click();
  await page.getByLabel('Carriage').fill('0');
  await expect(nextStep).toContainText('Enter the carriage');
  await page.goBack();
  await expect(place).toBeVisible();
});

test('a family that takes fewer berths has other compartments to choose from, and saves its wish', async ({
  page,
  gateway,
}) => {
  await findNightTrains(page, gateway);
  await page.getByRole('button', { name: '1 adult' }).click();
  await page.getByRole('button', { name: 'Add a child' }).click();
  await page.getByRole('button', { name: 'Choose a discount for Child 1' }).click();
  await page.getByRole('radio', { name: 'School student under 24' }).click();
  await page.getByRole('button', { name: 'Done', exact: true }).click();
  await page.getByRole('button', { name: 'Done', exact: true }).click();
  await chooseSleepingCar(page);
  await page.getByRole('main').getByRole('button', { name: 'Choose a compartment' }).click();
  await page.getByRole('button', { name: 'One berth fewer' }).click();
  await page.getByRole('radio', { name: 'Double', exact: true }).check();
  await page.getByRole('radio', { name: 'Women' }).check();
  await page.getByRole('button', { name: 'Done', exact: true }).click();
  await expect(page.getByRole('button', { name: /^Double 1 berth/ })).toBeVisible();
});
