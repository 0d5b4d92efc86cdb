import type { AdditionalFee } from '#records/offers/additional-fee';
import type { Discount } from '#records/offers/discount';
import {
  discountAges,
  discountOfferTypes,
  discountTypes,
  type InternationalSaleDiscount,
  type SaleDiscount,
} from '#records/offers/sale-discount';
import type { CommercialAttribute } from '#records/trains/commercial-attribute';
import type { PlaceKind, PlaceLocation, PlacesType } from '#records/trains/place';
import type { RailwayCompany } from '#records/trains/railway-company';
import {
  choice,
  codes,
  date,
  names,
  numbers,
  optional,
  periods,
  type Table,
  text,
  whole,
} from '#store/columns';

const discountColumns = {
  code: whole,
  name: names,
  description: names,
  age: choice(discountAges),
  type: choice(discountTypes),
  availability: codes,
  popularity: whole,
  evaPrefix: whole,
  updatedOn: optional(date),
};

export const saleDiscounts: Table<SaleDiscount> = {
  name: 'SaleDiscounts',
  columns: {
    ...discountColumns,
    info: names,
    offerType: choice(discountOfferTypes),
    saleDates: periods,
    amount: whole,
  },
};

export const internationalSaleDiscounts: Table<InternationalSaleDiscount> = {
  name: 'InternationalSaleDiscounts',
  columns: {
    ...discountColumns,
    offer: whole,
    childAgeSharedSeat: whole,
    childAgeCarerFrom: whole,
    childAgeCarerTo: whole,
  },
};

export const discounts: Table<Discount> = {
  name: 'Discounts',
  columns: { code: whole, name: text, percent: whole, updatedOn: optional(date) },
};

export const railwayCompanies: Table<RailwayCompany> = {
  name: 'RailwayCompany',
  columns: { code: whole, name: text, startDate: text, stopDate: text, updatedOn: optional(date) },
};

export const commercialAttributes: Table<CommercialAttribute> = {
  name: 'CommercialAttributes',
  columns: { symbol: text, description: names, file: text, show: whole, updatedOn: optional(date) },
};

export const placeKinds: Table<PlaceKind> = {
  name: 'PlacesKinds',
  columns: { code: whole, name: names, updatedOn: optional(date) },
};

export const placesTypes: Table<PlacesType> = {
  name: 'PlacesTypes',
  columns: {
    code: whole,
    placesKindsIdsList: numbers,
    classesList: numbers,
    name: names,
    description: names,
    seatsInCompartment: whole,
    locations: numbers,
    updatedOn: optional(date),
  },
};

export const placeLocations: Table<PlaceLocation> = {
  name: 'Locations',
  columns: {
    code: whole,
    placeKindCode: whole,
    namePL: text,
    nameEN: text,
    nameDE: text,
    nameRU: text,
    nameUA: text,
    updatedOn: optional(date),
  },
};

export const additionalFees: Table<AdditionalFee> = {
  name: 'AdditionalPaymentType',
  columns: { type: whole, price: whole, vatPercent: whole, pyu: whole, name: names, description: names },
};
