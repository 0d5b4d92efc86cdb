/*
 * Follows a newcomer or a signed-in traveller from a list of connections through the choice of
 * train, class and extras up to the review before payment. Each test searches, moves on to the
 * next day, picks a train by its place in the list and then checks what the app keeps, asks or
 * refuses to promise. The choices build on each other within a test, so the order of the taps
 * matters, above all where one fare covers both ways.
 */
import type { Page } from '@playwright/test';
import {
  anna,
  chooseTrain,
  expect,
  goToNextDay,
  logIn,
  searchConnections,
  startAsAnna,
  startAsNewcomer,
  test,
} from './app.ts';

const tap = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).click();

/**
 * Places count from zero, so trainAt(page, 1) is the second train.
 */
const trainAt = (page: Page, place: number) => page.getByRole('listitem').getByRole('button').nth(place);

test('whoever is signed in needs three taps from the trains to the payment', async ({ page }) => {
  await startAsAnna(page);
  await searchConnections(page, 'Warszawa Centralna', 'Kraków Główny');
  await goToNextDay(page);
  // The three taps are the train, the class and the review; the search before them doesn't count.
  await chooseTrain(trainAt(page, 0));
  await tap(page, /^Second class/);
  await tap(page, 'Review and pay');
  await expect(page.getByRole('heading', { name: 'Is everything right?' })).toBeVisible();
});

test('the same train keeps what was chosen for it, and another one says that it doesn’t', async ({
  page,
}) => {
  await startAsNewcomer(page);
  await searchConnections(page, 'Warszawa Centralna', 'Kraków Główny');
  await goToNextDay(page);
  await chooseTrain(trainAt(page, 1));
  await tap(page, /^Second class/);
  await tap(page, 'Quiet zone');
  await tap(page, 'Bicycles, dogs, luggage');
  await tap(page, 'Add a dog');
  await page.goBack();
  // The same place as before, so the quiet zone and the dog must still be there. Place 2 further
  // down is another train and starts without a class.
  await chooseTrain(trainAt(page, 1));
  await expect(page.getByRole('button', { name: 'Quiet zone' })).toHaveAttribute('aria-pressed', 'true');
  await expect(page.getByText('plus 1 dog')).toBeVisible();

  await page.goBack();
  await chooseTrain(trainAt(page, 2));
  await expect(page.getByText('This is another train')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Choose a class' })).toBeVisible();
});

test('a bus in place of a train offers no seat, but says that none is guaranteed', async ({ page }) => {
  await startAsNewcomer(page);
  await searchConnections(page, 'Gdynia Główna', 'Hel');
  await goToNextDay(page);
  await chooseTrain(page.getByRole('listitem').getByRole('button').first());
  await expect(page.getByText('a seat isn’t guaranteed')).toBeVisible();
  await expect(page.getByText('Any seat')).toBeHidden();
});

test('one fare for both ways counts on both, and each way is a tap from the other', async ({ page }) => {
  await startAsNewcomer(page);
  await searchConnections(page, 'Warszawa Centralna', 'Berlin Hbf', { isReturn: true });
  for (const way of ['Outbound', 'Return']) {
    // Both ways have a list of their own. Looking inside the region keeps the next day and the
    // first train from being taken from the other way.
    const trains = page.getByRole('region', { name: way, exact: true });
    await goToNextDay(trains);
    await chooseTrain(trains.getByRole('listitem').getByRole('button').first());
  }
  await tap(page, 'Choose');
  // Anchored at the start, as the buttons for the ways, such as “Outbound … 2nd class, Both ways”,
  // name the fare further on.
  const fare = (name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) });
  await fare('Flexible, 1st class').click();
  await tap(page, 'Next: the way back');
  await fare('Both ways, 2nd class').click();
  const question = page.getByRole('dialog');
  // Outbound has a flexible 1st class fare by now, which a fare for both ways would replace, so
  // the app names it and asks first.
  await expect(question).toContainText('1st class (Outbound)');
  await question.getByRole('button', { name: 'Choose it' }).click();
  await tap(page, /^Outbound.*2nd class, Both ways/);
  await expect(fare('Both ways, 2nd class')).toHaveAttribute('aria-pressed', 'true');

  await tap(page, /^Return.*2nd class, Both ways/);
  // Goes to 1st class and back to 2nd without a question to answer, as both fares cover both ways.
  // It must end on 2nd class, which the next tap looks for.
  for (const both of ['Both ways, 1st class', 'Both ways, 2nd class']) {
    await fare(both).click();
    await expect(fare(both)).toHaveAttribute('aria-pressed', 'true');
  }
  await tap(page, /^Outbound.*2nd class, Both ways/);
  await fare('Flexible, 1st class').click();
  await expect(question).toContainText('each way gets its own');
  await question.getByRole('button', { name: 'Choose it' }).click();
  await tap(page, 'Next: the way back');
  // Giving up the joint fare on the way out takes it from the way back too, which then needs a
  // fare of its own.
  await expect(fare('Both ways, 2nd class')).toHaveAttribute('aria-pressed', 'false');
  await fare('Flexible, 2nd class').click();
  await page.goBack();
  await tap(page, /^Return.*2nd class, Flexible/);
  await expect(page.getByRole('heading', { name: 'Your journey back' })).toBeVisible();
});

test('a journey to Vilnius gets its names at the login, and goes on once its warnings are confirmed', async ({
  page,
  gateway,
}) => {
  const information = [{ language: 'en', message: 'No food beyond the border' }];
  const day = { validFrom: '2027-01-01 00:00:00', validTo: '2027-01-01 23:59:59' };
  gateway.faults.add({
    path: '*/train-information/*',
    merge: { trainInformation: [{ ...day, information }] },
  });
  await startAsNewcomer(page);
  await searchConnections(page, 'Warszawa Centralna', 'Vilnius');
  await goToNextDay(page);
  await chooseTrain(trainAt(page, 0));
  await tap(page, /^Flexible, 2nd class/);
  await tap(page, 'Log in to buy');
  // Listens before the login, since the request with the name follows from it without another tap.
  const named = page.waitForRequest((request) => request.postData()?.includes('"imie":"Anna"') ?? false);
  await logIn(page, ...anna);
  await named;
  const question = page.getByRole('dialog');
  // The question opens by itself after the login. Going back only closes it, and “Review and pay”
  // asks again from the first warning.
  await question.getByRole('button', { name: 'Back' }).click();
  await expect(question).toBeHidden();

  await tap(page, 'Review and pay');
  await expect(question).toContainText('No food beyond the border');
  await question.getByRole('button', { name: 'Next' }).click();
  await expect(question).toContainText('Lithuania');
  await question.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByRole('heading', { name: 'Is everything right?' })).toBeVisible();
});
