import { type SeasonOffer, seasonRouteRules } from '#records/offers/season-offer';
import type { SeasonOfferGroup } from '#records/offers/season-offer-group';
import {
  choice,
  date,
  flag,
  names,
  numbers,
  optional,
  records,
  station,
  type Table,
  text,
  whole,
} from '#store/columns';
import { offers } from './offer-tables';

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
