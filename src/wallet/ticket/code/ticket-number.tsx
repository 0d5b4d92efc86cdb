import { t } from '#core/texts/translations';
import type { Ticket } from '#records/tickets/ticket';

/** What tells a ticket from all others, in groups that can be read out and typed: "WH 4820 1937". */
export function TicketNumber({ ticket: { ticketSeries, ticketNo, checksum } }: { ticket: Ticket }) {
  return (
    <>
      {ticketNo > 0 && (
        <b>
          {ticketSeries} {String(ticketNo).replace(/\B(?=(\d{4})+$)/g, ' ')}
        </b>
      )}{' '}
      {checksum && (
        <span>
          {t('ticketChecksumShort')} <b>{checksum}</b>
        </span>
      )}
    </>
  );
}
