import type { TicketGroup } from '#records/tickets/ticket-group';

/** Leads from a purchase to the tickets that take its place. */
export async function exchangeTickets(_purchase: TicketGroup): Promise<void> {}
