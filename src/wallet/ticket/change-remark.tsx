import { t } from '#core/texts/translations';
import { MessageBox } from '#design/feedback/message-box';
import type { TicketGroup } from '#records/tickets/ticket-group';
import { textAbout } from '#tickets/texts/text-about';

const texts = {
  name: 'ticketOutdated',
  return: 'returnOfTicketIsChecked',
  exchange: 'ticketIsBeingExchanged',
} as const;

/** Says why a ticket may no longer be as it is shown. */
export function ChangeRemark({ purchase: { outdated, tickets } }: { purchase: TicketGroup }) {
  return outdated && <MessageBox level="warning" text={t(textAbout(tickets, texts[outdated]))} />;
}
