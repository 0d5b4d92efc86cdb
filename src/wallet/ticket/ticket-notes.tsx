import { formatPrice } from '#core/format-price';
import { currentLanguage, t } from '#core/texts/translations';
import { InternationalTicketNotices } from '#journey/children/international-ticket-notices';
import { ClimateNote } from '#journey/composition/climate-note';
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
      {climate && (
        <ClimateNote>
          {climate} {offset && `${t('co2YourCompensation')}: ${formatPrice(offset.price)}.`}
        </ClimateNote>
      )}
      {isInternational(ticket) && <InternationalTicketNotices ticket={ticket} />}
    </>
  );
}
