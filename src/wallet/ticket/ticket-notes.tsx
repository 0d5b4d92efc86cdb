import { formatPrice } from '#core/format-price';
import { operatorPage } from '#core/operator/operator-page';
import { currentLanguage, t } from '#core/texts/translations';
import { MessageBox } from '#design/feedback/message-box';
import { MarkedText } from '#design/marked-text';
import { InternationalTicketNotices } from '#journey/children/international-ticket-notices';
import { ClimateNote } from '#journey/composition/climate-note';
import { openOutside } from '#platform/open-outside';
import { textFor } from '#records/services/localized-names';
import { isOutsideAppSeries, type Ticket } from '#records/tickets/ticket';
import { isInternational } from '#records/tickets/ticket-variant';
import { isAddedCard } from '../ticket-rules';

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
      {isOutsideAppSeries(ticket) && !isAddedCard(ticket) && (
        <MessageBox level="information">
          <p>
            <MarkedText
              text={t('vxbTicketActionWarning')}
              onLink={() => openOutside(operatorPage('webShopLogin'))}
            />
          </p>
        </MessageBox>
      )}
    </>
  );
}
