import { expect, startAsAnna, tap, test } from './app.ts';

test('who has bought a ticket sees what it cost, and has the code of their guide dog without a network', async ({
  page,
  gateway,
}) => {
  gateway.beginAnew({ hasTickets: true });
  await startAsAnna(page);
  await page.getByRole('link', { name: 'My tickets' }).click();
  await page.getByRole('button', { name: /Zakopane.*Gdańsk Główny/ }).click();
  await expect(page.getByText('1x School student under 24, −37%')).toBeVisible();
  await tap(page, /^Paid/);
  await expect(page.getByText('Including reservation: 280,00 zł')).toBeVisible();

  gateway.faults.add({ path: '/gateway/*', status: 500 });
  await tap(page, /^1 guide dog/);
  await expect(page.getByRole('heading', { name: '1 guide dog' })).toBeVisible();
  await page.getByRole('button', { name: 'Ticket code' }).click();
  await expect(page.getByRole('img', { name: 'Ticket code' })).toBeInViewport({ ratio: 1 });
});
