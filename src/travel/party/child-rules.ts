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
  const terms = discounts.find(
    ({ age, evaPrefix, offer }) => age === 'child' && evaPrefix === railway && offer === code,
  );
  const isOpen = !travel.connection || !terms;
  const passengers = travel.passengers.map((passenger) => {
    if (passenger.age !== 'child') return passenger;
    const child = asAnswered(passenger);
    return isOpen ? child : withTerms(child, ageAtDeparture(child, travel), terms);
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

/** Whether some offer of the country wants a child of this age to have a seat of its own. */
export function mayNeedOwnSeat(
  child: InternationalPassenger,
  travel: InternationalTravel,
  discounts: Discounts,
): boolean {
  const years = ageAtDeparture(child, travel);
  return discounts.some(
    ({ age, evaPrefix, childAgeSharedSeat }) =>
      age !== 'adult' && evaPrefix === child.discount?.evaPrefix && years > childAgeSharedSeat,
  );
}
