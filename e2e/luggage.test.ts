import { chooseTrain, expect, goToNextDay, searchConnections, startAsNewcomer, test } from './app.ts';

test('a bicycle and its place come and go together, and a class that takes neither asks first', async ({
  page,
  gateway,
}) => {
  const place = (rodzajMiejscaKod: number) => ({ rodzajMiejscaKod, klasa: 2, cena: 60_00 });
  gateway.faults.add({ path: '*/Sprzedaz', metoda: 'sprawdzCene', merge: { ceny: [place(1), place(2)] } });
  await startAsNewcomer(page);
  await searchConnections(page, 'Gdynia Główna', 'Zakopane');
  await goToNextDay(page);
  await chooseTrain(page.getByRole('listitem').filter({ hasText: '21:25' }).getByRole('button'));
  await page.getByRole('button', { name: 'Second class' }).click();

  const wish = (name: string) => page.getByRole('button', { name, exact: true });
  await page.getByRole('button', { name: 'Bicycles, dogs, luggage' }).click();
  const add = page.getByRole('button', { name: 'Add a bicycle' });
  await add.click();
  await page.getByRole('dialog').getByRole('button', { name: 'No' }).click();
  await expect(wish('Any seat')).toHaveAttribute('aria-pressed', 'true');
  await add.click();
  await page.getByRole('dialog').getByRole('button', { name: 'Yes' }).click();
  await expect(wish('With a bicycle')).toHaveAttribute('aria-pressed', 'true');
  await expect(page.getByText('plus 1 bicycle')).toBeVisible();

  await page.getByRole('button', { name: /^Couchette/ }).click();
  await expect(page.getByRole('dialog')).toContainText('1 bicycle');
  await page.getByRole('dialog').getByRole('button', { name: 'Cancel' }).click();
  await expect(wish('With a bicycle')).toHaveAttribute('aria-pressed', 'true');
  await page.getByRole('button', { name: 'Remove a bicycle' }).click();
  await expect(wish('Any seat')).toHaveAttribute('aria-pressed', 'true');

  await page.getByRole('button', { name: /^Couchette/ }).click();
  await expect(page.getByText('Not with a couchette')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Where would you like to sit?' })).toBeHidden();
});
