import { isSameDay } from '#core/time/calendar-day';
import type { VxcDateTime } from '#core/time/warsaw-time';
import type { Connection } from '#records/connections/connection';
import { isSameConnection } from '#records/connections/connection-key';
import { childSharedPlaceCodes } from '#records/sale-codes';
import { anySeat, type SeatPreference, type Travel } from './travel';

type PassengerOf<Kind extends Travel> = Kind['passengers'][number];

/** What was chosen for one connection says nothing about another. The same one, found anew, keeps it all. */
export function withConnection<Kind extends Travel>(travel: Kind, connection: Connection | undefined): Kind {
  if (isSameConnection(travel.connection, connection)) return { ...travel, connection };
  return {
    ...travel,
    connection,
    priceLine: undefined,
    additionalTickets: travel.keepAdditionalTickets ? travel.additionalTickets : [],
    seatPreferences: connection?.legs.map(() => travel.passengers.map(usualSeat)) ?? [],
  };
}

/** The connection was found for its day, so it stays while only the hour changes. */
export function withDeparture<Kind extends Travel>(travel: Kind, departure: VxcDateTime): Kind {
  if (departure.equals(travel.departure)) return travel;
  const changed = { ...travel, departure };
  return isSameDay(departure, travel.departure) ? changed : withConnection(changed, undefined);
}

/** Without an offer there is nothing to choose a connection for. */
export function withOffer<Kind extends Travel>(travel: Kind, offer: Kind['offer']): Kind {
  const changed = { ...travel, offer };
  return offer ? changed : withConnection(changed, undefined);
}

export function addPassenger<Kind extends Travel>(travel: Kind, passenger: PassengerOf<Kind>): Kind {
  return withPassengers(travel, [...travel.passengers, passenger]);
}

export function updatePassenger<Kind extends Travel>(
  travel: Kind,
  position: number,
  passenger: PassengerOf<Kind>,
): Kind {
  return withPassengers(
    travel,
    travel.passengers.map((other, index) => (index === position ? passenger : other)),
  );
}

export function removePassenger<Kind extends Travel>(travel: Kind, position: number): Kind {
  return withPassengers(travel, travel.passengers.toSpliced(position, 1));
}

/** Another party travels by the same class and with the same luggage, and whoever was in the old one keeps their seats. */
export function withPassengers<Kind extends Travel>(travel: Kind, party: readonly PassengerOf<Kind>[]): Kind {
  const isChild = (passenger: PassengerOf<Kind>) => Number(passenger.age === 'child');
  const passengers = party.toSorted((one, other) => isChild(one) - isChild(other));
  return { ...travel, passengers, seatPreferences: seatsFor(travel, passengers) };
}

/** How a party wants to sit in the trains of a travel, as far as it was chosen for the present one. */
export function seatsFor(
  { passengers: before, seatPreferences }: Travel,
  passengers: readonly PassengerOf<Travel>[],
): Travel['seatPreferences'] {
  const places = formerPlaces(before, passengers);
  return seatPreferences.map((seats) =>
    passengers.map((passenger, position) => {
      const place = places[position] ?? -1;
      const usual = usualSeat(passenger);
      const former = before[place];
      const sitsAsBefore = former && usualSeat(former).seatType === usual.seatType;
      // A wish is one for all, so whoever joins has it too.
      return (sitsAsBefore && seats[place]) || { ...usual, placeType: seats[0]?.placeType ?? 0 };
    }),
  );
}

/** Where each of a new party stood in the old one. Somebody who was changed takes the first place of their age that is left. */
function formerPlaces(
  before: readonly PassengerOf<Travel>[],
  after: readonly PassengerOf<Travel>[],
): readonly (number | undefined)[] {
  const left = new Set(before.keys());
  const take = (isTheirs: (former: PassengerOf<Travel> | undefined) => boolean) => {
    const place = [...left].find((candidate) => isTheirs(before[candidate]));
    if (place !== undefined) left.delete(place);
    return place;
  };
  const unchanged = after.map((passenger) => take((former) => former === passenger));
  return after.map(({ age }, position) => unchanged[position] ?? take((former) => former?.age === age));
}

function usualSeat({ sharedPlace }: PassengerOf<Travel>): SeatPreference {
  return childSharedPlaceCodes[sharedPlace] ? { ...anySeat, seatType: 'shared' } : anySeat;
}
