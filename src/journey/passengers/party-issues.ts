import type { VxcDateTime } from '#core/time/warsaw-time';
import type { AnyPassenger } from '#travel/party/passenger';
import type { Travel } from '#travel/travel';
import { type Issue, issueIf } from '#travel/validation/issue';
import { refusesDiscount } from '#travel/validation/offer-rules';
import { issuesOfPassenger } from '#travel/validation/passenger-rules';
import { validateTravel } from '#travel/validation/validate-travel';

/** What keeps a party from being taken. Stations are chosen elsewhere, where their issues are told too. */
export function partyIssues(travel: Travel, now: VxcDateTime): readonly Issue[] {
  return validateTravel(travel, now).filter(({ subject }) => subject !== 'station');
}

/** What is told beside the one passenger whom it is about. */
export function rowIssues(passenger: AnyPassenger, travel: Travel, now: VxcDateTime): readonly Issue[] {
  const isRefused = refusesDiscount(travel, passenger.discount);
  return [
    ...issuesOfPassenger(passenger, travel, now).filter(({ subject }) => subject !== 'travel'),
    ...issueIf(isRefused, 'discount', 'validationInvalidSaleDiscount'),
  ];
}

/**
 * What is about the party as a whole, each thing once: a party can break the same limit in two ways. Who is still missing is
 * told by the offer and by the button that adds them.
 */
export function sharedIssues(travel: Travel, now: VxcDateTime): readonly Issue[] {
  const passengers: readonly AnyPassenger[] = travel.passengers;
  const told = passengers.flatMap((passenger) => rowIssues(passenger, travel, now)).map(({ text }) => text);
  const shared = partyIssues(travel, now).filter(
    ({ subject, text }) => subject !== 'minPersons' && !told.includes(text),
  );
  return shared.filter(({ text }, place) => shared.findIndex((other) => other.text === text) === place);
}
