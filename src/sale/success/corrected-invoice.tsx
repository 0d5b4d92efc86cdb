import { useSession } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { MessageBox } from '#design/feedback/message-box';
import { isGivenBack, type Ticket } from '#records/tickets/ticket';

/** An invoice for a ticket that was given back is no longer right. */
export function CorrectedInvoice({ exchanged }: { exchanged: readonly Ticket[] }) {
  const email = useSession(({ account }) => account?.email ?? '');
  if (!exchanged.some((ticket) => !isGivenBack(ticket) && ticket.invoices.length > 0)) return null;
  return (
    <MessageBox
      level="information"
      title={t('ticketExchangeInvoiceCorrectionIssued')}
      text={t('ticketExchangeInvoiceCorrectionIssuedDescription', { email })}
    />
  );
}
