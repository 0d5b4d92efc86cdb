import { warsawTime } from '#core/time/warsaw-time';
import { trainCategories } from '#records/trains/train-categories';
import { cardOfferCode } from './offer-codes';
import type { SeasonOffer } from './season-offer';
import { alwaysSince } from './season-offer-dates';

/** The operator's own card, which is good for any route. */
function seasonCard(): SeasonOffer {
  const periods = [alwaysSince(2023)];
  return {
    code: cardOfferCode,
    type: 2,
    relation: 'anyRoute',
    name: ['pl', 'en', 'uk', 'de', 'ru'].map((language) => ({ language, text: 'Karta Kolvena' })),
    shortDescription: [],
    longDescription: [],
    presaleDates: periods,
    saleDates: periods,
    trainClass: [1, 2],
    discounts: [],
    trainsCategories: trainCategories,
    parameters: [{ name: 'dayOfferStart', value: 'Monday' }],
    returnTerms: [
      {
        isRefundable: false,
        maxDays: 0,
        maxMinutes: 0,
        refundAfterControlled: true,
        refundFee: 15,
        validFrom: warsawTime(2023),
        validTo: warsawTime(2050),
      },
    ],
    relations: [],
    period: 0,
    promotion: false,
    updatedOn: warsawTime(2020, 12, 11),
  };
}

/** The offers with the operator's card, which is always on sale, in place of what the service may send of it. */
export function withSeasonCard(offers: readonly SeasonOffer[]): readonly SeasonOffer[] {
  return [...offers.filter(({ code }) => code !== cardOfferCode), seasonCard()];
}
