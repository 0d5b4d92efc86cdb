import type { Locator, Page } from '@playwright/test';
import {
  anna,
  chooseStation,
  chooseTrain,
  endSessionAt,
  expect,
  goToNextDay,
  logIn,
  payReviewed,
  searchConnections,
  startAsAnna,
  tap,
  test,
} from './app.ts';

test.slow();
test.beforeEach(({ gateway }) => gateway.beginAnew({ hasTickets: true }));

/** Gives the card of the ticket with which Anna rides to work. */
async function openSeasonTickets(page: Page): Promise<Locator> {
  await startAsAnna(page);
  await page.getByRole('link', { name: 'My tickets' }).click();
  await page.getByRole('tab', { name: 'Season tickets' }).click();
  const valid = page.getByRole('button', { name: /^Monthly, both ways.*Valid now/ });
  await expect(valid).toBeVisible({ timeout: 30_000 });
  // It comes later than the others, but seats are reserved with it first.
  await expect(page.getByRole('button', { name: /^Karta Kolvena.*Valid now/ })).toBeVisible();
  return page.getByRole('listitem').filter({ has: valid });
}

/** Anna rides there with a monthly ticket, which isn't good for the fastest trains. */
async function searchWayToWork(page: Page): Promise<void> {
  await openSeasonTickets(page);
  await page.getByRole('link', { name: 'Buy a ticket' }).click();
  await searchConnections(page, 'Warszawa Centralna', 'Łódź Fabryczna');
  await goToNextDay(page);
}

const question = 'You have a season ticket for this train';

function firstTrain(page: Page) {
  return page.getByRole('listitem').getByRole('button').filter({ hasText: 'VXC' }).first();
}

test('who has a season ticket for a train reserves only a seat, which lies in the wallet', async ({
  page,
}) => {
  await searchWayToWork(page);
  await chooseTrain(firstTrain(page));
  const sheet = page.getByRole('dialog', { name: question });
  await sheet.getByRole('radio', { name: /^Monthly, both ways · Anna Nowak/ }).check();
  await tap(page, 'Reserve a seat');
  // It is for second class, so there is nothing to choose.
  await expect(page.getByRole('button', { name: /^Second class/, pressed: true })).toBeVisible();
  await expect(page.getByRole('button', { name: /^First class/ })).toBeHidden();
  await expect(page.getByText(/bicycle/i)).toBeHidden();
  await tap(page, 'Review and pay');
  await expect(page.getByRole('heading', { name: 'Only valid with your season ticket' })).toBeVisible();
  await payReviewed(page);
  await expect(page.getByText('Tickets and PDFs are on this phone.').first()).toBeVisible({
    timeout: 30_000,
  });
  await tap(page, 'Show reservation');
  await expect(page.getByRole('tab', { name: 'Reservation' })).toBeVisible();
  await page.getByRole('tab', { name: 'Ticket' }).click();
  await expect(page.getByText('Monthly, both ways').last()).toBeVisible();

  // The search begins anew, as after a ticket.
  await page.goBack();
  await page.goBack();
  await expect(page.getByRole('button', { name: 'Choose where from' })).toBeVisible();
});

test('whose session ends while a free seat is confirmed reads of a reservation, and nothing of a bank', async ({
  page,
  gateway,
}) => {
  await searchWayToWork(page);
  await chooseTrain(firstTrain(page));
  await tap(page, 'Reserve a seat');
  await tap(page, 'Review and pay');
  await tap(page, 'Confirm reservation');
  await page.getByRole('checkbox', { name: /^I accept/ }).click();
  const newPassword = endSessionAt(gateway, 'oplacBilet');
  await tap(page, 'Confirm reservation');
  await expect(page.getByText('Your seat reservation isn’t finished yet.')).toBeVisible();
  await logIn(page, anna[0], newPassword);
  await expect(page.getByRole('heading', { name: 'Unfinished reservation' })).toBeVisible();
  await expect(page.getByRole('main')).not.toContainText(/bank|0,00/);
  await tap(page, 'OK');
  await expect(page.getByText('Reservation confirmed')).toBeVisible();
});

test('who would rather have a ticket isn’t asked again for the same train', async ({ page }) => {
  await searchWayToWork(page);
  await chooseTrain(firstTrain(page));
  // With the operator's card, which comes first, a seat costs nothing.
  await tap(page, 'Reserve a seat');
  await expect(page.getByRole('button', { name: /^Second class.*0,00/ })).toBeVisible();
  await page.goBack();
  await chooseTrain(firstTrain(page));
  await tap(page, 'Buy a ticket');
  await expect(page.getByRole('button', { name: /^Second class/ })).not.toContainText('5,00');
  await page.goBack();
  await chooseTrain(firstTrain(page));
  await expect(page.getByRole('button', { name: /^Second class/ })).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();

  // That ticket may have been for a friend, and the next one needn't be.
  await page.goBack();
  await page.goBack();
  await tap(page, 'Find trains');
  await chooseTrain(firstTrain(page));
  await expect(page.getByRole('dialog', { name: question })).toBeVisible();
});

test('a friend needs a ticket, so nobody is asked', async ({ page }) => {
  await searchWayToWork(page);
  await page
    .getByRole('banner')
    .getByRole('button', { name: /1 adult/ })
    .click();
  await tap(page, 'Add an adult');
  await tap(page, 'Done');
  await chooseTrain(firstTrain(page));
  await expect(page.getByRole('button', { name: /^First class/ })).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();
});

test('a train that is full has no seat to reserve, so nobody is asked', async ({ page, gateway }) => {
  await searchWayToWork(page);
  const soldOut = { rodzajMiejscaKod: 1, klasa: 2, cena: -1, komunikatKod: 30 };
  gateway.faults.add({ path: '*/Sprzedaz', metoda: 'sprawdzCene', merge: { ceny: [soldOut] } });
  await goToNextDay(page);
  await expect(firstTrain(page)).toContainText('Full');
  await chooseTrain(firstTrain(page));
  await expect(page.getByRole('button', { name: 'Choose another train' })).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();
});

test('on a replacement bus a season ticket is enough', async ({ page }) => {
  await openSeasonTickets(page);
  await page.getByRole('link', { name: 'Buy a ticket' }).click();
  await searchConnections(page, 'Gdynia Główna', 'Hel');
  await goToNextDay(page);
  const bus = page.getByRole('listitem').getByRole('button').first();
  await chooseTrain(bus);
  // It may be that of somebody else in the family.
  const dialog = page.getByRole('dialog', { name: 'Your season ticket is all you need' });
  await expect(dialog).toContainText('Anna Nowak');
  await tap(page, 'Done');
  await expect(bus).toBeVisible();
});

test('a friend who joins on one way gets a ticket for the other one too', async ({ page }) => {
  await openSeasonTickets(page);
  await page.getByRole('link', { name: 'Buy a ticket' }).click();
  await searchConnections(page, 'Warszawa Centralna', 'Łódź Fabryczna', { isReturn: true });
  const [there, back] = ['Outbound', 'Return'].map((name) => page.getByRole('region', { name, exact: true }));
  if (!there || !back) throw new Error('There are two ways');
  await goToNextDay(there);
  // For a bicycle a seat isn't enough.
  await back.getByRole('button', { name: 'Filters' }).click();
  await page.getByText('Bicycle space').click();
  await tap(page, 'Show trains');
  for (const way of [there, back]) await chooseTrain(way.getByRole('listitem').getByRole('button').first());
  await tap(page, 'Choose class and seat');
  await expect(page.getByRole('dialog')).toContainText('With a bicycle, you need a ticket for the way back.');
  await tap(page, 'Seat and ticket');
  await tap(page, 'Next: the way back');
  await page.getByRole('button', { name: '1 adult' }).last().click();
  await tap(page, 'Add an adult');
  await tap(page, 'Done');
  await expect(page.getByText('A season ticket is for one person')).toBeVisible();
  await page.getByRole('button', { name: /^Outbound/ }).click();
  await expect(page.getByRole('button', { name: '2 adults' })).toBeVisible();
});

test('a season ticket leads to a seat, and the seat to one on the way back', async ({ page }) => {
  const card = await openSeasonTickets(page);
  await card.getByRole('button', { name: 'Reserve a seat' }).click();
  await tap(page, 'Find trains');
  await goToNextDay(page);
  await chooseTrain(firstTrain(page));
  await tap(page, 'Review and pay');
  await payReviewed(page);
  await page.getByRole('button', { name: 'Show reservation' }).click({ timeout: 30_000 });
  await tap(page, 'Seat for the way back');
  await expect(page.getByRole('heading', { name: 'Reserve a seat' })).toBeVisible();
  await expect(page.getByRole('button', { name: /^From.*Łódź Fabryczna/ })).toBeVisible();
});

test('a seat whose season ticket was removed says that it is gone', async ({ page }) => {
  await openSeasonTickets(page);
  const added = page.getByRole('listitem').filter({ hasText: 'Kraków Główny – Katowice' });
  await added.getByRole('button', { name: 'Reserve a seat' }).click();
  await tap(page, 'Find trains');
  await goToNextDay(page);
  await chooseTrain(page.getByRole('listitem').getByRole('button').first());
  await tap(page, 'Review and pay');
  await payReviewed(page);
  await page.getByRole('button', { name: 'Show reservation' }).click({ timeout: 30_000 });
  await page.getByRole('tab', { name: 'Ticket' }).click();
  await tap(page, 'Open the season ticket');
  await tap(page, 'Remove from my tickets');
  await tap(page, 'Remove');
  await tap(page, 'Close');
  await expect(page.getByText('This ticket is no longer among your tickets.')).toBeVisible();
});

test('a seat whose season ticket is refunded says that of both', async ({ page }) => {
  await startAsAnna(page);
  await page.getByRole('link', { name: 'My tickets' }).click();
  await page.getByRole('button', { name: /Łódź Fabryczna/ }).click({ timeout: 60_000 });
  await page.getByRole('tab', { name: 'Ticket' }).click();
  await tap(page, 'Open the season ticket');
  await tap(page, 'Get a refund');
  await tap(page, 'Refund the ticket');
  await expect(page.getByRole('heading', { name: 'Ticket refunded' })).toBeVisible();
  await tap(page, 'Close');
  await page.goBack();
  await expect(page.getByRole('tabpanel').getByText('Ticket refunded')).toBeVisible();
  await page.getByRole('tab', { name: 'Reservation' }).click();
  await expect(page.getByRole('heading', { name: 'Reservation refunded' })).toBeVisible();
});

test('a season ticket for one way makes a journey there and back of a seat and a ticket, paid together', async ({
  page,
  gateway,
}) => {
  gateway.beginAnew();
  await startAsAnna(page);
  await page.getByRole('button', { name: 'Season tickets' }).click();
  await page.getByRole('button', { name: 'Weekly or monthly' }).click();
  await chooseStation(page, 'From', 'Tarnów');
  await chooseStation(page, 'To', 'Kraków Główny');
  await page.getByText('One way', { exact: true }).last().click();
  await tap(page, 'Monthly, one way');
  await tap(page, /^Second class/);
  await tap(page, 'Review and pay');
  await payReviewed(page);
  await expect(page.getByRole('main').getByText('Tickets and PDFs are on this phone.')).toBeVisible({
    timeout: 30_000,
  });
  await tap(page, 'Close');

  await searchConnections(page, 'Tarnów', 'Kraków Główny', { isReturn: true });
  await goToNextDay(page.getByRole('region', { name: 'Outbound' }));
  const trains = page.getByRole('listitem').getByRole('button');
  // The ticket isn't good for the fastest ones, and at some hours no others of one kind are among the next.
  await chooseTrain(trains.filter({ hasNotText: 'VXA' }).first());
  await chooseTrain(trains.filter({ hasText: 'VXD' }).last());
  await tap(page, 'Choose class and seat');
  const sheet = page.getByRole('dialog', { name: 'You have a season ticket for the way there' });
  await expect(sheet).toContainText('You only buy a ticket for the way back.');
  await tap(page, 'Seat and ticket');
  await expect(page.getByRole('button', { name: /^Second class.*5,00/, pressed: true })).toBeVisible();
  await tap(page, 'Next: the way back');
  const ticket = page.getByRole('button', { name: /^Second class/ }).last();
  const [, price = ''] = /(\d+),00/.exec(await ticket.innerText()) ?? [];
  await ticket.click();
  await tap(page, 'Review and pay');

  const sum = `${Number(price) + 5},00`;
  await expect(page.getByText('Reservation / Standard ticket').last()).toBeVisible();
  await expect(page.getByRole('main').getByText('Only valid with your season ticket')).toHaveCount(1);
  await expect(page.getByText(sum).last()).toBeVisible();
  await payReviewed(page);
  await expect(page.getByText(`Paid: ${sum}`)).toBeVisible();
  await expect(page.getByRole('button', { name: 'Seat for the way there' })).toBeEnabled();
  await expect(page.getByRole('button', { name: 'Ticket for the way back' })).toBeEnabled();
});

test('a seat is exchanged for one on a later train', async ({ page }) => {
  await startAsAnna(page);
  await page.getByRole('link', { name: 'My tickets' }).click();
  const seats = page.getByRole('button', { name: /Łódź Fabryczna/ });
  await expect(seats).toContainText('06:52', { timeout: 60_000 });
  await seats.click();
  // Beside the season ticket, it is never called a ticket itself.
  await tap(page, 'Get a refund');
  await expect(page.getByRole('heading', { name: 'Refund this reservation?' })).toBeVisible();
  await tap(page, 'Keep my booking');
  await tap(page, 'Exchange the reservation');
  await tap(page, 'Choose another train');
  await expect(page.getByRole('main').getByText('1 seat reservation')).toBeVisible();
  await tap(page, 'Find trains');
  await chooseTrain(page.getByRole('listitem').getByRole('button').filter({ hasText: '07:22' }));
  await tap(page, 'Review and pay');
  await payReviewed(page, undefined, 'Confirm exchange');
  await expect(page.getByRole('heading', { name: 'Reservation exchanged' })).toBeVisible({ timeout: 30_000 });
  await page.getByRole('button', { name: 'Close' }).click();

  await page.getByRole('link', { name: 'My tickets' }).click();
  await expect(seats).toHaveCount(1);
  await expect(seats).toContainText('07:22');
  await tap(page, 'Past tickets');
  await expect(
    page.getByRole('button', { name: /^Reservation refunded.*06:52.*Łódź Fabryczna/ }),
  ).toBeVisible();
});

test('seats there and back are reserved at once, where the season ticket is valid', async ({ page }) => {
  const card = await openSeasonTickets(page);
  await card.getByRole('button', { name: 'Reserve a seat' }).click();
  await page.getByText('Return', { exact: true }).click();
  await tap(page, /^Return: Łódź Fabryczna – Warszawa Centralna/);
  const stations = page.getByRole('region', { name: 'Return stations' });
  const comeBackTo = async (name: string) => {
    await stations.getByRole('button', { name: /^To/ }).click();
    await page.getByRole('combobox').fill(name);
    await page.getByRole('option', { name }).first().click();
    await tap(page, 'Find trains');
  };
  const [there, back] = ['Outbound', 'Return'].map((name) => page.getByRole('region', { name, exact: true }));
  if (!there || !back) throw new Error('There are two ways');

  await comeBackTo('Gdańsk Główny');
  await goToNextDay(there);
  await expect(back.getByText('further apart than the route of your ticket')).toBeVisible();
  await page.goBack();
  await comeBackTo('Warszawa Zachodnia');
  for (const way of [there, back]) await chooseTrain(way.getByRole('listitem').getByRole('button').first());
  await tap(page, 'Choose class and seat');
  await tap(page, 'Next: the way back');
  await tap(page, 'Review and pay');
  // One ticket is shown for both.
  await expect(page.getByRole('main').getByText('Monthly, both ways')).toHaveCount(1);
  await payReviewed(page);
  await expect(page.getByText('Tickets and PDFs are on this phone.').first()).toBeVisible({
    timeout: 30_000,
  });
});
