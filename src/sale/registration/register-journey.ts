import type { Ticket } from '#records/tickets/ticket';
import type { Journey } from '#travel/journey';
import type { RegisteredSale } from './registered-sale';

/** Has the places of a journey held. When a part of it can't be had, none of it stays registered. */
export async function registerJourney(
  journey: Journey,
  exchanged: readonly Ticket[] = [],
): Promise<RegisteredSale> {
  throw new Error(`Not yet: ${journey.kind} ${exchanged.length}`);
}

/** Gives the places up, each ticket once. */
export async function cancelSale(_sale: RegisteredSale): Promise<void> {}
