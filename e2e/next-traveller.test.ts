import { signedIn } from '../gateway/test-travellers.ts';
import {
  chooseTrain,
  endSessionAt,
  expect,
  goToNextDay,
  logIn,
  openFromAccount,
  searchConnections,
  startAsAnna,
  startWithCode,
  tap,
  test,
} from './app.ts';

const anna = { username: 'anna.nowak@example.com', password: 'Peron4-Tor7!' };

test('nothing of one traveller is left for the next one who logs in', async ({ page, gateway }) => {
  await startWithCode(page);
  await openFromAccount(page, 'Settings');
  await page.getByRole('switch', { name: 'Dark', exact: true }).click();
  await expect(page.locator('html')).toHaveAttribute('data-look', 'dark');
  await page.goBack();

  // A form is left open, and the session ends on another device.
  await openFromAccount(page, 'My details');
  await expect(page.getByText('Pracownia Wisła')).toBeVisible();
  await page.getByRole('button', { name: 'First name' }).click();
  await page.getByLabel('First name').fill('Hanna');
  const change = { newPassword: 'Wagon9-Okno3!', oldPassword: anna.password };
  await (await signedIn(gateway, anna))('POST /rpc/password_change', change);
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('Your login has expired')).toBeVisible();
  await expect(page.getByLabel('First name')).toBeHidden();

  await page.getByRole('button', { name: 'Log in' }).click();
  await logIn(page, 'sam.reed@example.com', 'Coach5-Seat61!');
  await expect(page.getByText('Sam Reed')).toBeVisible();
  await expect(page.locator('html')).toHaveAttribute('data-look', 'default');
  await openFromAccount(page, 'My details');
  await expect(page.getByRole('button', { name: 'First name Sam' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Add billing details' })).toBeVisible();
  await page.goBack();
  await openFromAccount(page, 'Consents');
  await expect(page.getByRole('switch').first()).toBeVisible();
  await expect(page.getByRole('switch', { checked: true })).toHaveCount(0);
  await page.goBack();
  await openFromAccount(page, 'Saved journeys');
  await expect(page.getByText('Ferie w Zakopanem')).toBeHidden();
  await expect(page.getByRole('button', { name: 'Save a journey' })).toBeVisible();

  await page.goto('/account');
  await expect(page.getByText('Sam Reed')).toBeVisible();
});

test('whoever goes on buying a journey abroad that somebody else began tells the birth dates anew', async ({
  page,
  gateway,
}) => {
  // Some of the trains that come first at night have something to confirm.
  gateway.faults.add({ path: '*/train-information/*', body: { trainInformation: [] } });
  await startAsAnna(page);
  await searchConnections(page, 'Warszawa Centralna', 'Praha hl.n.');
  await goToNextDay(page);
  await chooseTrain(page.getByRole('listitem').getByRole('button').first());
  await tap(page, /1 adult$/);
  await tap(page, 'Add a young person');
  await page.getByRole('button', { name: 'Add details for Young person 1' }).click();
  await page.getByLabel('Date of birth').fill(`01.01.${new Date().getFullYear() - 9}`);
  await tap(page, 'Done');
  await tap(page, 'Done');
  await tap(page, /^Flexible, 2nd class/);
  endSessionAt(gateway, 'wygenerujBiletUniwersalny');
  await tap(page, 'Review and pay');
  await logIn(page, 'sam.reed@example.com', 'Coach5-Seat61!');
  await tap(page, 'Check who’s travelling');
  await expect(page.getByRole('button', { name: 'Add details for Young person 1' })).toBeVisible();
});
