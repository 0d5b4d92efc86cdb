/*
 * Shows the trains of a bought ticket above the search form and checks how they are turned,
 * opened, folded and forgotten. The gateway is made to answer with one ticket for three trains,
 * timed around the present moment, and beforeEach loads it before returning to the form. The tests
 * then start from a page whose cards are backed by tickets already read, which is what lets them
 * reload, cut the network or log out.
 */
import type { Page } from '@playwright/test';
import { dateTimeText, warsawNow } from '../gateway/warsaw-time.ts';
import { expect, holdBack, startAsAnna, swipe, test } from './app.ts';

/** A train that leaves and arrives so many minutes from now. */
const train = (pociagNr: number, leaves: number, arrives: number, seats: readonly number[]) => ({
  pociagNr,
  pociagKategoriaNazwa: 'VXA',
  stacjaOdKod: 242,
  stacjaDoKod: 40,
  klasa: 2,
  wyjazdData: dateTimeText(warsawNow().add({ minutes: leaves })),
  przyjazdData: dateTimeText(warsawNow().add({ minutes: arrives })),
  miejsca: seats.map((miejsceNr) => ({ wagonNr: 12, miejsceNr })),
});

const card = (page: Page) => page.getByRole('region', { name: 'Trains you have tickets for' });

const sale = '/gateway/server/private/endpoint/Sprzedaz';
/**
 * Shared by the list of tickets and the ticket itself, so that both answers speak of the same one.
 */
const numbers = { transakcjaNr: 1, biletSeria: 'WN', biletNr: 5 };

/** What the service tells of the ticket for three trains. */
function ticketFor(podroznyNazwa: string) {
  // Minutes from now: train 1 left an hour ago and arrives in an hour, so it is “Now”; train 2
  // leaves in 90 minutes and train 3 in five hours. The seats differ in number, from one to five.
  const odcinki = [train(1, -60, 60, [41]), train(2, 90, 240, [55, 56]), train(3, 300, 400, [1, 2, 3, 4, 5])];
  const ticket = { biletRodzaj: 1, ofertaKod: 1, ...numbers, podroznyNazwa, odcinki };
  return { path: sale, metoda: 'pobierzBilet', body: { bledy: [], bilety: [ticket] } };
}

test.beforeEach(async ({ gateway, page }) => {
  gateway.faults.add(
    {
      path: sale,
      metoda: 'pobierzIdentyfikatoryBiletow',
      body: {
        bledy: [],
        paginacja: { wszystkichStron: 1, wszystkichWynikow: 1 },
        identyfikatory: [{ ...numbers, typBiletu: 1, zwrocony: 0 }],
      },
    },
    ticketFor('Anna Nowak'),
  );
  await startAsAnna(page);
  await page.getByRole('link', { name: 'My tickets' }).click();
  // Waits until the ticket has been read; leaving for the form earlier could find no trains to
  // show.
  await expect(page.getByText('Kraków Główny')).toBeVisible();
  await page.getByRole('link', { name: 'Buy a ticket' }).click();
});

test('the trains of the next hours stand above the form, and lead to their ticket', async ({ page }) => {
  const current = card(page);
  await expect(current.getByRole('heading')).toHaveText('Your current ticket Now, VXA 1');
  await expect(current).toContainText('Carriage12Seat41');

  await current.getByRole('button', { name: 'Next train' }).click();
  await expect(current.getByRole('heading')).toContainText('Your next ticket');
  await expect(current.getByRole('heading')).toContainText('VXA 2');

  // The card must have come to rest in full view, or the swipe would start during the slide.
  // Moving 200 to the left then brings train 3, the last one.
  await expect(current.locator('li:not([inert])')).toBeInViewport({ ratio: 1 });
  await swipe(page, { x: 300, y: 200 }, { x: -200, y: 0 });
  await expect(current.getByRole('heading')).toContainText('VXA 3');
  await expect(current.getByRole('button', { name: 'Next train' })).toBeDisabled();

  // The whole card is the button.
  await current.getByText('Warszawa Centralna\u00a0– Kraków Główny').last().click({ force: true });
  await expect(page.getByRole('heading', { name: 'Your ticket' })).toBeVisible();
  await expect(page.getByRole('heading', { name: /^VXA 3/ })).toBeInViewport();
  await page.goBack();
  // Going back returns to the card that was left, not to the first.
  await expect(current.getByRole('heading')).toContainText('VXA 3');
});

test('an open ticket is read anew when it is drawn down', async ({ page, gateway }) => {
  await card(page).getByRole('button', { name: 'Ticket', exact: true }).first().click();
  await expect(page.getByText('Anna Nowak')).toBeVisible();
  // The same ticket under another name: seeing it proves that the swipe fetched the ticket again.
  gateway.faults.add(ticketFor('Ewa Nowak'));
  await swipe(page, { x: 200, y: 200 }, { x: 0, y: 200 });
  await expect(page.getByText('Ewa Nowak')).toBeVisible();
});

test('the form stands where it will stay before the trains are there', async ({ page }) => {
  const from = page.getByRole('button', { name: 'From', exact: true });
  const top = async () => (await from.boundingBox())?.y ?? 0;
  await expect(card(page).getByRole('heading')).toContainText('Now');
  const settled = await top();
  // Holds back the script for the cards, so the form is measured while they are still missing. Its
  // top edge must already be where it settles later, or a tap could miss as it shifts.
  const release = await holdBack(page, '**/train-cards*.js');
  await page.reload();
  await expect(from).toBeVisible();
  expect(await top()).toBe(settled);
  release();
  await expect(card(page).getByRole('heading')).toContainText('Now');
  expect(await top()).toBe(settled);

  await card(page).getByRole('button', { name: 'Trains you have tickets for' }).click();
  await expect(card(page).getByRole('heading')).toContainText('Now, ');
  // Folding the cards has to give back more than 100 pixels to the form.
  expect(await top()).toBeLessThan(settled - 100);

  // The next train is there to be unfolded on a small phone, which has no room for both.
  await page.setViewportSize({ width: 320, height: 568 });
  await page.reload();
  // At this size the trains start folded after a reload, so no list item exists until the button
  // is tapped.
  await expect(card(page).getByRole('listitem')).toHaveCount(0);
  await card(page).getByRole('button', { name: 'Trains you have tickets for' }).click();
  await expect(card(page).getByRole('listitem').first()).toBeVisible();
});

test('the trains stay when the session ends and the network is gone, and go with a logout', async ({
  page,
  gateway,
}) => {
  const goTo = (place: string) => page.getByRole('link', { name: place }).click();
  await expect(card(page)).toBeVisible();
  await goTo('My account');
  // The token now counts as inactive, so drawing the page down ends the session. After that every
  // call to the gateway is dropped, and the trains can only come from what the phone keeps.
  gateway.faults.add({ path: '*/oauth/check_token', body: { active: false } });
  await swipe(page, { x: 200, y: 200 }, { x: 0, y: 200 });
  await expect(page.getByText('Your login has expired')).toBeVisible();
  gateway.faults.add({ path: '/gateway/*', drop: true });
  await goTo('Buy a ticket');
  await expect(card(page).getByRole('heading')).toContainText('Now');

  await goTo('My account');
  await page.getByRole('button', { name: 'Log out' }).click();
  await expect(page.getByText('You’re not logged in')).toBeVisible();
  await goTo('Buy a ticket');
  // The form must be there first, as a card also counts as hidden while the page is still
  // changing.
  await expect(page.getByRole('button', { name: 'From', exact: true })).toBeVisible();
  await expect(card(page)).toBeHidden();
});
