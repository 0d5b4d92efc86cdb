import { expect, openFromAccount, startWithCode, test } from './app.ts';

// The light browser refuses them.
test.use({ launchOptions: { executablePath: process.env.CHROMIUM ?? '' } });

test('notifications need the consent of the browser and of the traveller, who can take it back', async ({
  page,
  context,
  gateway,
}) => {
  await startWithCode(page);
  await openFromAccount(page, 'Settings');
  const notifications = page.getByRole('switch', { name: 'Show them on this device' });
  await notifications.click();
  await expect(
    page.getByRole('main').getByText('Your browser doesn’t let us show notifications'),
  ).toBeVisible();
  await expect(notifications).not.toBeChecked();
  await context.grantPermissions(['notifications']);
  await notifications.click();
  await expect(notifications).toBeChecked();

  await page.goBack();
  await openFromAccount(page, 'Consents');
  const consent = page.getByRole('switch', { name: 'Notifications' });
  const change = { path: '*/detail/consents', method: 'POST', times: 1 };
  gateway.faults.add({ ...change, status: 400, body: { message: 'Not today' } });
  await consent.click();
  await expect(page.getByRole('main').getByText('Not today')).toBeVisible();
  await expect(consent).toBeChecked();
  gateway.faults.add({ ...change, dropAnswer: true });
  await consent.click();
  await expect(consent).not.toBeChecked();
  await expect(page.getByRole('main').getByText('Not today')).toBeHidden();

  await page.goBack();
  await openFromAccount(page, 'Settings');
  await expect(notifications).toBeDisabled();
  await page.getByRole('button', { name: 'Consents' }).click();
  await consent.click();
  await expect(consent).toBeChecked();
  await page.goBack();
  await expect(notifications).toBeEnabled();
  await expect(notifications).not.toBeChecked();
});
