import type { TicketGroup } from '#records/tickets/ticket-group';

/** The key of the text that says in a few words why a purchase can't be returned or exchanged now: one of both has begun. */
export function boundText({ outdated }: Pick<TicketGroup, 'outdated'>) {
  if (outdated === 'return') return 'returnIsChecked';
  return outdated === 'exchange' ? 'ticketIsExchanged' : undefined;
}
