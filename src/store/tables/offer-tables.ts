import type { Offer } from '#records/offers/offer';
import { type SeasonOffer, seasonRouteRules } from '#records/offers/season-offer';
import type { SeasonOfferGroup } from '#records/offers/season-offer-group';
import {
  type Column,
  choice,
  codes,
  date,
  flag,
  names,
  numbers,
  optional,
  periods,
  records,
  station,
  type Table,
  text,
  whole,
} from '#store/columns';

/** The code by which an offer is sold: a row without one can't be read. */
const offerCode: Column<number> = {
  ...whole,
  read: (stored) => {
    const code = whole.read(stored);
    if (code >= 1) return code;
    throw new RangeError('Map.code cannot be null and must be positive int');
  },
};

export const offers: Table<Offer> = {
  name: 'Offers',
  columns: {
    code: offerCode,
    name: names,
    type: whole,
    presaleDates: periods,
    saleDates: periods,
    trainClass: numbers,
    trainsCategories: codes,
    discounts: numbers,
    shortDescription: names,
    longDescription: names,
    updatedOn: optional(date),
  },
};

export const seasonOffers: Table<SeasonOffer> = {
  name: 'SeasonOffers',
  columns: {
    ...offers.columns,
    returnTerms: records({
      isRefundable: flag,
      maxDays: whole,
      maxMinutes: whole,
      refundAfterControlled: flag,
      refundFee: whole,
      validFrom: date,
      validTo: date,
    }),
    parameters: records({ name: text, value: text }),
    relations: records({
      stationFromCode: station('ibnr'),
      stationToCode: station('ibnr'),
      trainClass: optional(whole),
    }),
    relation: choice(seasonRouteRules),
    period: whole,
    promotion: flag,
  },
};

export const seasonOfferGroups: Table<SeasonOfferGroup> = {
  name: 'SeasonOfferGroups',
  columns: {
    code: whole,
    name: names,
    validFrom: optional(date),
    validTo: optional(date),
    offers: numbers,
    updatedOn: optional(date),
  },
};
