import { isBefore, type VxcDateTime } from '#core/time/warsaw-time';
import { isGivenBack } from '#records/tickets/ticket';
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
  readonly key: string;
  readonly departure: VxcDateTime;
  readonly arrival: VxcDateTime;
  readonly section: TicketSection;
  readonly numbers: PurchaseNumbers;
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
          const key = `${purchaseKey(ticket)} ${departure.epochMilliseconds}`;
          return [{ key, departure, arrival, section, numbers: purchaseNumbers(purchase) }];
        }),
      ),
  );
  return trains.toSorted((one, other) => one.departure.epochMilliseconds - other.departure.epochMilliseconds);
}
