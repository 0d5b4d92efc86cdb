/*
 * Runs the readers of the reference tables through the same four checks: defaults, codes sent in
 * another type, required fields and unreadable values. The cases build on `least`, which holds the
 * smallest entry that each reader accepts. A case spreads its own fields over that entry or takes
 * one away, so that what the reader does can be put down to that change.
 */
import * as v from 'valibot';
import { expect, test } from 'vitest';
import { additionalFee } from './offers/additional-fee';
import { discount } from './offers/discount';
import { offer } from './offers/offer';
import { internationalSaleDiscount, saleDiscount } from './offers/sale-discount';
import { seasonOffer } from './offers/season-offer';
import { seasonOfferGroup } from './offers/season-offer-group';
import { commercialAttribute } from './trains/commercial-attribute';
import { placeKind, placeLocation, placesType } from './trains/place';
import { railwayCompany } from './trains/railway-company';

/**
 * `satisfies` checks that each value is a schema but keeps the exact keys, from which `Reader` is
 * made. A reader added here therefore needs an entry in `least` too, or the types don't fit.
 */
const readers = {
  additionalFee,
  commercialAttribute,
  discount,
  internationalSaleDiscount,
  offer,
  placeKind,
  placeLocation,
  placesType,
  railwayCompany,
  saleDiscount,
  seasonOffer,
  seasonOfferGroup,
} satisfies Record<string, v.GenericSchema>;

type Reader = keyof typeof readers;

const date = '2026-01-01 00:00:00';

/** What an entry can't do without. */
const least: Record<Reader, Record<string, unknown>> = {
  additionalFee: {},
  commercialAttribute: {},
  discount: {},
  internationalSaleDiscount: { opisy: [{ jezyk: 'PL' }] },
  offer: {
    dataRozpoczeciaPrzedsprzedazy: date,
    dataZakonczeniaPrzedsprzedazy: date,
    dataRozpoczeciaObowiazywania: date,
    dataZakonczeniaObowiazywania: date,
  },
  placeKind: { opisy: [] },
  placeLocation: { opisy: ['PL', 'EN', 'DE', 'RU', 'UA'].map((jezyk) => ({ jezyk })) },
  placesType: { opisy: [] },
  railwayCompany: {},
  saleDiscount: { opisy: [] },
  seasonOffer: {
    kod: 59,
    typ: 2,
    kodyZakupoweZnizki: [],
    kategoriePociagow: [],
    parametry: [],
    warunkiZwrotu: [],
    relacje: [],
  },
  seasonOfferGroup: { opisy: [] },
};

// An empty list among the defaults must be met by an empty list, while fields that aren't named
// here are not compared.
test.each<[Reader, object]>([
  ['additionalFee', { type: 0, price: 0, vatPercent: 0, pyu: 0, name: [], description: [] }],
  ['commercialAttribute', { symbol: '', file: '', show: 0 }],
  ['discount', { code: 0, name: '', percent: 0, updatedOn: undefined }],
  ['internationalSaleDiscount', { code: 0, offer: 0, childAgeCarerTo: 0, type: 'commercial', evaPrefix: 51 }],
  ['offer', { code: 1, type: 0, trainClass: [], trainsCategories: [], discounts: [], longDescription: [] }],
  ['placeKind', { code: 0, name: [] }],
  ['placeLocation', { code: 0, placeKindCode: 0, nameUA: '' }],
  ['placesType', { code: 0, placesKindsIdsList: [], classesList: [], seatsInCompartment: 0, locations: [] }],
  ['railwayCompany', { code: 0, name: '', startDate: '', stopDate: '' }],
  [
    'saleDiscount',
    { age: 'any', offerType: 'oneTime', type: 'none', amount: 1, evaPrefix: 51, saleDates: [] },
  ],
  ['seasonOffer', { name: [], presaleDates: [], trainClass: [], period: 0, promotion: false }],
  ['seasonOfferGroup', { code: 0, offers: [], validFrom: undefined, updatedOn: undefined }],
])('the least that the service can tell of a %s is read with the defaults %j', (reader, defaults) => {
  expect(v.parse(readers[reader], least[reader])).toMatchObject(defaults);
});

// A code may come as text, so '7' is read as 7. It works the other way round for the name of a
// parameter, where the number 5 becomes '5'.
test.each<[Reader, object, object]>([
  ['additionalFee', { kod: '1' }, { type: 1 }],
  ['discount', { kod: '7' }, { code: 7 }],
  ['internationalSaleDiscount', { kodZakupowy: '1010', oferta: '3' }, { code: 1010, offer: 3 }],
  ['offer', { kod: '4' }, { code: 4 }],
  ['placeLocation', { kod: '2', rodzajMiejscaKod: '1' }, { code: 2, placeKindCode: 1 }],
  ['seasonOffer', { kod: '59', grupa: '2' }, { code: 59, period: 2 }],
  ['seasonOffer', { parametry: [{ nazwa: 5, wartosc: 'Monday' }] }, { parameters: [{ name: '5' }] }],
  ['seasonOfferGroup', { kod: '3' }, { code: 3 }],
])('a %s with the codes %j reads them as any other', (reader, codes, read) => {
  // The codes are spread last, so that they replace those in the least entry, as '59' does 59 for
  // a season offer.
  expect(v.parse(readers[reader], { ...least[reader], ...codes })).toMatchObject(read);
});

/**
 * The paths of all that went wrong, with dots between the steps. An entry that is read without
 * fault has no issues and gives an empty list; an issue without a path gives null.
 */
function failingFields(reader: Reader, entry: object): (string | null)[] {
  const { issues = [] } = v.safeParse(readers[reader], entry);
  return issues.map((issue) => v.getDotPath(issue));
}

test.each(Object.keys(readers) as Reader[])(
  'a %s that lacks a required field fails by its name',
  (reader) => {
    // The required fields are taken from `least` itself, so a field that is added there is covered
    // here as well.
    for (const field of Object.keys(least[reader])) {
      // Only one field is dropped at a time; the others stay valid and can't be the cause of the
      // failure.
      const { [field]: _, ...rest } = least[reader];
      expect(failingFields(reader, rest)).toContain(field);
    }
  },
);

// A value that is there but can't be read is refused, not replaced by the default: a discount
// without `aktualizacjaData` has no date, but one with 'wczoraj' fails. Text is no substitute for
// a number everywhere either, as '37' for `procent` shows. List positions count from 0, so the '2'
// in [1, '2'] is reported as `klasy.1`.
test.each<[Reader, object, string]>([
  ['discount', { kod: 'siedem' }, 'kod'],
  ['discount', { procent: '37' }, 'procent'],
  ['discount', { aktualizacjaData: 'wczoraj' }, 'aktualizacjaData'],
  ['internationalSaleDiscount', { opisy: [] }, 'opisy'],
  ['offer', { dataRozpoczeciaObowiazywania: 'dziś' }, 'dataRozpoczeciaObowiazywania'],
  ['placeLocation', { opisy: [{ jezyk: 'pl' }] }, 'opisy.PL'],
  ['placesType', { klasy: [1, '2'] }, 'klasy.1'],
  ['saleDiscount', { osobaTypKod: 3 }, 'osobaTypKod'],
  ['saleDiscount', { opisy: [{ nazwa: 'Senior' }] }, 'opisy.0.jezyk'],
  ['seasonOffer', { kod: 0 }, 'kod'],
  ['seasonOffer', { parametry: [{ nazwa: 'dayOfferStart' }] }, 'parametry.0.wartosc'],
])('a %s with %j fails at "%s"', (reader, change, field) => {
  // The path has to be among those reported, so further issues of the same entry don't matter.
  expect(failingFields(reader, { ...least[reader], ...change })).toContain(field);
});
