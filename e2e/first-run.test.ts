import type { Page } from '@playwright/test';
import type { AppServer } from '../gateway/server/app-server.ts';
import {
  acceptTerms,
  addFingerprintReader,
  anna,
  enterCode,
  expect,
  holdBack,
  logIn,
  moveGatewayClock,
  openFromAccount,
  startAsNewcomer,
  startWithCode,
  swipe,
  test,
} from './app.ts';

/** Draws a finger to the left or right across the picture of the page. */
function turn(page: Page, by: number): Promise<void> {
  return swipe(page, { x: 200, y: 420 }, { x: by, y: 0 });
}

function pageNumber(page: Page, number: number) {
  return page.getByRole('img', { name: `Page ${number} of 4` });
}

test('a newcomer chooses a language, accepts the terms and finds both kept at the next start', async ({
  page,
}) => {
  await page.goto('/');
  await page.getByRole('button', { name: /Choose your language/ }).click();
  const german = page.getByRole('radio', { name: 'Deutsch' });
  // The sheet rises; scrolling to what is still below the screen would swipe it away.
  await expect(german).toBeInViewport();
  await german.click();
  await page.getByRole('button', { name: 'OK' }).click();
  for (let turned = 0; turned < 3; turned++) await page.getByRole('button', { name: 'Weiter' }).click();
  await expect(page.getByRole('button', { name: 'Ohne Anmeldung starten' })).toBeDisabled();
  await page.getByText('Ich stimme den Nutzungsbedingungen zu').click();
  await page.getByRole('button', { name: 'Ohne Anmeldung starten' }).click();
  await expect(page.getByRole('heading', { name: 'Wohin möchtest du?' })).toBeVisible();
  await expect(page.locator('html')).toHaveAttribute('lang', 'de');

  await page.reload();
  await expect(page.getByRole('heading', { name: 'Wohin möchtest du?' })).toBeVisible();
});

test('the first run turns its pages by finger, by key and with the back button, and keeps what was chosen', async ({
  page,
}) => {
  await page.goto('/');
  await expect(pageNumber(page, 1)).toBeVisible();
  await turn(page, 150);
  await expect(pageNumber(page, 1)).toBeVisible();
  await turn(page, -150);
  await expect(pageNumber(page, 2)).toBeVisible();
  await turn(page, -20);
  await expect(pageNumber(page, 2)).toBeVisible();
  await page.keyboard.press('ArrowRight');
  await expect(pageNumber(page, 3)).toBeVisible();
  await turn(page, -150);
  await page.getByText('I accept the terms of use').click();
  await turn(page, -150);
  await expect(pageNumber(page, 4)).toBeVisible();
  await turn(page, 150);
  await expect(pageNumber(page, 3)).toBeVisible();
  await page.goBack();
  await expect(pageNumber(page, 2)).toBeVisible();
  await page.keyboard.press('ArrowLeft');
  await expect(pageNumber(page, 1)).toBeVisible();
  for (let turned = 0; turned < 3; turned++) await page.keyboard.press('ArrowRight');
  await expect(page.getByRole('checkbox')).toBeChecked();
});

test('the terms open in the language of the app, and lead back', async ({ page }) => {
  await acceptTerms(page);
  await page.getByRole('link', { name: 'terms of use' }).click();
  await expect(page.frameLocator('iframe').getByRole('heading', { name: 'Terms of use' })).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('checkbox')).toBeChecked();
});

test('a script in a page of the operator does not run, and its links still work', async ({ page }) => {
  await page.route('**/terms/en.html', (route) =>
    route.fulfill({
      contentType: 'text/html',
      body: '<h1>Changed</h1><a href="/terms/de.html">Deutsch</a><script>parent.name = "read"</script>',
    }),
  );
  await acceptTerms(page);
  await page.getByRole('link', { name: 'terms of use' }).click();
  const shown = page.frameLocator('iframe').last();
  await expect(shown.getByRole('heading', { name: 'Changed' })).toBeVisible();
  expect(await page.evaluate(() => name)).toBe('');
  await shown.getByRole('link').click();
  await expect(page.frameLocator('iframe').last().getByRole('heading', { level: 1 })).toBeVisible();
});

test('who logs in at the first start sets a code, and is asked for it at the next', async ({ page }) => {
  await acceptTerms(page);
  await page.getByRole('button', { name: 'Log in' }).click();
  await logIn(page, anna[0], 'wrong');
  await expect(page.getByText('Wrong e-mail address or password')).toBeVisible();
  await page.getByLabel('Password', { exact: true }).fill(anna[1]);
  await page.getByRole('button', { name: 'Log in' }).click();
  for (const digit of '1357') await page.getByRole('button', { name: digit, exact: true }).click();
  await enterCode(page, 'Enter the PIN once more', '1375');
  await expect(page.getByText('The PINs don’t match')).toBeVisible();
  await enterCode(page, 'Enter the PIN once more', '1357');
  await expect(page.getByRole('heading', { name: 'Where to?' })).toBeVisible();

  await page.goto('/account');
  await enterCode(page, 'Enter your app PIN', '2468');
  await expect(page.getByText('That’s not the right PIN')).toBeVisible();
  await enterCode(page, 'Enter your app PIN', '1357');
  await page.getByRole('link', { name: 'My account' }).click();
  await expect(page.getByText('Anna Nowak')).toBeVisible();
});

async function openPinSetUp(page: Page): Promise<void> {
  await openFromAccount(page, 'Settings');
  await page.getByRole('button', { name: /^(Add|Edit)$/ }).click();
}

test('a code is changed by who knows it, to another one', async ({ page }) => {
  await startWithCode(page);
  await openPinSetUp(page);
  await enterCode(page, 'Enter your current app PIN', '1111');
  await enterCode(page, 'Choose a new PIN', '1111');
  await expect(page.getByText('That’s your current PIN')).toBeVisible();
  await enterCode(page, 'Choose a new PIN', '2222');
  await enterCode(page, 'Enter the PIN once more', '2222');
  await expect(page.getByRole('heading', { name: 'Settings' })).toBeVisible();
});

test('a code that was forgotten is replaced by a login and a new one', async ({ page }) => {
  await startWithCode(page);
  await page.reload();
  await page.getByRole('button', { name: 'Forgotten your PIN?' }).click();
  await logIn(page, ...anna);
  await enterCode(page, 'Set a new PIN', '3333');
  await enterCode(page, 'Enter the PIN once more', '3333');
  await expect(page.getByRole('heading', { name: 'Where to?' })).toBeVisible();
});

/** Lets two minutes pass, by the gateway's clock too, as that one counts. */
async function passTwoMinutes(page: Page, gateway: AppServer['gateway']): Promise<void> {
  await page.clock.setFixedTime(Date.now() + 120_000);
  moveGatewayClock(gateway, 120_000);
}

const refused = { path: '*/oauth/token', status: 400, body: { error: 'invalid_grant' } };

for (const { ending, tokenSeconds } of [
  { ending: 'has run out', tokenSeconds: { refresh: 60 } },
  { ending: 'the gateway refuses to renew', tokenSeconds: { access: 60 } },
]) {
  test(`a session that ${ending} leaves the app locked, and a login is offered once`, async ({
    page,
    gateway,
  }) => {
    gateway.faults.add({ path: '*/oauth/token', tokenSeconds });
    await startWithCode(page);
    gateway.faults.add(refused);
    await passTwoMinutes(page, gateway);
    await page.reload();
    await enterCode(page, 'Enter your app PIN', '1111');
    await expect(page.getByText('Please log in again')).toBeVisible();
    await page.getByRole('button', { name: 'Back to the previous screen' }).click();
    await expect(page.getByRole('heading', { name: 'Where to?' })).toBeVisible();

    await page.reload();
    await enterCode(page, 'Enter your app PIN', '1111');
    await expect(page.getByRole('heading', { name: 'Where to?' })).toBeVisible();
    await page.getByRole('link', { name: 'My account' }).click();
    await expect(page.getByText('Your login has expired')).toBeVisible();
    await page.getByRole('button', { name: 'Log out' }).click();
    await expect(page.getByText('You’re not logged in')).toBeVisible();
  });
}

test('who opens the app by finger is offered the login too, though the gateway is slow to end their session', async ({
  page,
  gateway,
}) => {
  await addFingerprintReader(page);
  gateway.faults.add({ path: '*/oauth/token', tokenSeconds: { access: 60 } });
  await startWithCode(page);
  await openFromAccount(page, 'Settings');
  await page.getByRole('switch', { name: 'Finger or face' }).click();
  await expect(page.getByText('You can use your finger or face')).toBeVisible();
  gateway.faults.add(refused);
  await passTwoMinutes(page, gateway);
  const letAnswerCome = await holdBack(page, '**/oauth/token');
  await page.reload();
  await expect(page.getByText('Opening the app')).toBeVisible();
  letAnswerCome();
  await expect(page.getByText('Please log in again')).toBeVisible();
});

test('a code and a logout that can’t be stored are told', async ({ page }) => {
  await startWithCode(page);
  await openPinSetUp(page);
  await page.evaluate(() => {
    IDBDatabase.prototype.transaction = () => {
      throw new Error('The store is broken');
    };
  });
  await enterCode(page, 'Enter your current app PIN', '1111');
  await enterCode(page, 'Choose a new PIN', '2222');
  await enterCode(page, 'Enter the PIN once more', '2222');
  await expect(page.getByText('We couldn’t save your app PIN')).toBeVisible();
  await page.goBack();
  await page.goBack();
  await page.getByRole('button', { name: 'Log out' }).click();
  await expect(page.getByText('your phone couldn’t save that')).toBeVisible();
  await expect(page.getByText('You’re not logged in')).toBeVisible();
});

test('a forgotten password is replaced by e-mail', async ({ page }) => {
  await acceptTerms(page);
  await page.getByRole('button', { name: 'Log in' }).click();
  await expect(page.getByRole('button', { name: 'Create an account' })).toBeVisible();
  await page.getByLabel('E-mail address').fill(anna[0]);
  await page.getByRole('button', { name: 'Forgotten your password?' }).click();
  await expect(page.getByText('an e-mail with a link to a new password is on its way')).toBeVisible();
});

test('the back button closes the login and leaves the first run as it was', async ({ page }) => {
  await acceptTerms(page);
  await page.getByRole('button', { name: 'Log in' }).click();
  await expect(page.getByLabel('E-mail address')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('checkbox')).toBeChecked();
  await expect(page.getByRole('button', { name: 'Log in' })).toBeFocused();
});

test('an account that is being removed says so once a session', async ({ page }) => {
  await startAsNewcomer(page);
  await page.getByRole('link', { name: 'My account' }).click();
  await page.getByRole('button', { name: 'Log in' }).click();
  await logIn(page, 'olena.kovalenko@example.com', 'Vagon3-Misce21!');
  await expect(page.getByText('we’re deleting this account')).toContainText('olena.kovalenko@example.com');
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByRole('heading', { name: 'My account' })).toBeVisible();

  await openPinSetUp(page);
  await enterCode(page, 'Set an app PIN', '1111');
  await enterCode(page, 'Enter the PIN once more', '1111');
  await page.reload();
  // Whoever logs out there has no code any more that could be asked for.
  await page.getByRole('button', { name: 'Log out' }).click();
  await expect(page.getByText('You’re not logged in')).toBeVisible();
});
