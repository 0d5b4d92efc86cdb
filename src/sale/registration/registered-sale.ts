import { isBefore, type VxcDateTime } from '#core/time/warsaw-time';
import { isReplacementBus } from '#records/connections/replacement-bus';
import { type Money, sumOf } from '#records/money';
import type { PriceLine } from '#records/price-line';
import type { RegisteredTicket, Ticket } from '#records/tickets/ticket';
import { changeDeadline, heldJourney, startDate } from '#tickets/ticket-rules';
import type { Journey } from '#travel/journey';
import type { AdditionalTicket, Travel } from '#travel/travel';

/** What all dogs cost together, all bicycles, and so on. */
export type LuggagePrices = Readonly<Partial<Record<AdditionalTicket, Money>>>;

/** A ticket whose places are held until it is paid. */
export interface RegisteredTravel {
  /** By what it was chosen, with its terms. */
  readonly priceLine?: PriceLine | undefined;
  /** As it was composed. A ticket abroad for both ways has the trains of both. */
  readonly travel: Travel;
  readonly ticket: RegisteredTicket;
  readonly luggagePrices: LuggagePrices;
}

/** What is shown, paid or given up together. */
export interface RegisteredSale {
  readonly journey: Journey;
  /** One for each way, or one for both. */
  readonly travels: readonly [RegisteredTravel, RegisteredTravel?];
  /** The tickets that are given back for these, in an exchange. */
  readonly exchanged: readonly Ticket[];
}

export function ticketsOf({ travels }: Pick<RegisteredSale, 'travels'>): readonly RegisteredTicket[] {
  return travels.flatMap((registered) => (registered ? [registered.ticket] : []));
}

/** The trains on which somebody has no seat. A bus has none to give. */
export function trainsWithoutSeat({
  travel,
  ticket,
}: Pick<RegisteredTravel, 'travel' | 'ticket'>): readonly string[] {
  if (travel.kind === 'season') return [];
  return ticket.sections
    .filter(({ seats, trainCategory, trainNo }) => {
      return seats.length === 0 && !isReplacementBus({ category: trainCategory, trainNumber: trainNo });
    })
    .map(({ trainCategory, trainNo }) => `${trainCategory} ${trainNo}`.trim());
}

/** What is charged for a registered ticket: the way, the places and all that comes along. */
export function pricesOf({ price, reservationPrice, additionalPrice }: RegisteredTicket): readonly Money[] {
  return [price, reservationPrice, additionalPrice];
}

/** What the tickets cost together, in grosze. */
export function amountOf(sale: Pick<RegisteredSale, 'travels'>): number {
  return sumOf(ticketsOf(sale).flatMap(pricesOf)).gross;
}

type HeldSale = Pick<RegisteredSale, 'travels' | 'exchanged'>;

/**
 * Until when it can be paid, to the minute, as travellers read it: as long as all of it is held and, in an exchange, the old tickets
 * can be given back.
 */
export function heldUntil(sale: HeldSale): VxcDateTime | undefined {
  const held = ticketsOf(sale).flatMap(({ paymentDeadline }) => paymentDeadline ?? []);
  // The old train alone tells nothing: it may leave days later.
  if (held.length === 0) return undefined;
  const exchangeable = heldJourney({ tickets: sale.exchanged }).flatMap(
    (old) => startDate(old)?.subtract(changeDeadline) ?? [],
  );
  const [first] = [...held, ...exchangeable].toSorted(
    (one, other) => one.epochMilliseconds - other.epochMilliseconds,
  );
  return first?.round({ smallestUnit: 'minute', roundingMode: 'floor' });
}

/** Whether it can still be paid. */
export function isHeld(sale: HeldSale, at: VxcDateTime): boolean {
  const deadline = heldUntil(sale);
  return !deadline || isBefore(at, deadline);
}
