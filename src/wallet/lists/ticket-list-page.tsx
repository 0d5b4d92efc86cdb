import type { ReactNode } from 'react';
import { t } from '#core/texts/translations';
import { Page } from '#design/frame/page';
import { IconButton } from '#design/icons/icon-button';
import type { TicketList } from '#tickets/update/listed-purchases';
import { useTicketsUpdate } from '#tickets/update/update-tickets';
import { updateNow, useUpdatedLists } from '#tickets/update/use-updated-lists';

interface Props {
  title: string;
  /** What is brought up to date when the page opens, by pulling it and by a button. */
  lists: readonly TicketList[];
  onBack?: () => void;
  footer: ReactNode;
  children: ReactNode;
}

/** The frame of a page with tickets. How their update stands is told in the header, so that no card moves for it. */
export function TicketListPage({ title, lists, onBack, footer, children }: Props) {
  const { canUpdate, isUpdating } = useUpdatedLists(lists);
  const { done, total, failure } = useTicketsUpdate();
  // The header tells how it goes on.
  const update = async () => void updateNow(lists);
  return (
    <Page
      title={title}
      subtitle={
        isUpdating
          ? t(done === 0 ? 'updatingTickets.total' : 'updatingTickets.idx', { idx: done, total })
          : canUpdate && Boolean(failure) && t('ticketListOffline')
      }
      onBack={onBack}
      action={
        canUpdate && (
          <IconButton icon="refresh" label={t('updateTickets')} isDisabled={isUpdating} onPress={update} />
        )
      }
      footer={footer}
      {...(canUpdate && { onRefresh: update })}
    >
      {children}
    </Page>
  );
}
