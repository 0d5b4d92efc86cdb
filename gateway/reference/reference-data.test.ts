/*
 * Checks that the reference tables agree with each other, as they refer to one another by bare
 * numbers that the compiler can't verify. The first test takes pairs of lists, the codes that one
 * table names and those that another knows. The rest compare place types with locations and
 * carriages, and look for duplicate codes.
 */
import { expect, test } from 'vitest';
import { carriagePlans } from '../rolling-stock/carriages/carriages.ts';
import { discounts } from './discounts.ts';
import { internationalDiscounts } from './international-discounts.ts';
import { offers } from './offers.ts';
import { placeKinds } from './place-kinds.ts';
import { placeLocations } from './place-locations.ts';
import { placeTypes } from './place-types.ts';
import { saleDiscounts } from './sale-discounts.ts';
import { seasonOfferGroups } from './season-offer-groups.ts';
import { seasonOffers } from './season-offers.ts';
import { stations } from './stations.ts';

const codesOf = (entries: readonly { kod: number }[]) => entries.map(({ kod }) => kod);
/**
 * In the long form, such as 1650 for 65, which season offers use. Single ticket offers use the
 * short form and are checked against discounts instead.
 */
const purchaseCodes = saleDiscounts.entries.map(({ kodZakupowy }) => kodZakupowy);
/**
 * Stations with kod 0 count as foreign here. Dropping the last five digits of kodEVA leaves the
 * railway number: 8000001 gives 80, the key for Germany in the international discounts.
 */
const foreignCountries = stations.entries
  .filter(({ kod }) => kod === 0)
  .map(({ kodEVA }) => Math.floor(kodEVA / 100_000));

// Each row has a label, the codes named and the codes known. The check goes one way, so known
// codes that nobody names are fine.
test.each([
  ['discounts of single tickets', offers.entries.flatMap(({ znizki }) => znizki), codesOf(discounts.entries)],
  [
    'discounts of season tickets',
    seasonOffers.entries.flatMap(({ kodyZakupoweZnizki }) => kodyZakupoweZnizki),
    purchaseCodes,
  ],
  [
    'season tickets of the groups',
    seasonOfferGroups.entries.flatMap(({ kodyOfertOkresowych }) => kodyOfertOkresowych),
    [...codesOf(seasonOffers.entries), 9999],
  ],
  [
    'stations between which season tickets are sold',
    seasonOffers.entries.flatMap(({ relacje }) =>
      relacje.flatMap(({ stacjaod, stacjado }) => [stacjaod, stacjado]),
    ),
    codesOf(stations.entries),
  ],
  [
    'countries for which there are discounts',
    foreignCountries,
    internationalDiscounts.entries.map(({ kodZarzadu }) => kodZarzadu),
  ],
  [
    'kinds of places',
    placeTypes.entries.flatMap(({ rodzajeMiejsc }) => rodzajeMiejsc),
    codesOf(placeKinds.entries),
  ],
])('the %s are all there', (_, named, known) => {
  // Without this, an empty list would pass the next check unnoticed.
  expect(named.length).toBeGreaterThan(0);
  // Comparing the leftovers with an empty list makes a failure print the missing codes.
  expect(named.filter((code) => !known.includes(code))).toEqual([]);
});

test('a place lies only where places of its kind do', () => {
  for (const { kod, rodzajeMiejsc, usytuowanie } of placeTypes.entries) {
    const ofKind = placeLocations.entries.filter(({ rodzajMiejscaKod }) =>
      rodzajeMiejsc.includes(rodzajMiejscaKod),
    );
    // The kind may have more locations than the type offers. A type with an empty list passes.
    expect(codesOf(ofKind), `place type ${kod}`).toEqual(expect.arrayContaining([...usytuowanie]));
  }
});

test('a place can be asked for in the classes in which carriages have it, if any do', () => {
  const places = Object.values(carriagePlans).flatMap((plan) => plan.places);
  for (const { kod, klasy } of placeTypes.entries) {
    const ofType = places.filter(({ type }) => type === kod);
    const classes = new Set(ofType.map(({ travelClass }) => travelClass));
    // Types that no carriage has are skipped. The classes found are sorted, so klasy must be in
    // ascending order to match.
    if (ofType.length > 0) expect([...classes].toSorted(), `place type ${kod}`).toEqual(klasy);
  }
});

test('no code names two discounts', () => {
  // A set drops duplicates, so its size falls short as soon as two reductions share a code.
  expect(new Set(purchaseCodes).size).toBe(purchaseCodes.length);
});
