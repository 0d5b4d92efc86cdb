import { isBefore, type VxcDateTime } from '#core/time/warsaw-time';
import { isGivenBack, type Ticket } from '#records/tickets/ticket';
import {
  mainTicketsOrReservations,
  type PurchaseNumbers,
  purchaseKey,
  purchaseNumbers,
  type TicketGroup,
} from '#records/tickets/ticket-group';
import type { TicketSection } from '#records/tickets/ticket-section';

/** A train that is still to be ridden, or that somebody sits in. */
export interface ComingTrain {
  /** That of `trainKey`. */
  readonly key: string;
  readonly departure: VxcDateTime;
  readonly arrival: VxcDateTime;
  readonly section: TicketSection;
  readonly numbers: PurchaseNumbers;
}

/** Tells a train of a ticket from all others that its holder has tickets for. */
export function trainKey(ticket: Ticket, { dateStart }: TicketSection): string {
  return `${purchaseKey(ticket)} ${dateStart?.epochMilliseconds}`;
}

/** The trains of these purchases that arrive after a time, the earliest first. */
export function comingTrains(purchases: readonly TicketGroup[], time: VxcDateTime): readonly ComingTrain[] {
  const trains = purchases.flatMap((purchase) =>
    mainTicketsOrReservations(purchase)
      .filter((ticket) => !isGivenBack(ticket))
      .flatMap((ticket) =>
        ticket.sections.flatMap((section): readonly ComingTrain[] => {
          const { dateStart: departure, dateEnd: arrival } = section;
          if (!departure || !arrival || !isBefore(time, arrival)) return [];
          const numbers = purchaseNumbers(purchase);
          return [{ key: trainKey(ticket, section), departure, arrival, section, numbers }];
        }),
      ),
  );
  return trains.toSorted((one, other) => one.departure.epochMilliseconds - other.departure.epochMilliseconds);
}
