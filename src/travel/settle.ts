import { keepSame } from '#core/same-value';
import { formatHourMinute, isBefore, timeOnDay, type VxcDateTime } from '#core/time/warsaw-time';
import { type Basket, changeTravel } from './basket';
import { withConnection, withDeparture, withPassengers } from './change-travel';
import { withAdmittedLuggage } from './composition/additional-tickets';
import { withWholeFare } from './journey';
import { childOptions } from './party/child-options';
import { withChildRules } from './party/child-rules';
import { asAnswered } from './party/passenger';
import { withSuitableOffer } from './party/special-offers';
import { searchDays } from './search/search-days';
import type { Tariff } from './tariff';
import type { InternationalTravel, ReservationOnlyTravel, Travel } from './travel';
import { travelDefaults, withDefaults } from './travel-defaults';
import { canHaveCarer } from './validation/passenger-rules';

/** By what terms and at what time something is sold. */
export interface SaleTerms {
  readonly tariff: Tariff;
  readonly now: VxcDateTime;
}

/** Does what a change of a travel calls for: another offer at home, other answers about its children abroad. */
export function settleTravel(travel: Travel, { tariff, now }: SaleTerms): Travel {
  switch (travel.kind) {
    case 'international':
      return withChildAnswers(withDiscountsOfCountry(travel, tariff), tariff);
    case 'reservationOnly':
      return whileValid(travel);
    case 'domestic':
    case 'season':
      return withSuitableOffer(travel, tariff, now);
  }
}

/** On its first and last day, a season ticket may not hold at every hour. */
function whileValid(travel: ReservationOnlyTravel): ReservationOnlyTravel {
  const [valid] = travel.offer?.saleDates ?? [];
  if (!valid) return travel;
  const { departure } = travel;
  if (isBefore(departure, valid.from)) return withDeparture(travel, valid.from);
  return isBefore(valid.to, departure) ? withDeparture(travel, valid.to) : travel;
}

/**
 * Each country has its own discounts. Who comes back from another one than they went to hasn't been asked who looks after a child there:
 * the adults of the party do, and without any the child travels as on the way there.
 */
function withDiscountsOfCountry(travel: InternationalTravel, tariff: Tariff): InternationalTravel {
  const { internationalDiscounts } = travelDefaults(tariff, travel.route);
  const hasAdult = travel.passengers.some(({ age }) => age === 'adult');
  const passengers = travel.passengers.map((passenger) => {
    const { discount: former } = passenger;
    const discount = internationalDiscounts[passenger.age];
    if (!discount || !former || former.evaPrefix === discount.evaPrefix) return passenger;
    const told = { ...asAnswered(passenger), discount };
    if (told.childCarer !== 'none' || !canHaveCarer(told, travel)) return told;
    return hasAdult ? ({ ...told, childCarer: 'withCarer', carer: 'isPassenger' } as const) : passenger;
  });
  return { ...travel, passengers };
}

/** Who looks after a child depends on who else travels, and where to; whether it has a seat of its own, on the offer as well. */
function withChildAnswers(
  travel: InternationalTravel,
  { internationalDiscounts }: Tariff,
): InternationalTravel {
  const passengers = travel.passengers.map((passenger) =>
    passenger.age === 'child' ? childOptions(asAnswered(passenger), travel).child : passenger,
  );
  return withPassengers(travel, withChildRules({ ...travel, passengers }, internationalDiscounts).passengers);
}

/** The basket with nothing in it that can't be bought. Each change of it ends here. */
export function settleBasket(basket: Basket, terms: SaleTerms): Basket {
  const journey = withAdmittedLuggage(withWholeFare(basket.journey));
  const outbound = settleTravel(journey.outbound, terms);
  if (journey.kind === 'oneWay') return { ...basket, journey: { ...journey, outbound } };
  const { departure } = journey.returnTravel;
  const reached = afterArrival(soldOn(journey.returnTravel, terms.now), outbound, terms.now);
  const returnTravel = settleTravel(reached, terms);
  const isMoved = !returnTravel.departure.equals(departure);
  const wantedBack = basket.wantedBack ?? (isMoved ? departure : undefined);
  // Only now are the places on the way back known, and a bicycle whose place is gone stays behind.
  const settled = withAdmittedLuggage({ kind: 'return', outbound, returnTravel });
  return { ...basket, wantedBack, journey: settled };
}

/** A way back after the last day for which tickets are sold is moved to that day. */
function soldOn(travel: Travel, now: VxcDateTime): Travel {
  const { last } = searchDays(travel, now);
  if (isUntil(last, travel.departure)) return travel;
  return withDeparture(travel, timeOnDay(last, formatHourMinute(travel.departure)));
}

function isUntil(last: Temporal.PlainDate, moment: VxcDateTime): boolean {
  return Temporal.PlainDate.compare(moment.toPlainDate(), last) <= 0;
}

/** Nobody comes back before they have got there. Who gets there after the last day of sale finds no train back. */
function afterArrival(travel: Travel, { connection, departure }: Travel, now: VxcDateTime): Travel {
  const arrival = connection?.arrival ?? departure;
  const earliest = isUntil(searchDays(travel, now).last, arrival) ? arrival : departure;
  const timely = isBefore(travel.departure, earliest) ? withDeparture(travel, earliest) : travel;
  const isMissed = timely.connection && isBefore(timely.connection.departure, arrival);
  return isMissed ? withConnection(timely, undefined) : timely;
}

/** The basket as it stands this minute: with all that is known by now, and with nobody leaving in the past. */
export function currentBasket(basket: Basket, terms: SaleTerms): Basket {
  const update = (travel: Travel) =>
    withDeparture(
      withDefaults(travel, travelDefaults(terms.tariff, travel.route)),
      isBefore(terms.now, travel.departure) ? travel.departure : terms.now.add({ minutes: 1 }),
    );
  const updated = changeTravel(changeTravel(basket, 'there', update), 'back', update);
  return keepSame(basket, settleBasket(updated, terms));
}
