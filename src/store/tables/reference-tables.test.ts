import * as v from 'valibot';
import { expect, test } from 'vitest';
import { additionalFee } from '#records/offers/additional-fee';
import { discount } from '#records/offers/discount';
import { offer } from '#records/offers/offer';
import { internationalSaleDiscount, saleDiscount } from '#records/offers/sale-discount';
import { seasonOffer } from '#records/offers/season-offer';
import { seasonOfferGroup } from '#records/offers/season-offer-group';
import { commercialAttribute } from '#records/trains/commercial-attribute';
import { placeKind, placeLocation, placesType } from '#records/trains/place';
import { railwayCompany } from '#records/trains/railway-company';
import type { Table } from '#store/columns';
import { find, replaceAll } from '#store/table';
import { logged } from '#test-device';
import { offers } from './offer-tables';
import {
  additionalFees,
  commercialAttributes,
  discounts,
  internationalSaleDiscounts,
  placeKinds,
  placeLocations,
  placesTypes,
  railwayCompanies,
  saleDiscounts,
} from './reference-tables';
import { seasonOfferGroups, seasonOffers } from './season-offer-tables';

const from = '2026-03-29 00:30:00';
const to = '2026-10-25 23:59:59';

/** An entry with every key that any of the tables has, each with a value that differs from its default. */
const entry = {
  aktualizacjaData: '2026-10-25 02:30:15.250',
  amount: 4,
  dataObowiazywaniaDo: to,
  dataObowiazywaniaOd: from,
  dataRozpoczeciaObowiazywania: from,
  dataRozpoczeciaPrzedsprzedazy: from,
  dataZakonczeniaObowiazywania: to,
  dataZakonczeniaPrzedsprzedazy: to,
  diz1: 1,
  grupa: 3,
  kategoriePociagow: ['VXA', 'VXD'],
  klasa: 2,
  klasy: [1, 2],
  kod: 33,
  kodZakupowy: 1650,
  kodZarzadu: 80,
  kodyOfertOkresowych: [32, 33],
  kodyZakupoweZnizki: [7, 1010, 1655],
  kwota: 250,
  liczbaMiejscWPrzedziale: 6,
  name: 'Taniej "z Łodzi"',
  nazwa: "Koleje 'Żółć'",
  oferta: 3,
  ofertaPromocyjna: true,
  ofertaTypKod: 2,
  opiekunWyborDoWiek: 14,
  opiekunWyborOdWiek: 6,
  opisDE: 'Speisewagen',
  opisEN: 'Dining car',
  opisPL: 'Wagon restauracyjny',
  opisRU: 'Вагон-ресторан',
  opisUA: 'Вагон-ресторан',
  opisy: ['PL', 'EN', 'DE', 'RU', 'UA'].map((jezyk) => ({
    jezyk,
    nazwa: `nazwa ${jezyk}`,
    opis: 'wiersz<br>wiersz',
    informacja: 'a, "b"',
    opisKrotki: 'krótki',
    opisDlugi: 'długi',
  })),
  osobaTypKod: 2,
  parametry: [{ nazwa: 'dayOfferStart', wartosc: 'Monday' }],
  plik: 'wars.svg',
  popularnosc: 7,
  prezentowac: 1,
  procent: 37,
  przedsprzedaz: [{ przedsprzedazod: from, przedsprzedazdo: to }],
  pyu: 5,
  relacje: [{ stacjaod: 3350, stacjado: 242, klasa: 1 }, { stacjaod: 48 }],
  rodzajKod: 3,
  rodzajMiejscaKod: 2,
  rodzajeMiejsc: [1, 3],
  stawkaPTU: 8,
  symbol: 'WR',
  typ: 1,
  usytuowanie: [1, 2],
  warunkiZwrotu: [
    {
      dopuszczalny: 1,
      maxdni: 1,
      maxminut: 30,
      niekontrolowany: 0,
      odstepne: 15,
      obowiazywanieoddata: from,
      obowiazywaniedodata: to,
    },
  ],
  waznyDo: to,
  waznyOd: from,
  wspolneMiejsceMaxWiek: 4,
  znizki: [1, 65],
};

/** Dates hide what they hold, so they are compared as texts. */
function plain(value: unknown): unknown {
  return JSON.parse(JSON.stringify(value));
}

const tables: [Table<object>, v.GenericSchema<unknown, object>][] = [
  [offers, offer],
  [seasonOffers, seasonOffer],
  [seasonOfferGroups, seasonOfferGroup],
  [saleDiscounts, saleDiscount],
  [internationalSaleDiscounts, internationalSaleDiscount],
  [discounts, discount],
  [railwayCompanies, railwayCompany],
  [commercialAttributes, commercialAttribute],
  [placeKinds, placeKind],
  [placesTypes, placesType],
  [placeLocations, placeLocation],
  [additionalFees, additionalFee],
];

test.each(tables)('a record of the table $name is read as it was stored', async (table, reader) => {
  const record = v.parse(reader, entry);
  const isEmpty = (value: unknown) => value === undefined || (Array.isArray(value) && value.length === 0);
  expect(Object.entries(record).filter(([, value]) => isEmpty(value))).toEqual([]);

  await replaceAll(table, [record]);
  expect(plain(await find(table))).toEqual(plain([record]));
});

test('an offer without a code is left out and reported', async () => {
  const record = v.parse(offer, entry);
  await replaceAll(offers, [{ ...record, code: 0 }, record]);
  expect(await find(offers)).toHaveLength(1);
  expect(logged()).toContain('Map.code cannot be null and must be positive int');
});
