import type { Ticket } from '#records/tickets/ticket';
import type { TicketGroup } from '#records/tickets/ticket-group';

/** Gives tickets of a purchase back, once the traveller has read what they lose by it and agrees. */
export async function giveBack(_purchase: TicketGroup, _tickets: readonly Ticket[]): Promise<void> {}
