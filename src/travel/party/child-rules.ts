import { logLine } from '#core/reports/log';
import type { InternationalSaleDiscount } from '#records/offers/sale-discount';
import type { InternationalTravel } from '#travel/travel';
import { railwayAbroad } from '#travel/travel-defaults';
import { ageAtDeparture } from '#travel/validation/passenger-rules';
import { offerAbroad } from './offer-abroad';
import {
  asAnswered,
  childAnswers,
  type InternationalPassenger,
  newInternationalPassenger,
} from './passenger';

type Discounts = readonly InternationalSaleDiscount[];

/**
 * Takes back what children are too old for, as long as this offer is chosen. While the passengers were chosen the widest rules of
 * the country counted.
 */
export function withChildRules(
  travel: InternationalTravel,
  discounts: Discounts,
  code = offerAbroad(travel).code,
): InternationalTravel {
  const railway = railwayAbroad(travel.route);
  const isForTravel = ({ age, evaPrefix, offer }: InternationalSaleDiscount) =>
    age === 'child' && evaPrefix === railway && offer === code;
  const terms = travel.connection && discounts.find(isForTravel);
  const passengers = travel.passengers.map((passenger) => {
    if (passenger.age !== 'child') return passenger;
    const child = asAnswered(passenger);
    return terms ? withTerms(child, ageAtDeparture(child, travel), terms) : child;
  });
  return { ...travel, passengers };
}

function withTerms(
  child: InternationalPassenger,
  years: number,
  { childAgeSharedSeat, childAgeCarerFrom, childAgeCarerTo }: InternationalSaleDiscount,
): InternationalPassenger {
  let corrected = child;
  if (years > childAgeSharedSeat) {
    logLine('Child is too old for shared seat');
    corrected = { ...corrected, sharedPlace: 'separate' };
  }
  if (years < childAgeCarerFrom || years > childAgeCarerTo) {
    logLine('Carer is not required for child');
    corrected = { ...corrected, ...withoutCarer };
  }
  return corrected === child ? child : { ...corrected, answered: childAnswers(child) };
}

const { childCarer, carer, carerTicketType, carerTicketSeries, carerTicketNumber } =
  newInternationalPassenger('child', undefined);
const withoutCarer = { childCarer, carer, carerTicketType, carerTicketSeries, carerTicketNumber };

/** What to tell of a child that can't share a seat by all offers of the country, or by none. */
export function ownSeatNotice(
  child: InternationalPassenger,
  travel: InternationalTravel,
  discounts: Discounts,
): 'childMayNeedOwnSeat' | 'childNeedsOwnSeat' | undefined {
  const years = ageAtDeparture(child, travel);
  const tooOldBy = discounts
    .filter(({ age, evaPrefix }) => age !== 'adult' && evaPrefix === child.discount?.evaPrefix)
    .map(({ childAgeSharedSeat }) => years > childAgeSharedSeat);
  if (!tooOldBy.includes(true)) return undefined;
  return tooOldBy.includes(false) ? 'childMayNeedOwnSeat' : 'childNeedsOwnSeat';
}
