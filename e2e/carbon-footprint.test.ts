import { expect, openFromAccount, startAsAnna, tap, test } from './app.ts';

test.use({ contextOptions: { reducedMotion: 'reduce' } });
test.beforeEach(({ gateway }) => gateway.beginAnew({ hasTickets: true }));

test('the footprint is told in numbers that add up, and a failure is no 0 kg', async ({ page, gateway }) => {
  const call = { path: '*/Sprzedaz', metoda: 'pobierzSladWeglowy', times: 1 };
  gateway.faults.add({ ...call, status: 503 }, { ...call, body: { bledy: [], samolot: 0 } });
  await startAsAnna(page);
  await openFromAccount(page, 'Your carbon footprint');
  const main = page.getByRole('main');
  await expect(main.getByRole('alert')).toBeVisible();
  await expect(main).not.toContainText('kg');
  await tap(page, 'Try again');
  await expect(page.getByRole('heading', { name: 'Your first journey will show here' })).toBeVisible();

  await page.reload();
  await tap(page, 'Your carbon footprint');
  const bars = page.getByRole('list', { name: 'The same journeys by train, car and plane' });
  const kilograms = async (way: string) => {
    const spoken = await bars.getByRole('listitem').filter({ hasText: way }).textContent();
    return Number(/: (\d+) kilograms of CO2/.exec(spoken ?? '')?.[1]);
  };
  const spared = (await kilograms('Plane')) - (await kilograms('Train'));
  expect(spared).toBeGreaterThan(0);
  await expect(main).toContainText(`${spared.toLocaleString('en')} kg CO₂${spared} kilograms of CO2`);

  const donations = page.getByRole('region', { name: 'Your CO₂ offset' });
  const year = page.getByLabel('Choose a year');
  await expect(year.getByRole('option').last()).toHaveText('2024');
  await year.selectOption('2024');
  await expect(donations).toContainText(/[1-9]\d*,00\szł.*Thank you!/);
  await donations.getByRole('link').click();
  await expect(page.frameLocator('iframe').getByRole('heading').first()).toBeVisible();
});
