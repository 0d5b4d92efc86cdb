import { chooseStation, expect, goToNextDay, startAsNewcomer, test } from './app.ts';

test('a stop on the way is passed through unless the traveller stays, and no longer one once it is the end', async ({
  page,
}) => {
  await startAsNewcomer(page);
  await chooseStation(page, 'From', 'Warszawa Centralna');
  await chooseStation(page, 'To', 'Kraków Główny');
  await page.getByRole('button', { name: 'Stops and changes' }).click();
  await chooseStation(page, 'Stop on the way', 'Kraków Główny');
  const problem = page.getByText('also where you start or finish');
  await expect(problem).toBeVisible();
  await page.getByRole('button', { name: 'Choose a station' }).press('Enter');
  await page.getByRole('combobox').fill('Kielce');
  await page.getByRole('option', { name: 'Kielce' }).first().click();
  await expect(page.getByRole('radio', { name: 'Just pass through' })).toBeChecked();
  await page.getByRole('button', { name: 'Save' }).click();

  await chooseStation(page, 'To', 'Kielce');
  await expect(problem).toBeVisible();
  await chooseStation(page, 'To', 'Kraków Główny');
  await expect(problem).toBeHidden();

  const search = page.waitForRequest(
    (request) => request.postData()?.includes('wyszukajPolaczenia') ?? false,
  );
  await page.getByRole('button', { name: 'Find trains' }).click();
  const { stacjePrzez } = (await search).postDataJSON();
  expect(stacjePrzez).toMatchObject([{ czasNaPrzesiadke: 0 }]);
  await goToNextDay(page);
  await expect(page.getByRole('listitem').getByText('direct').first()).toBeVisible();
});

test('who looks for a station before there are any reads what keeps them, until they come', async ({
  page,
  gateway,
}) => {
  gateway.faults.add({ path: '*/endpoint/Aktualizacja', status: 503 });
  await startAsNewcomer(page);
  await page.getByRole('button', { name: 'From' }).first().click();
  await expect(page.getByText('Something went wrong')).toBeVisible();
  gateway.faults.clear();
  await expect(page.getByRole('option', { name: 'Warszawa Centralna' })).toBeVisible({ timeout: 15_000 });
});
