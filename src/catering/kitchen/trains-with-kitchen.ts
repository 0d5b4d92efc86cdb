import { isTestAccount } from '#core/operator/feature-flags';
import { useQuery } from '#core/queries';
import { useCurrentMinute } from '#core/time/current-minute';
import { addDays, isBefore, type VxcDateTime } from '#core/time/warsaw-time';
import type { TicketGroup } from '#records/tickets/ticket-group';
import { comingTrains } from '#tickets/coming-trains';
import { useUpcomingPurchases } from '#tickets/stored-purchases';
import { useUpdatedLists } from '#tickets/update/use-updated-lists';
import { fetchKitchens, type Kitchen } from './catering-service';
import type { TrainWithKitchen } from './sent-orders';

/** A train that somebody sits in, as their ticket tells. */
type SeatOnTrain = Pick<TrainWithKitchen, 'number' | 'carriage' | 'seat' | 'arrival'>;

/** How many minutes before its departure a kitchen takes the first orders. */
const headStart = 30;

/** The trains on which the traveller has a seat now, each once. */
export function seatsOnTrains(purchases: readonly TicketGroup[], now: VxcDateTime): readonly SeatOnTrain[] {
  const seats = comingTrains(purchases, now).flatMap(({ departure, arrival, section }) => {
    const [seat] = section.seats;
    if (!seat || isBefore(now.add({ minutes: headStart }), departure)) return [];
    return [
      {
        number: section.trainNo,
        carriage: String(seat.carriageNo),
        seat: String(seat.seatNo),
        arrival: arrival.epochMilliseconds,
      },
    ];
  });
  return seats.filter(({ number }, place) => seats.findIndex((other) => other.number === number) === place);
}

/** With these, testers order without a ticket. */
const testTrains = new Map([
  [99998, 'TEST VXC'],
  [99999, 'TEST VXA/VXB'],
]);

export function isTestTrain({ number }: Pick<TrainWithKitchen, 'number'>): boolean {
  return testTrains.has(number);
}

function kitchenOn({ number }: SeatOnTrain, kitchens: readonly Kitchen[]): Kitchen | undefined {
  return kitchens.find(({ name }) => Number(/\d{1,5}/.exec(name)?.[0]) === number);
}

/** Those of the trains whose kitchen is open, and can be paid. */
export function withKitchens(
  seats: readonly SeatOnTrain[],
  kitchens: readonly Kitchen[],
): readonly TrainWithKitchen[] {
  return seats.flatMap((seat) => {
    const kitchen = kitchenOn(seat, kitchens);
    if (!kitchen?.isOpen || kitchen.id === undefined || kitchen.paymentTypes.length === 0) return [];
    return [
      {
        ...seat,
        kitchenId: kitchen.id,
        name: testTrains.get(seat.number) ?? kitchen.name,
        relation: kitchen.relation.replace(/^\d{1,5} /, '').trim(),
        paymentTypes: [...kitchen.paymentTypes],
      },
    ];
  });
}

function testSeats(now: VxcDateTime): readonly SeatOnTrain[] {
  const arrival = addDays(now, 1).epochMilliseconds;
  return [...testTrains.keys()].map((number) => ({ number, carriage: '12', seat: '102', arrival }));
}

/** Where the tickets lie that tell of the trains. */
export const ticketLists = [{ kind: 'journeys' }] as const;

/** The trains that the traveller can order on, as far as their tickets have come to the phone. */
export function useTrainsWithKitchen() {
  const now = useCurrentMinute();
  useUpdatedLists(ticketLists);
  const tickets = useUpcomingPurchases();
  const seats = [...seatsOnTrains(tickets.data ?? [], now), ...(isTestAccount() ? testSeats(now) : [])];
  const numbers = seats.map(({ number }) => number);
  const kitchens = useQuery({
    queryKey: ['kitchens', numbers],
    queryFn: ({ signal }) => fetchKitchens(numbers, signal),
    enabled: numbers.length > 0,
    staleTime: 10_000,
  });
  const isSure = tickets.isSuccess && (numbers.length === 0 || kitchens.isSuccess);
  const found = kitchens.data ?? [];
  return {
    trains: isSure ? withKitchens(seats, found) : undefined,
    /** Whether there is a kitchen on one of them that takes no orders now. */
    hasClosed: seats.some((seat) => kitchenOn(seat, found)?.isOpen === false),
    error: tickets.error ?? kitchens.error,
    askAgain: () => (tickets.error ? tickets.refetch() : kitchens.refetch()),
  };
}
