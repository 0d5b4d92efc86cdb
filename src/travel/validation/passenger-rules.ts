import { ageInYears } from '#core/time/age';
import type { VxcDateTime } from '#core/time/warsaw-time';
import { countryOf } from '#records/stations/station-code';
import {
  type AnyPassenger,
  asAnswered,
  type InternationalPassenger,
  needsRailwayCompany,
  type Passenger,
} from '#travel/party/passenger';
import type { InternationalTravel, Travel, TravelRoute } from '#travel/travel';
import { asksForCarer } from '#travel/travel-defaults';
import { type Issue, issueIf } from './issue';
import { isWithinPeriods } from './within-periods';

export function passengerIssues(travel: Travel, now: VxcDateTime): readonly Issue[] {
  const passengers: readonly AnyPassenger[] = travel.passengers;
  return passengers.flatMap((passenger) => issuesOfPassenger(passenger, travel, now));
}

/** What is wrong with one of the travel's passengers. */
export function issuesOfPassenger(
  passenger: AnyPassenger,
  travel: Travel,
  now: VxcDateTime,
): readonly Issue[] {
  if (!('childCarer' in passenger)) return domesticIssues(passenger, travel);
  return travel.kind === 'international' ? internationalIssues(passenger, travel, now) : [];
}

function domesticIssues(passenger: Passenger, travel: Travel): readonly Issue[] {
  const { discount, railwayCompany } = passenger;
  const needsCompany = travel.kind !== 'reservationOnly' && needsRailwayCompany(passenger);
  const isOffSale = discount !== undefined && !isWithinPeriods(travel.departure, discount.saleDates);
  return [
    ...missingDiscountIssues(passenger),
    ...issueIf(needsCompany && !railwayCompany, 'railwayCompany', 'validationRailwayCompanyCode'),
    ...issueIf(isOffSale, 'unsetDiscounts', 'validationCantSellSaleDiscount'),
  ];
}

function internationalIssues(
  passenger: InternationalPassenger,
  travel: InternationalTravel,
  now: VxcDateTime,
): readonly Issue[] {
  // Who looks after the child has to be told also where the chosen offer doesn't ask for it: the next one may.
  const told = asAnswered(passenger);
  const lacksCarer = lacksCompany(told, travel) || isCarerIncomplete(told);
  return [
    ...missingDiscountIssues(passenger),
    ...issueIf(lacksCarer, 'passenger', 'validationCarerIsMandatory'),
    ...birthDateIssues(passenger, now),
    ...issueIf(needsNoTicket(passenger, travel), 'travel', 'validationNoTicketNeeded'),
  ];
}

function missingDiscountIssues({ discount }: AnyPassenger): readonly Issue[] {
  return issueIf(!discount, 'unsetDiscounts', 'validationDiscountIsMandatory');
}

/** Abroad the price depends on how old a child is; at home its discount says enough. */
function birthDateIssues(
  { discount, birthDate }: InternationalPassenger,
  now: VxcDateTime,
): readonly Issue[] {
  const isBorn = birthDate && Temporal.PlainDate.compare(birthDate, now.toPlainDate()) <= 0;
  return issueIf(discount?.age === 'child' && !isBorn, 'discount', 'validationChildBirthDate');
}

/** Somebody has to say how a child travels where no adult does, and where the railway asks for it. */
function lacksCompany(passenger: InternationalPassenger, travel: InternationalTravel): boolean {
  const hasAdult = travel.passengers.some(({ age }) => age === 'adult');
  const isAsked = !hasAdult || asksForCarer(travel.route);
  return isAsked && passenger.childCarer === 'none' && canHaveCarer(passenger, travel);
}

/** Whether a child is of an age to be looked after. Younger ones don't count as travellers of their own. */
export function canHaveCarer(passenger: InternationalPassenger, travel: InternationalTravel): boolean {
  const { discount } = passenger;
  const years = ageAtDeparture(passenger, travel);
  return discount !== undefined && years >= discount.childAgeCarerFrom && years <= discount.childAgeCarerTo;
}

function isCarerIncomplete(passenger: InternationalPassenger): boolean {
  const { childCarer, carer, carerTicketType, carerTicketSeries, carerTicketNumber } = passenger;
  if (childCarer !== 'withCarer') return false;
  if (carer !== 'other') return carer === 'none';
  const isTicketKnown = carerTicketSeries !== '' && carerTicketNumber !== 0;
  return carerTicketType === 'none' || (carerTicketType === 'normal' && !isTicketKnown);
}

const countriesWithFreeChildren = ['de', 'hu', 'at', 'sk'];

/** In some countries a small child travels free on the lap of somebody who has a ticket of ours. */
export function isLapFree({ fromStation, toStation }: TravelRoute): boolean {
  const countries = [fromStation, toStation].map((station) => station && countryOf(station.code));
  return countries.some((country) => country && countriesWithFreeChildren.includes(country));
}

function needsNoTicket(passenger: InternationalPassenger, travel: InternationalTravel): boolean {
  const years = ageAtDeparture(passenger, travel);
  return (
    isLapFree(travel.route) &&
    travel.passengers.length === 1 &&
    passenger.carer !== 'none' &&
    passenger.carerTicketType === 'normal' &&
    ['together', 'togetherIfPossible'].includes(passenger.sharedPlace) &&
    years >= 0 &&
    years <= 5
  );
}

/** In whole years, -1 where it isn't known. */
export function ageAtDeparture({ birthDate }: Pick<Passenger, 'birthDate'>, { departure }: Travel): number {
  return birthDate ? ageInYears(birthDate, departure) : -1;
}
