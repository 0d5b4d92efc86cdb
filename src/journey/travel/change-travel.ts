/*
 * Changes a travel by making a copy, and clears the choices that the change has made meaningless.
 * Changes of connection, offer and passengers end in resetSelection, which rebuilds the seats from
 * the passengers and legs it is given. That is why the new values are spread in before it is
 * called. A change of departure within the same day skips it.
 */
import type { VxcDateTime } from '../../core/time/warsaw-time';
import type { Connection } from '../../records/connections/connection';
import { childSharedPlaceCodes } from '../../records/sale-codes';
import type { SeatPreference, Travel } from './travel';

type Selection = Pick<Travel, 'priceLine' | 'additionalTickets' | 'seatPreferences'>;

/** What was chosen for one connection, one offer and one party says nothing about the next. */
export function resetSelection<Kind extends Travel>(travel: Kind): Kind {
  // One list serves as the seats of each leg, so it must not be changed in place. Two legs and
  // three passengers give two lists of three.
  const preferences = travel.passengers.map(seatPreference);
  const selection: Selection = {
    priceLine: undefined,
    additionalTickets: travel.keepAdditionalTickets ? travel.additionalTickets : [],
    seatPreferences: travel.connection?.legs.map(() => preferences) ?? [],
  };
  return { ...travel, ...selection };
}

function seatPreference({ sharedPlace }: PassengerOf<Travel>): SeatPreference {
  return { seatType: childSharedPlaceCodes[sharedPlace] ? 'shared' : 'default' };
}

export function withConnection<Kind extends Travel>(travel: Kind, connection: Connection | undefined): Kind {
  return resetSelection({ ...travel, connection });
}

/** The connection was found for its day, so it stays while only the hour changes. */
export function withDeparture<Kind extends Travel>(travel: Kind, departure: VxcDateTime): Kind {
  const changed = { ...travel, departure };
  // Calendar days are compared, not the hours between: going from 23:30 to 00:30 is another day
  // and drops the connection.
  const sameDay = departure.toPlainDate().equals(travel.departure.toPlainDate());
  return sameDay ? changed : withConnection(changed, undefined);
}

/** Without an offer there is nothing to choose a connection for. */
export function withOffer<Kind extends Travel>(travel: Kind, offer: Kind['offer']): Kind {
  return resetSelection({ ...travel, offer, connection: offer && travel.connection });
}

type PassengerOf<Kind extends Travel> = Kind['passengers'][number];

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

/**
 * toSpliced counts a negative position from the end, so -1 removes the last passenger.
 */
export function removePassenger<Kind extends Travel>(travel: Kind, position: number): Kind {
  return withPassengers(travel, travel.passengers.toSpliced(position, 1));
}

function withPassengers<Kind extends Travel>(travel: Kind, passengers: readonly PassengerOf<Kind>[]): Kind {
  // Adults give 0 and children 1, and the sort is stable, so each group keeps its order. Adding an
  // adult to an adult and a child moves the child from position 1 to 2, so positions held from
  // before may no longer fit.
  const isChild = (passenger: PassengerOf<Kind>) => Number(passenger.age === 'child');
  return resetSelection({
    ...travel,
    passengers: passengers.toSorted((one, other) => isChild(one) - isChild(other)),
  });
}
