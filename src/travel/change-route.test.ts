import { expect, test } from 'vitest';
import type { SaleDiscount } from '#records/offers/sale-discount';
import { reversed, withEnds, withRoute } from './change-route';
import { addPassenger, withConnection } from './change-travel';
import {
  berlin,
  bydgoszcz,
  exampleConnection,
  exampleDefaults,
  exampleTravel,
  gdansk,
  poznan,
  torun,
} from './example-travel';
import { newInternationalPassenger, newPassenger } from './party/passenger';
import type { InternationalTravel } from './travel';

test('a station abroad makes a journey international, and one at home makes it domestic again', () => {
  const child = { ...newPassenger('child', exampleDefaults.discount), firstName: 'Ola' };
  const domestic = withConnection(addPassenger(exampleTravel(gdansk, poznan), child), exampleConnection);

  const abroad = withRoute(domestic, { ...domestic.route, toStation: berlin }, exampleDefaults);
  expect(abroad).toMatchObject({
    kind: 'international',
    connection: undefined,
    filter: { categories: [] },
    passengers: [{ discount: { code: 1 } }, { discount: { code: 2 }, firstName: 'Ola' }],
  });

  const { adult, child: youth } = exampleDefaults.internationalDiscounts;
  const ofCountry = { adult, child: youth && { ...youth, childAgeCarerTo: 14 } };
  const elsewhere = withRoute(
    abroad,
    { ...abroad.route },
    { ...exampleDefaults, internationalDiscounts: ofCountry },
  );
  expect(elsewhere).toMatchObject({
    passengers: [{}, { discount: { childAgeCarerTo: 14 }, firstName: 'Ola' }],
  });

  const home = withRoute(abroad, domestic.route, exampleDefaults);
  expect(home).toMatchObject({
    kind: 'domestic',
    offer: { code: 1 },
    filter: domestic.filter,
    passengers: [{ discount: { code: 1010 } }, { discount: { code: 1010 }, firstName: 'Ola' }],
  });
});

test('what was answered about a child abroad outlives a look at a journey at home', () => {
  const atHome = exampleTravel(gdansk, poznan).route;
  const toBerlin = { ...atHome, toStation: berlin };
  const abroad = withRoute(exampleTravel(gdansk, poznan), toBerlin, exampleDefaults) as InternationalTravel;
  const child = {
    ...newInternationalPassenger('child', exampleDefaults.internationalDiscounts.child),
    birthDate: Temporal.PlainDate.from('2019-01-01'),
    childCarer: 'withCarer',
    carer: 'isPassenger',
    sharedPlace: 'together',
  } as const;
  const family = addPassenger(abroad, child);
  const again = withRoute(withRoute(family, atHome, exampleDefaults), toBerlin, exampleDefaults);
  expect(again.passengers[1]).toMatchObject({ ...child, atHome: expect.anything() });
});

test('who went abroad before the discounts at home were known has the usual one there', () => {
  const unknown = {
    ...exampleTravel(gdansk, poznan),
    passengers: [newPassenger<SaleDiscount>('adult', undefined)],
  };
  const abroad = withRoute(unknown, { ...unknown.route, toStation: berlin }, exampleDefaults);
  expect(withRoute(abroad, unknown.route, exampleDefaults)).toMatchObject({
    passengers: [{ discount: exampleDefaults.discount }],
  });
});

test('a route leads the other way through the same places', () => {
  const { route } = exampleTravel(gdansk, poznan, bydgoszcz, torun);
  expect(reversed(route)).toEqual(exampleTravel(poznan, gdansk, torun, bydgoszcz).route);
});

test('only a route that loses both ends loses the places between them', () => {
  const { route } = exampleTravel(gdansk, poznan, bydgoszcz);
  const half = withEnds(route, { fromStation: undefined });
  expect(half).toEqual({ ...route, fromStation: undefined });
  expect(withEnds(half, { toStation: undefined }).viaStations).toEqual([]);
});
