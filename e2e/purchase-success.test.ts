import { readFile } from 'node:fs/promises';
import {
  anna,
  chooseTrain,
  expect,
  goToNextDay,
  holdBack,
  logIn,
  openSummary,
  payByBlik,
  payReviewed,
  searchConnections,
  startAsAnna,
  startAsNewcomer,
  tap,
  test,
} from './app.ts';

test('who has paid gets their ticket, also when it comes at the second try only', async ({
  page,
  gateway,
}) => {
  const sale = { path: '/gateway/*Sprzedaz', status: 500 };
  gateway.faults.add({ ...sale, metoda: 'pobierzBilet' }, { ...sale, metoda: 'pobierzBiletPDF' });
  await startAsAnna(page);
  await payByBlik(page);
  await expect(page.getByText(/^Paid:/)).toBeVisible({ timeout: 30_000 });
  await expect(page.getByText('It’s paid, but the tickets aren’t on this phone yet')).toBeVisible();
  gateway.faults.clear();
  const letWeatherCome = await holdBack(page, '**/onecall?lat=52*');
  const pdf = page.waitForEvent('download');
  await tap(page, 'Try again');
  expect((await pdf).suggestedFilename()).toMatch(/^Ticket Warszawa Centralna-Krakow Glowny .*\.pdf$/);
  await expect(page.getByText('Tickets and PDFs are on this phone.').first()).toBeVisible();

  const weather = page.getByRole('region', { name: /^Weather/ });
  const there = weather.getByText('Kraków Główny');
  const place = await there.boundingBox();
  letWeatherCome();
  await expect(weather.getByText('Warszawa Centralna')).toBeVisible();
  expect(await there.boundingBox()).toEqual(place);

  gateway.faults.add({ path: '/gateway/*', status: 500 });
  await tap(page, 'Show ticket');
  await expect(page.getByText('Anna Nowak')).toBeVisible();
  await page.goBack();
  const calendar = page.waitForEvent('download');
  await tap(page, 'Add to calendar');
  expect(await readFile(await (await calendar).path(), 'utf8')).toContain('BEGIN:VEVENT');

  await page.goBack();
  await expect(page.getByRole('heading', { name: 'Where to?' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Choose where from' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Clear' })).toBeDisabled();
  gateway.faults.clear();
  const books = await (await page.request.get('/stand-in/books/json')).json();
  expect(books.transactions).toMatchObject([{ state: 'paid' }]);
});

test('who logs in to pay, and gives the ticket back at once, is wished no good journey and finds an empty form', async ({
  page,
}) => {
  await startAsNewcomer(page);
  await searchConnections(page, 'Warszawa Centralna', 'Kraków Główny');
  await goToNextDay(page);
  await chooseTrain(page.getByRole('listitem').getByRole('button').first());
  await tap(page, /^Second class/);
  await tap(page, 'Log in to buy');
  await logIn(page, ...anna);
  await payReviewed(page);
  const calendar = page.getByRole('button', { name: 'Add to calendar' });
  await expect(calendar).toBeVisible({ timeout: 30_000 });

  await tap(page, 'Show ticket');
  await tap(page, 'Get a refund');
  await tap(page, 'Refund the ticket');
  await expect(page.getByText(/^On its way to you/)).toBeVisible();
  await tap(page, 'Close');
  await tap(page, 'Back to the previous screen');
  await expect(page.getByRole('button', { name: 'Show ticket' })).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Ticket refunded' })).toBeVisible();
  await expect(calendar).toBeHidden();

  await tap(page, 'Close');
  await expect(page.getByRole('heading', { name: 'Where to?' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Clear' })).toBeDisabled();
});

test('a full phone says why the paid ticket isn’t there, and has it as soon as there is room', async ({
  page,
  context,
}) => {
  test.slow();
  await openSummary(page);
  const devTools = await context.newCDPSession(page);
  const { origin } = new URL(page.url());
  await devTools.send('Storage.overrideQuotaForOrigin', { origin, quotaSize: 1000 });
  await payReviewed(page);
  await expect(page.getByText('Your phone’s storage is full')).toBeVisible({ timeout: 30_000 });
  await devTools.send('Storage.overrideQuotaForOrigin', { origin });
  await expect(page.getByText('Tickets and PDFs are on this phone.').first()).toBeVisible({
    timeout: 30_000,
  });
});
