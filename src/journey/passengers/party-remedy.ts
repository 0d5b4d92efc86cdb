import type { VxcDateTime } from '#core/time/warsaw-time';
import type { AnyPassenger } from '#travel/party/passenger';
import type { Travel } from '#travel/travel';
import { partyIssues, rowIssues } from './party-issues';

/** What has to be done next before a party can be taken. */
export type Remedy =
  | { readonly kind: 'add'; readonly age: AnyPassenger['age'] }
  | { readonly kind: 'remove' }
  /** The discounts are sound one by one, but don't go together. */
  | { readonly kind: 'combine' }
  /** Something is missing or wrong with one passenger, whose discount or whose answers mend it. */
  | { readonly kind: 'discount' | 'answers'; readonly position: number }
  /** Nothing that the traveller could do here. */
  | { readonly kind: 'none' };

/** `isRefused`: the sale service says that the discounts don't go together. */
export function remedyFor(travel: Travel, now: VxcDateTime, isRefused: boolean): Remedy | undefined {
  const [first] = partyIssues(travel, now);
  if (!first) return isRefused ? { kind: 'combine' } : undefined;
  if (first.subject === 'maxPersons') return { kind: 'remove' };
  if (first.subject === 'minPersons') {
    return { kind: 'add', age: first.text === 'validationAddChildPassengers' ? 'child' : 'adult' };
  }
  const passengers: readonly AnyPassenger[] = travel.passengers;
  const position = passengers.findIndex((passenger) => rowIssues(passenger, travel, now).length > 0);
  if (position < 0) return { kind: first.subject === 'discount' ? 'combine' : 'none' };
  return { kind: travel.kind === 'international' ? 'answers' : 'discount', position };
}
