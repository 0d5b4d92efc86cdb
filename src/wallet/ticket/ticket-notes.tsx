import { currentLanguage } from '#core/texts/translations';
import { ClimateNote } from '#extras/climate-note';
import { InternationalTicketNotices } from '#journey/children/international-ticket-notices';
import { textFor } from '#records/services/localized-names';
import type { Ticket } from '#records/tickets/ticket';
import { isInternational } from '#records/tickets/ticket-variant';

/** The number of the fee by which travellers make up for their journey. */
const climateOffset = 1;

/** What else there is to know about a ticket. */
export function TicketNotes({ ticket }: { ticket: Ticket }) {
  const climate = textFor(ticket.carbonFootprintNote, currentLanguage());
  const offset = ticket.additionalPayments.find(({ type }) => type === climateOffset);
  return (
    <>
      {climate && <ClimateNote text={climate} donation={offset?.price} />}
      {isInternational(ticket) && <InternationalTicketNotices ticket={ticket} />}
    </>
  );
}
