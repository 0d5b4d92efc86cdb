import type { Ticket } from '#records/tickets/ticket';
import type { Journey } from '#travel/journey';

/**
 * Leads from a composed journey to its paid tickets: holds the places, shows the summary and takes the payment. Gives whether
 * it was bought. In an exchange, the old tickets are given back for it.
 */
export async function buyJourney(_journey: Journey, _exchanged: readonly Ticket[] = []): Promise<boolean> {
  return false;
}
