import type { Locator, Page } from '@playwright/test';
import type { AppServer } from '../gateway/server/app-server.ts';
import {
  chooseStation,
  chooseTrain,
  expect,
  goToNextDay,
  holdBack,
  moveGatewayClock,
  searchConnections,
  startAsAnna,
  startAsNewcomer,
  swipe,
  tap,
  test,
} from './app.ts';

const [warsaw, krakow] = ['Warszawa Centralna', 'Kraków Główny'] as const;

const connectionsIn = (part: Page | Locator) => part.getByRole('listitem').getByRole('button');

test('a traveller chooses a train there and one back, and is led on', async ({ page }) => {
  await startAsNewcomer(page);
  await searchConnections(page, warsaw, krakow, { isReturn: true });
  const wayThere = page.getByRole('region', { name: 'Outbound', exact: true });
  const wayBack = page.getByRole('region', { name: 'Return', exact: true });
  await goToNextDay(wayThere);
  await goToNextDay(wayBack);
  await expect(connectionsIn(wayThere)).toHaveCount(4);
  await expect(page.getByRole('button', { name: 'Choose' })).toHaveCount(0);

  await chooseTrain(connectionsIn(wayThere).first());
  await expect(wayBack.getByRole('heading')).toBeInViewport();
  await expect(wayBack).toBeFocused();
  await wayThere.focus();
  await page.getByRole('button', { name: 'Choose return train' }).click();
  await expect(wayBack).toBeFocused();
  await chooseTrain(connectionsIn(wayBack).last());
  await page.getByRole('button', { name: 'Choose class and seat' }).click();
  await expect(page.getByRole('heading', { name: 'Your journey there' })).toBeVisible();
  await page.goBack();

  // What was chosen for one day says nothing about the next.
  await goToNextDay(wayBack);
  await expect(page.getByRole('button', { name: 'Choose return train' })).toBeVisible();
});

test('whoever comes back to the form once their trains have left reads at once that the one back is lost', async ({
  page,
  gateway,
}) => {
  await page.clock.install();
  await startAsNewcomer(page);
  await searchConnections(page, warsaw, krakow, { isReturn: true });
  for (const name of ['Outbound', 'Return']) {
    const way = page.getByRole('region', { name, exact: true });
    await goToNextDay(way);
    await chooseTrain(connectionsIn(way).first());
  }
  const days = 3 * 86_400_000;
  moveGatewayClock(gateway, days);
  await page.clock.setSystemTime((await page.evaluate(() => Date.now())) + days);
  await page.goBack();
  await expect(page.getByText(/^Your train back leaves before/)).toBeVisible();
});

test('after a night on the train the way back begins on the day of arrival, and says why', async ({
  page,
}) => {
  await startAsNewcomer(page);
  await searchConnections(page, 'Gdynia Główna', 'Zakopane', { isReturn: true });
  const wayThere = page.getByRole('region', { name: 'Outbound', exact: true });
  const wayBack = page.getByRole('region', { name: 'Return', exact: true });
  await goToNextDay(wayThere);
  const later = wayThere.getByRole('button', { name: 'Later trains' });
  const night = wayThere.getByRole('button', { name: 'the next day' });
  await expect(connectionsIn(wayThere)).toHaveCount(4);
  while (await later.isVisible()) await later.click();
  await chooseTrain(night.last());
  await expect(wayBack.getByText(/^You arrive on .* at 07:16/)).toBeVisible();
  await expect(wayBack.getByRole('button', { name: 'Trains the day before' })).toBeDisabled();
});

/** Has it be this time of tomorrow in UTC, on the phone and for the gateway, which still sells every train of that day. */
async function beginTomorrowAt(time: string, page: Page, gateway: AppServer['gateway']): Promise<void> {
  const day = new Date(Date.now() + 86_400_000).toISOString().slice(0, 10);
  const begin = new Date(`${day}T${time}Z`);
  gateway.faults.add({ path: '*/oauth/token', tokenSeconds: { access: 3 * 86_400 } });
  moveGatewayClock(gateway, begin.getTime() - Date.now());
  await page.clock.install({ time: begin });
  await page.clock.resume();
}

/** Has it be later for the phone and the gateway at once. An answer in between would tell the phone that its clock is wrong. */
async function moveBothClocks(
  page: Page,
  gateway: AppServer['gateway'],
  milliseconds: number,
): Promise<void> {
  moveGatewayClock(gateway, milliseconds);
  const { fetch } = gateway;
  const moved = page.evaluate(() => Date.now()).then((time) => page.clock.setSystemTime(time + milliseconds));
  gateway.fetch = async (request) => {
    await moved;
    return fetch(request);
  };
  await moved;
  gateway.fetch = fetch;
}

test('a train that leaves while the traveller reads can no longer be chosen', async ({ page, gateway }) => {
  await beginTomorrowAt('05:00', page, gateway);
  await startAsNewcomer(page);
  await searchConnections(page, warsaw, krakow);
  await expect(page.getByText(/zł/).first()).toBeVisible();
  const first = await connectionsIn(page).first().innerText();
  await moveBothClocks(page, gateway, 2 * 3_600_000);
  await chooseTrain(connectionsIn(page).first());
  await expect(page.getByText('This train has already left')).toBeVisible();
  await expect(connectionsIn(page).first()).not.toContainText(first.slice(0, 5));
  await expect(page.getByRole('button', { name: 'Choose class and seat' })).toHaveCount(0);
});

test('a train is sold for as long as the screen offers it, to the last second', async ({ page, gateway }) => {
  await beginTomorrowAt('05:00', page, gateway);
  await startAsAnna(page);
  await searchConnections(page, warsaw, krakow);
  const train = connectionsIn(page).first();
  await expect(train).toContainText(/\d\d:\d\d/);
  const [departure = ''] = /\d\d:\d\d/.exec(await train.innerText()) ?? [];
  await chooseTrain(train);
  await tap(page, /^Second class/);
  const untilDeparture = await page.evaluate((time) => {
    const [hour = 0, minute] = time.split(':').map(Number);
    return new Date().setHours(hour, minute, 0, 0) - Date.now();
  }, departure);
  // The last minute begins five minutes before the train leaves.
  await moveBothClocks(page, gateway, untilDeparture - 4.5 * 60_000);
  await tap(page, 'Review and pay');
  await expect(page.getByRole('heading', { name: 'Is everything right?' })).toBeVisible();
});

test('a train beside those of a discount stays chosen after a look at the form', async ({ page }) => {
  await startAsNewcomer(page);
  await searchConnections(page, warsaw, 'Gdańsk Główny');
  await goToNextDay(page);
  await page.getByRole('button', { name: '1 adult' }).click();
  await page.getByRole('button', { name: 'Full fare' }).click();
  await page.getByRole('radio', { name: 'Young under 30' }).click();
  await page.getByRole('button', { name: 'Done', exact: true }).click();
  await page.getByRole('button', { name: 'Done', exact: true }).click();
  await page.getByText('Show all trains').click();
  await expect(connectionsIn(page)).toHaveCount(4);
  await chooseTrain(connectionsIn(page).first());
  await expect(page.getByRole('heading', { name: 'Your journey' })).toBeVisible();
  await page.goBack();
  await page.getByRole('button', { name: 'Back to the previous screen' }).click();
  await page.getByRole('button', { name: 'Find trains' }).click();
  await expect(connectionsIn(page).and(page.locator('[aria-pressed="true"]'))).toHaveCount(1);
});

test('a day on which the filters leave no train offers to take them off', async ({ page }) => {
  await startAsNewcomer(page);
  await searchConnections(page, warsaw, 'Hel');
  await goToNextDay(page);
  await page.getByRole('button', { name: 'Filters' }).click();
  await page.getByText('No changes').click();
  await page.getByRole('button', { name: 'Show trains' }).click();
  await page.getByRole('button', { name: 'Clear filters' }).click();
  await expect(connectionsIn(page)).toHaveCount(4);
});

test('who only travels there goes on with the choice, also where the price is refused', async ({
  page,
  gateway,
}) => {
  const refusal = { kod: 7, typ: 0, opisy: [{ jezyk: 'EN', komunikat: 'Ask at the counter' }], drukuj: true };
  gateway.faults.add({ path: '*/endpoint/Sprzedaz', body: { bledy: [refusal] } });
  await startAsNewcomer(page);
  await searchConnections(page, warsaw, krakow);
  await goToNextDay(page);
  await expect(page.getByText('Check price').first()).toBeVisible();
  await chooseTrain(connectionsIn(page).first());
  await expect(page.getByText('Ask at the counter')).toBeVisible();
  await page.goBack();
  await expect(connectionsIn(page).first()).toHaveAttribute('aria-pressed', 'true');
});

test('a family that goes abroad after all is asked at once for what matters there', async ({ page }) => {
  await startAsNewcomer(page);
  await chooseStation(page, 'From', warsaw);
  await chooseStation(page, 'To', 'Praha hl.n.');
  // A newcomer's device learns the terms abroad a little later.
  await expect(page.getByRole('button', { name: 'Find trains', exact: true })).toBeEnabled();
  await chooseStation(page, 'To', krakow);
  await page.getByRole('button', { name: 'Who’s travelling' }).click();
  await page.getByRole('button', { name: 'Add a child' }).click();
  await page.getByRole('button', { name: 'Child 1 Which discount?' }).click();
  await page.getByRole('radio', { name: 'School student under 24' }).click();
  await page.getByRole('button', { name: 'Done', exact: true }).click();
  await page.getByRole('button', { name: 'Done', exact: true }).click();
  await chooseStation(page, 'To', 'Berlin Hbf');
  await expect(page.getByRole('heading', { name: 'Who’s travelling?' })).toBeVisible();
  await page.getByRole('button', { name: 'Back to the previous screen' }).click();
  await expect(page.getByText('Please enter the date of birth.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Find trains', exact: true })).toBeHidden();
});

/** Answers each search with one train, which leaves at as many o'clock as searches came before, the last answer first. */
async function answerLateOnesFirst(page: Page, searches: number): Promise<void> {
  let asked = 0;
  await page.route('**/endpoint/Pociagi', async (route) => {
    const { metoda, dataWyjazdu, stacjaWyjazdu, stacjaPrzyjazdu } = route.request().postDataJSON();
    if (metoda !== 'wyszukajPolaczenia') return route.continue();
    const place = asked++;
    await new Promise((resolve) => setTimeout(resolve, 300 * (searches - place)));
    const day = dataWyjazdu.slice(0, 10);
    const dates = { dataWyjazdu: `${day} 0${place}:00:00`, dataPrzyjazdu: `${day} 12:00:00` };
    const train = { ...dates, stacjaWyjazdu, stacjaPrzyjazdu, kategoriaPociagu: 'VXA', nrPociagu: 1 };
    const connection = { ...dates, czasJazdy: 0, czasNaPrzesiadke: 0, pociagi: [train] };
    // The app no longer waits for most of them.
    await route.fulfill({ json: { bledy: [], polaczenia: [connection] } }).catch(() => undefined);
  });
}

test('whoever hurries through the days sees the trains of the day on which they stop', async ({ page }) => {
  await startAsNewcomer(page);
  await answerLateOnesFirst(page, 6);
  await searchConnections(page, warsaw, krakow);
  for (let day = 0; day < 5; day++) await goToNextDay(page);
  await expect(connectionsIn(page)).toHaveAccessibleName(/05:00/);
  await page.waitForTimeout(2_000);
  await expect(connectionsIn(page)).toHaveAccessibleName(/05:00/);
});

test('prices that never come keep nobody from the trains of another day', async ({ page, gateway }) => {
  await startAsNewcomer(page);
  gateway.faults.add({ path: '*/endpoint/Sprzedaz', metoda: 'sprawdzCene', delay: 50_000 });
  await searchConnections(page, warsaw, krakow);
  for (let day = 0; day < 4; day++) {
    await goToNextDay(page);
    await expect(connectionsIn(page)).toHaveCount(4);
    // By now all four are asked for.
    await page.waitForTimeout(500);
  }
});

test('a search without a network says so, and finds the trains as soon as there is one', async ({
  page,
  context,
}) => {
  await startAsNewcomer(page);
  await searchConnections(page, warsaw, krakow);
  await goToNextDay(page);
  await expect(connectionsIn(page)).toHaveCount(4);
  await context.setOffline(true);
  await page.getByRole('button', { name: 'Refresh prices and seats' }).click();
  await expect(page.getByText('You seem to be offline')).toBeVisible();
  await expect(connectionsIn(page)).toHaveCount(4);
  await goToNextDay(page);
  await expect(page.getByRole('alert')).toContainText('You seem to be offline');
  await expect(connectionsIn(page)).toHaveCount(0);
  await context.setOffline(false);
  await expect(connectionsIn(page)).toHaveCount(4);
  await expect(page.getByText('You seem to be offline')).toHaveCount(0);
});

test('a day without trains leads on to the next', async ({ page, gateway }) => {
  await startAsNewcomer(page);
  gateway.faults.add({ path: '*/endpoint/Pociagi', merge: { polaczenia: [] } });
  await searchConnections(page, warsaw, krakow);
  await expect(page.getByRole('heading', { name: 'We found no trains' })).toBeVisible();
  gateway.faults.clear();
  await page.getByRole('button', { name: 'Trains on' }).click();
  await expect(connectionsIn(page)).toHaveCount(4);
});

test('late in the evening the trains have left, and those of the next day follow', async ({
  page,
  gateway,
}) => {
  await beginTomorrowAt('21:50', page, gateway);
  await startAsNewcomer(page);
  await searchConnections(page, warsaw, krakow);
  await expect(page.getByRole('heading', { name: 'No more trains leave on this day' })).toBeVisible();
  await page.getByRole('button', { name: 'Trains on' }).click();
  await expect(connectionsIn(page)).toHaveCount(4);
});

test('what a tap leads to is told before what has time, and no longer than it is true', async ({ page }) => {
  await startAsNewcomer(page);
  const letPricesCome = await holdBack(page, '**/endpoint/Sprzedaz');
  await searchConnections(page, warsaw, 'Hel');
  await goToNextDay(page);
  const announcement = page.getByText('Buses replace the trains');
  await expect(announcement).toBeVisible();
  await connectionsIn(page).first().click();
  await expect(page.getByText('The prices are still loading')).toBeVisible();
  await goToNextDay(page);
  await expect(announcement).toBeVisible();
  letPricesCome();
  await expect(page.getByText(/zł/).first()).toBeVisible();
  await chooseTrain(connectionsIn(page).first());
  await expect(page.getByRole('heading', { name: 'Your journey' })).toBeVisible();
});

test('a day is seen from its first train to its last, and the list leads on from there', async ({ page }) => {
  await startAsNewcomer(page);
  await searchConnections(page, warsaw, krakow);
  await goToNextDay(page);
  const otherDays = page.getByRole('button', { name: 'Trains on' });
  for (const more of ['Later trains', 'Earlier trains']) {
    const button = page.getByRole('button', { name: more });
    await expect(button.or(otherDays).first()).toBeVisible();
    while (await button.isVisible()) await button.click();
  }
  await expect(otherDays).toHaveCount(2);
  await expect(otherDays.first()).toBeFocused();
  await otherDays.last().click();
  await expect(connectionsIn(page)).toHaveCount(4);
});

test('drawn down, the results are asked for anew', async ({ page }) => {
  await startAsNewcomer(page);
  await searchConnections(page, warsaw, krakow);
  await goToNextDay(page);
  await expect(page.getByText(/zł/).first()).toBeVisible();
  const asked: string[] = [];
  page.on('request', (request) => asked.push(request.postDataJSON()?.metoda));

  await swipe(page, { x: 200, y: 200 }, { x: 0, y: 120 });
  await expect.poll(() => asked).toEqual(expect.arrayContaining(['wyszukajPolaczenia', 'sprawdzCene']));
});

test('what was told of a day’s trains goes with them, and with their screen', async ({ page, gateway }) => {
  await startAsNewcomer(page);
  await searchConnections(page, warsaw, krakow);
  await goToNextDay(page);
  await expect(connectionsIn(page)).toHaveCount(4);
  const notice = page.getByRole('region', { name: 'Message' });
  const fail = async () => {
    gateway.faults.add({ path: '*/endpoint/Pociagi', status: 500 });
    await page.getByRole('button', { name: 'Refresh prices and seats' }).click();
    await expect(notice).toBeVisible();
    gateway.faults.clear();
  };
  await fail();
  await goToNextDay(page);
  await expect(notice).toBeHidden({ timeout: 3_000 });
  await expect(connectionsIn(page)).toHaveCount(4);
  await fail();
  await page.getByRole('button', { name: 'Back to the previous screen' }).click();
  await expect(notice).toBeHidden({ timeout: 3_000 });
});
