import { openRoom } from '#core/navigation/rooms';
import { sessionStatus, useSession } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { MessageBox } from '#design/feedback/message-box';
import { IconLink } from '#design/icons/icon-link';
import { useTicketsUpdate } from '#tickets/update/update-tickets';

/** What keeps the tickets in view from being all there are. */
export function ListNotices() {
  const isExpired = useSession((held) => sessionStatus(held) === 'expired');
  return (
    <>
      {isExpired && (
        <MessageBox level="warning" text={t('ticketsNeedNewLogin')}>
          <IconLink onPress={() => openRoom('LoginScreen', {})}>{t('loginBtn')}</IconLink>
        </MessageBox>
      )}
      <MissingTickets />
    </>
  );
}

/** Names the tickets that the last update couldn't bring. */
export function MissingTickets() {
  const { missing } = useTicketsUpdate();
  if (missing.length === 0) return null;
  const numbers = missing.map(({ ticketSeries, ticketNo, transactionNo }) =>
    ticketNo ? `${ticketSeries}${ticketNo}` : transactionNo,
  );
  return <MessageBox level="error" text={t('cantDownloadTicketNumber', { number: numbers.join(', ') })} />;
}
