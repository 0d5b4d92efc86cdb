/*
 * Words a party as counted groups. One inner function writes the text of a passenger and also
 * serves in the grouping key, so those who share a line have the same text.
 */
import { currentLanguage, translatePlural } from '../../core/texts/translations';
import { textFor } from '../../records/services/localized-names';
import type { Travel } from '../travel/travel';
import { ageAtDeparture } from '../validation/passenger-rules';
import { discountKey, groupPassengers } from './group-passengers';

type AnyPassenger = Travel['passengers'][number];

/** How many travel with which discount, told apart by their age where that is known: "1x Child (7 years)". */
export function discountTextsWithAge(travel: Travel): readonly string[] {
  const nameOf = (passenger: AnyPassenger) => {
    const name = textFor(passenger.discount?.name ?? [], currentLanguage());
    const age = ageAtDeparture(passenger, travel);
    // A negative age stands for one that isn't known.
    return age < 0 ? name : `${name} (${translatePlural('age.years', age)})`;
  };
  // The discount's key is included so that two discounts with the same name and age aren't counted
  // as one.
  return groupPassengers<AnyPassenger>(
    travel.passengers,
    (passenger) => `${discountKey(passenger)} ${nameOf(passenger)}`,
  ).map((group) => `${group.length}x ${group.slice(0, 1).map(nameOf)}`);
}
