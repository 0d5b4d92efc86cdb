import { t } from '#core/texts/translations';
import { MessageBox } from '#design/feedback/message-box';
import type { Ticket } from '#records/tickets/ticket';
import { seatNotice } from '#travel/texts/seat-notice';

export function InternationalTicketNotices({ ticket }: { ticket: Pick<Ticket, 'travelers'> }) {
  const notice = seatNotice(ticket.travelers);
  return notice && <MessageBox level="information" text={t(notice)} />;
}
