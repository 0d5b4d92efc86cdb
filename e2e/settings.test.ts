import {
  addFingerprintReader,
  enterCode,
  expect,
  openFromAccount,
  startAsNewcomer,
  startWithCode,
  test,
} from './app.ts';

test('only who knows the code can do without it, and a finger goes with its last use', async ({ page }) => {
  await addFingerprintReader(page);
  await startWithCode(page);
  await openFromAccount(page, 'Settings');
  const atStart = page.getByRole('switch', { name: 'Ask when the app opens' });
  const beforePaying = page.getByRole('switch', { name: 'Ask before you pay' });
  const finger = page.getByRole('switch', { name: 'Finger or face' });

  await beforePaying.click();
  await enterCode(page, 'Enter your current app PIN', '2222');
  await expect(page.getByText('That’s not the right PIN')).toBeVisible();
  await page.goBack();
  await expect(beforePaying).toBeChecked();
  await beforePaying.click();
  await enterCode(page, 'Enter your current app PIN', '1111');
  await expect(page.getByText('You can pay without your app PIN')).toBeVisible();
  await expect(beforePaying).not.toBeChecked();

  await finger.click();
  await expect(finger).toBeChecked();
  await atStart.click();
  await expect(page.getByText('Finger and face are off')).toBeVisible();
  await expect(atStart).not.toBeChecked();
  await expect(finger).not.toBeChecked();
  await expect(finger).toBeDisabled();

  await page.evaluate(() => {
    IDBDatabase.prototype.transaction = () => {
      throw new Error('The store is broken');
    };
  });
  await atStart.click();
  await expect(page.getByRole('main').getByText('Something went wrong')).toBeVisible();
  await expect(atStart).not.toBeChecked();
});

test('a finger opens the app, also after the phone has lost its key for it, once that is switched on anew', async ({
  page,
}) => {
  const loseKeys = await addFingerprintReader(page);
  await startWithCode(page);
  const finger = page.getByRole('switch', { name: 'Finger or face' });
  const isOpen = () => expect(page.getByRole('heading', { name: 'Where to?' })).toBeVisible();
  await openFromAccount(page, 'Settings');
  await finger.click();
  await expect(finger).toBeChecked();
  for (const _start of ['makes the key', 'uses it']) {
    await page.goto('/buy');
    await isOpen();
  }

  await loseKeys();
  await page.goto('/buy');
  await enterCode(page, 'Enter your app PIN', '1111');
  await isOpen();
  await openFromAccount(page, 'Settings');
  await finger.click();
  await expect(finger).not.toBeChecked();
  await finger.click();
  await expect(finger).toBeChecked();
  await page.goto('/buy');
  await isOpen();
});

test('a guest chooses look and language, and the contrast look lets the dark ones rest', async ({ page }) => {
  await startAsNewcomer(page);
  await openFromAccount(page, 'Settings');
  const look = page.locator('html');
  await expect(page.getByRole('switch')).toHaveCount(3);
  await page.getByRole('switch', { name: 'Dark after sunset' }).click();
  await page.getByRole('switch', { name: 'High contrast' }).click();
  await expect(look).toHaveAttribute('data-look', 'contrast');
  await expect(page.getByRole('switch', { name: 'Dark', exact: true })).toBeDisabled();
  await expect(page.getByRole('switch', { name: 'Dark after sunset' })).toBeDisabled();
  await page.getByRole('switch', { name: 'High contrast' }).click();
  await page.getByRole('switch', { name: 'Dark', exact: true }).click();
  await expect(look).toHaveAttribute('data-look', 'dark');
});
