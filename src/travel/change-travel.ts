import { isSameDay } from '#core/time/calendar-day';
import type { VxcDateTime } from '#core/time/warsaw-time';
import type { Connection } from '#records/connections/connection';
import { isSameConnection } from '#records/connections/connection-key';
import { sameForAll, seatsFor } from './seats/party-seats';
import { anySeat, type Travel } from './travel';

type PassengerOf<Kind extends Travel> = Kind['passengers'][number];

/** What was chosen for one connection says nothing about another. The same one, found anew, keeps it all. */
export function withConnection<Kind extends Travel>(travel: Kind, connection: Connection | undefined): Kind {
  if (isSameConnection(travel.connection, connection)) return { ...travel, connection };
  const { isExchange, additionalTickets, formerTickets } = travel;
  const hasChosenTickets = !isExchange && additionalTickets.length > 0;
  return {
    ...travel,
    connection,
    priceLine: undefined,
    lastPriceLine: undefined,
    additionalTickets: isExchange ? additionalTickets : [],
    formerTickets: hasChosenTickets ? additionalTickets : formerTickets,
    seatPreferences: connection?.legs.map(() => sameForAll(anySeat, travel.passengers)) ?? [],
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

/** Another party travels by the same class and with the same luggage, and keeps what it can of the seats. */
export function withPassengers<Kind extends Travel>(travel: Kind, party: readonly PassengerOf<Kind>[]): Kind {
  const isChild = (passenger: PassengerOf<Kind>) => Number(passenger.age === 'child');
  const passengers = party.toSorted((one, other) => isChild(one) - isChild(other));
  return { ...travel, passengers, seatPreferences: seatsFor(travel, passengers) };
}
