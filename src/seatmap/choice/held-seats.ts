import { isBefore } from '#core/time/warsaw-time';
import type { ConnectionLeg } from '#records/connections/connection';
import type { Ticket } from '#records/tickets/ticket';
import type { HeldSeat } from '#seatmap/data/seat-map-source';
import { heldJourney } from '#tickets/ticket-rules';

/**
 * The seats on a train that whoever exchanges these tickets can take again, as long as they ride no further than before. Abroad a new
 * ticket is bought while the old one still holds its seats.
 */
export function heldSeatsOn(
  { trainNumber, departure, arrival }: Pick<ConnectionLeg, 'trainNumber' | 'departure' | 'arrival'>,
  exchanged: readonly Ticket[],
): readonly HeldSeat[] {
  return heldJourney({ tickets: exchanged })
    .filter(({ variant }) => variant !== 'international')
    .flatMap(({ sections }) => sections)
    .filter(({ trainNo, dateStart, dateEnd }) => {
      const isOnWholeWay =
        dateStart && dateEnd && !isBefore(departure, dateStart) && !isBefore(dateEnd, arrival);
      return trainNo === trainNumber && isOnWholeWay;
    })
    .flatMap(({ seats }) => seats);
}
