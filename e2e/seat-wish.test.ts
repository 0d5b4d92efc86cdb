import { chooseTrain, expect, goToNextDay, searchConnections, startAsNewcomer, test } from './app.ts';

test('a traveller wishes for a lower berth among women, and a form that is left changes nothing', async ({
  page,
  gateway,
}) => {
  const ceny = [1, 3].map((rodzajMiejscaKod) => ({ rodzajMiejscaKod, klasa: 2, cena: 90_00 }));
  gateway.faults.add({ path: '*/Sprzedaz', metoda: 'sprawdzCene', merge: { ceny } });
  await startAsNewcomer(page);
  await searchConnections(page, 'Gdynia Główna', 'Zakopane');
  await goToNextDay(page);
  await chooseTrain(page.getByRole('listitem').filter({ hasText: '21:25' }).getByRole('button'));
  await page.getByRole('button', { name: /^Sleeping car/ }).click();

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
