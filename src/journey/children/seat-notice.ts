import type { TextKey } from '#core/texts/text-keys';
import type { TicketTraveler } from '#records/tickets/ticket-traveler';

/** What a ticket for abroad says about the seats of its children. Only they have a birth date there. */
export function seatNotice(travelers: readonly TicketTraveler[]): TextKey | undefined {
  if (!travelers.some(({ birthDate }) => birthDate)) return undefined;
  const isShared = travelers.some(({ sharedPlace }) => !['none', 'separate'].includes(sharedPlace));
  return isShared ? 'internationalChildWithCarerTakesOneSeat' : 'internationalChildHasSeparateTicket';
}
