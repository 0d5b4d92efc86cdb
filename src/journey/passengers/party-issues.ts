import type { TextKey } from '#core/texts/text-keys';
import type { VxcDateTime } from '#core/time/warsaw-time';
import type { AnyPassenger } from '#travel/party/passenger';
import type { Travel } from '#travel/travel';
import { type Issue, type IssueSubject, issueIf } from '#travel/validation/issue';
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

/** What is about the party as a whole, each thing once: a party can break the same limit in two ways. */
export function sharedIssues(travel: Travel, now: VxcDateTime): readonly Issue[] {
  const passengers: readonly AnyPassenger[] = travel.passengers;
  const told = passengers.flatMap((passenger) => rowIssues(passenger, travel, now)).map(({ text }) => text);
  const shared = partyIssues(travel, now).filter(({ text }) => !told.includes(text));
  return shared.filter(({ text }, place) => shared.findIndex((other) => other.text === text) === place);
}

const remedies: Partial<Record<IssueSubject, TextKey>> = {
  minPersons: 'validationAddPassengers',
  maxPersons: 'validationRemovePassengers',
  discount: 'validationCheckDiscounts',
  unsetDiscounts: 'validationCheckDiscounts',
  railwayCompany: 'validationEnterRailwayCompanyCode',
};

/** What to do before the party can be taken, in a word for the button that takes it. */
export function remedyFor([first]: readonly Issue[], isRefused: boolean): TextKey | undefined {
  return remedies[first?.subject ?? (isRefused ? 'discount' : 'travel')];
}
