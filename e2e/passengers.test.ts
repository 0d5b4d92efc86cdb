import type { Page } from '@playwright/test';
import { chooseStation, expect, goToNextDay, startAsNewcomer, test } from './app.ts';

async function chooseStations(page: Page): Promise<void> {
  await chooseStation(page, 'From', 'Warszawa Centralna');
  await chooseStation(page, 'To', 'Kraków Główny');
}

/** Chooses for the first passenger whose row says this. */
async function chooseDiscount(page: Page, row: string, discount: string): Promise<void> {
  await page.getByRole('button', { name: row }).first().click();
  await page.getByRole('radio', { name: discount }).click();
  await page.getByRole('button', { name: 'Done', exact: true }).click();
}

const passengers = (page: Page) => page.getByRole('button', { name: 'Who’s travelling' });
const take = (page: Page) => page.getByRole('button', { name: 'Done', exact: true }).click();

/** The line above the trains that says who travels. */
const party = (page: Page) => page.getByRole('banner').getByRole('button', { name: /adult/ });

const price = /\d+,\d\d/;
const trains = (page: Page) => page.getByRole('listitem').filter({ has: page.getByRole('button') });

/** When a train runs for which the list tells a price: one that is nearly full has to be looked at first. */
async function trainWithPrice(page: Page): Promise<string> {
  const text = await trains(page).filter({ hasText: price }).first().textContent();
  return text?.slice(0, '02:17›05:55'.length) ?? '';
}

/** What the train at these times costs, as soon as that is known. */
async function priceOf(page: Page, times: string): Promise<number> {
  const train = trains(page).filter({ hasText: times }).first();
  await expect(train).toContainText(price);
  const [shown = ''] = price.exec((await train.textContent()) ?? '') ?? [];
  return Number(shown.replace(',', '.'));
}

test('a family hears of its offer, and the trains cost less by it', async ({ page }) => {
  await startAsNewcomer(page);
  await chooseStations(page);
  await passengers(page).click();
  await page.getByRole('button', { name: 'Add an adult' }).click();
  for (let child = 0; child < 2; child++) {
    await page.getByRole('button', { name: 'Add a child' }).click();
    await chooseDiscount(page, 'Which discount?', 'School student under 24');
  }
  await page.getByRole('switch', { name: 'Family ticket' }).click();
  await take(page);
  await expect(passengers(page)).toContainText('2 adults, 2 children Family ticket');

  await page.getByRole('button', { name: 'Find trains' }).click();
  await goToNextDay(page);
  const times = await trainWithPrice(page);
  const familyPrice = await priceOf(page, times);
  await party(page).click();
  await page.getByRole('switch', { name: 'Family ticket' }).click();
  await take(page);
  await expect(party(page)).toHaveText('2 adults, 2 children');
  expect(await priceOf(page, times)).toBeGreaterThan(familyPrice);
});

test('whoever goes back from the passengers leaves them as they were', async ({ page }) => {
  await startAsNewcomer(page);
  await chooseStations(page);
  await passengers(page).click();
  await page.getByRole('button', { name: 'Add an adult' }).click();
  await page.goBack();
  await expect(passengers(page)).toContainText('1 adult');
});

test('a discount that the offer doesn’t admit is told, and the party can’t be taken with it', async ({
  page,
}) => {
  await startAsNewcomer(page);
  await chooseStations(page);
  await passengers(page).click();
  await chooseDiscount(page, 'Full fare', 'Senior 60+');
  await page.getByRole('button', { name: 'Special offers' }).click();
  await page.getByRole('switch', { name: 'Large Family Card' }).click();
  await expect(page.getByText('This discount doesn’t go with the offer')).toBeVisible();
  await page.getByRole('button', { name: 'Add an adult' }).last().click();
  await page.getByRole('button', { name: 'Choose a discount for Adult 1' }).click();
  await expect(page.getByRole('heading', { name: 'Choose a discount' })).toBeVisible();
});

test('railway staff tell for whom they work, and a wrong code is told at once', async ({ page }) => {
  await startAsNewcomer(page);
  await chooseStations(page);
  await passengers(page).click();
  await chooseDiscount(page, 'Full fare', 'Railway employee');
  const code = page.getByLabel('Railway company code');
  await code.fill('999');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(code).toHaveAccessibleDescription(/don’t know/);
  await code.fill('11');
  await page.getByRole('button', { name: 'Save' }).click();
  await take(page);
  await expect(passengers(page)).toContainText('1 adult Railway employee');
});

test('the code of a railway company is right even before the device knows any', async ({ page, gateway }) => {
  gateway.faults.add({ path: '*/endpoint/*', metoda: 'pobierzSpolkiKolejowe', delay: 5_000 });
  await startAsNewcomer(page);
  await chooseStations(page);
  await passengers(page).click();
  await chooseDiscount(page, 'Full fare', 'Railway employee');
  await page.getByLabel('Railway company code').fill('11');
  await page.getByRole('button', { name: 'Save' }).click();
  await take(page);
  await expect(passengers(page)).toContainText('1 adult Railway employee');
});

test('abroad a child tells its age and its carer, and pays for its seat', async ({ page }) => {
  await startAsNewcomer(page);
  await chooseStation(page, 'From', 'Warszawa Centralna');
  await chooseStation(page, 'To', 'Berlin Hbf');
  await page.getByRole('button', { name: 'Find trains' }).click();
  await goToNextDay(page);
  const times = await trainWithPrice(page);
  const priceAlone = await priceOf(page, times);

  await party(page).click();
  await page.getByRole('button', { name: 'Add a young person' }).click();
  await page.getByRole('button', { name: 'Add details for Young person 1' }).click();
  await page.getByLabel('Date of birth').fill(`01.01.${new Date().getFullYear() - 8}`);
  await page.getByText('With an adult').click();
  await page.getByRole('button', { name: 'Choose an answer' }).click();
  await expect(page.getByText('Please choose one')).toBeVisible();
  await page.getByText('Somebody in your group').click();
  await take(page);
  await take(page);
  await expect(party(page)).toHaveText('1 adult, 1 young person');
  expect(await priceOf(page, times)).toBeGreaterThan(priceAlone);
});
