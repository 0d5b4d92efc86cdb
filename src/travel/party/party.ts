import { reservationOnlyDiscount } from '#records/offers/sale-discount';
import { addPassenger, removePassenger } from '#travel/change-travel';
import type { InternationalTravel, Travel } from '#travel/travel';
import type { TravelDefaults } from '#travel/travel-defaults';
import { limitsOf } from '#travel/validation/offer-rules';
import { newInternationalPassenger, newPassenger, type Passenger } from './passenger';

type Age = Passenger['age'];

export type PersonName = Pick<Passenger, 'firstName' | 'lastName'>;

/** What newcomers to a party get before anything is chosen for them. */
export interface NewPassengerTerms {
  readonly defaults: TravelDefaults;
  /** The name of the signed-in traveller, empty texts without one. */
  readonly userName: PersonName;
}

export function countOf({ passengers }: Travel, age: Age): number {
  return passengers.filter((passenger) => passenger.age === age).length;
}

/** Without an offer nobody can say how many it admits. */
export function canJoin(travel: Travel, age: Age): boolean {
  if (!travel.offer) return false;
  const { total, adults, children } = limitsOf(travel);
  const [, most] = age === 'adult' ? adults : children;
  return countOf(travel, age) < most && travel.passengers.length < total[1];
}

export function withOneMore(travel: Travel, age: Age, { defaults, userName }: NewPassengerTerms): Travel {
  const name = partyName(travel) ?? userName;
  switch (travel.kind) {
    case 'international':
      return addPassenger(travel, {
        ...newInternationalPassenger(age, defaults.internationalDiscounts[age]),
        ...name,
      });
    case 'reservationOnly':
      return addPassenger(travel, { ...newPassenger(age, reservationOnlyDiscount), ...name });
    case 'domestic':
    case 'season':
      return addPassenger(travel, {
        ...newPassenger(age, age === 'adult' ? defaults.discount : undefined),
        ...name,
      });
  }
}

/** Takes out whoever of the age came last. */
export function withOneLess(travel: Travel, age: Age): Travel {
  const last = travel.passengers.findLastIndex((passenger) => passenger.age === age);
  return last < 0 ? travel : removePassenger(travel, last);
}

/** Makes an adult a child, or the other way round: where tickets are exchanged, the party stays as large as it was. */
export function withOtherAge(travel: Travel, age: Age, terms: NewPassengerTerms): Travel {
  if (countOf(travel, age) === 0) return travel;
  return withOneMore(withOneLess(travel, age), age === 'adult' ? 'child' : 'adult', terms);
}

/** Names whoever has no name yet. */
export function withNames(travel: InternationalTravel, userName: PersonName): InternationalTravel {
  const name = partyName(travel) ?? userName;
  const passengers = travel.passengers.map((passenger) =>
    passenger.firstName || passenger.lastName ? passenger : { ...passenger, ...name },
  );
  return { ...travel, passengers };
}

/** One name is enough for a ticket, so everybody is booked under the first that is known. */
function partyName({ passengers }: Travel): PersonName | undefined {
  const named = passengers.find(({ firstName }) => firstName !== '');
  return named && { firstName: named.firstName, lastName: named.lastName };
}
