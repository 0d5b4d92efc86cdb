import {
  chooseTrain,
  chooseTrainAt,
  expect,
  goToNextDay,
  searchConnections,
  startAsNewcomer,
  test,
} from './app.ts';

test('a bicycle and its place come and go together, and a class that takes neither asks first', async ({
  page,
  gateway,
}) => {
  const place = (rodzajMiejscaKod: number) => ({ rodzajMiejscaKod, klasa: 2, cena: 60_00 });
  gateway.faults.add({ path: '*/Sprzedaz', metoda: 'sprawdzCene', merge: { ceny: [place(1), place(2)] } });
  await startAsNewcomer(page);
  await searchConnections(page, 'Gdynia Główna', 'Zakopane');
  await goToNextDay(page);
  await chooseTrainAt(page, '21:25');
  await page.getByRole('button', { name: 'Second class' }).click();

  const wishes = page.getByRole('region', { name: 'Where would you like to sit?' });
  const seat = wishes.getByRole('button', { pressed: true });
  await page.getByRole('button', { name: 'Bicycles, dogs, luggage' }).click();
  const add = page.getByRole('button', { name: 'Add a bicycle' });
  await add.click();
  await page.getByRole('dialog').getByRole('button', { name: 'No' }).click();
  await expect(seat).toHaveText('Any seat');
  await add.click();
  await page.getByRole('dialog').getByRole('button', { name: 'Yes' }).click();
  await expect(seat).toHaveText('With a bicycle');
  await expect(page.getByText('plus 1 bicycle')).toBeVisible();

  await page.getByRole('button', { name: /^Couchette/ }).click();
  await expect(page.getByRole('dialog')).toContainText('1 bicycle');
  await page.getByRole('dialog').getByRole('button', { name: 'Cancel' }).click();
  await expect(seat).toHaveText('With a bicycle');
  await page.getByRole('button', { name: 'Remove a bicycle' }).click();
  await expect(seat).toHaveText('Any seat');

  await page.getByRole('button', { name: /^Couchette/ }).click();
  await expect(page.getByText('Not with a couchette')).toBeVisible();
  await expect(seat).toBeHidden();
});

test('a dog that is only on the way there is thought of on the way back', async ({ page }) => {
  await startAsNewcomer(page);
  await searchConnections(page, 'Warszawa Centralna', 'Kraków Główny', { isReturn: true });
  for (const way of ['Outbound', 'Return']) {
    const trains = page.getByRole('region', { name: way, exact: true });
    if (way === 'Outbound') await goToNextDay(trains);
    await chooseTrain(trains.getByRole('listitem').getByRole('button').first());
  }
  const tap = (name: string | RegExp) => page.getByRole('button', { name }).click();
  await tap('Choose');
  await tap(/Second class/);
  await tap('Bicycles, dogs, luggage');
  await tap('Add a dog');
  await tap('Next: the way back');
  await tap(/Second class/);
  await expect(page.getByText('Outbound: 1 dog')).toBeVisible();
  await tap('Add a dog');
  await expect(page.getByText('Outbound: 1 dog')).toBeHidden();
});
