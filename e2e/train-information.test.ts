import type { Page } from '@playwright/test';
import {
  chooseTrain,
  expect,
  goToNextDay,
  payReviewed,
  searchConnections,
  startAsAnna,
  tap,
  test,
} from './app.ts';

test.use({ serviceWorkers: 'allow' });

test('whoever has bought a journey sees its weather, and reads what the operator says without a network', async ({
  page,
  context,
}) => {
  test.slow();
  await startAsAnna(page);
  await searchConnections(page, 'Kraków Główny', 'Zakopane');
  await goToNextDay(page);
  await chooseTrain(page.getByRole('button', { name: /VXC 32/ }).first());
  await tap(page, /^Second class/);
  await tap(page, 'Review and pay');
  const asked = page.waitForResponse(/train-information/);
  await payReviewed(page);
  await expect(page.getByText('Tickets and PDFs are on this phone.').first()).toBeVisible();
  await asked;
  await expect(page.getByRole('region', { name: /^Weather/ })).toContainText(/°C Kraków Główny.*°C Zakopane/);
  await tap(page, 'Show ticket');
  const notice = page.getByText(/^A bus takes you from Nowy Targ to Zakopane/);
  await expect(notice).toBeVisible();

  await page.evaluate(() => navigator.serviceWorker.ready);
  await context.setOffline(true);
  await page.reload();
  await tap(page, 'My tickets');
  const beginning = textAtFirst(page, 'Control code');
  await page.getByRole('listitem').getByRole('button').first().click();
  expect(await beginning).toContain('A bus takes you from Nowy Targ to Zakopane');
  await expect(notice).toBeVisible();
});

/** All that the page says as soon as it says this. */
function textAtFirst(page: Page, awaited: string): Promise<string> {
  return page.evaluate(
    (awaited) =>
      new Promise((resolve) => {
        const observer = new MutationObserver(() => {
          const { textContent } = document.body;
          if (!textContent.includes(awaited)) return;
          observer.disconnect();
          resolve(textContent);
        });
        observer.observe(document.body, { childList: true, subtree: true });
      }),
    awaited,
  );
}
