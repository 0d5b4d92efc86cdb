import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { EmptyState } from '#design/feedback/empty-state';
import { BottomBar } from '#design/frame/bottom-bar';
import type { TicketKind } from '#store/ticket-lists';
import { StoredTickets } from './stored-tickets';
import { TicketListPage } from './ticket-list-page';

interface Props {
  kind: TicketKind;
  answer: Answer<never>;
}

/** Tickets that are used up or were returned, the latest first. */
export function TicketHistoryScreen({ kind, answer }: Props) {
  return (
    <TicketListPage
      title={t('ticketHistory')}
      lists={[{ kind, isHistory: true }]}
      onBack={() => answer()}
      footer={<BottomBar />}
    >
      <StoredTickets kind={kind} isHistory empty={<EmptyState icon="ticket" text={t('noPastTickets')} />} />
    </TicketListPage>
  );
}
