import type { ReactNode } from 'react';
import { t } from '#core/texts/translations';
import { Page } from '#design/frame/page';
import { IconButton } from '#design/icons/icon-button';
import { type TicketList, useTicketsUpdate } from '../update/update-tickets';
import { useUpdatedList } from './use-updated-list';

interface Props {
  title: string;
  /** What is brought up to date when the page opens, by pulling it and by a button. */
  list: TicketList;
  onBack?: () => void;
  footer: ReactNode;
  children: ReactNode;
}

/** The frame of a page with tickets. How their update stands is told in the header, so that no card moves for it. */
export function TicketListPage({ title, list, onBack, footer, children }: Props) {
  const { isUpdating, failure } = useTicketsUpdate();
  const update = useUpdatedList(list);
  // The header tells how it goes on.
  const begin = update && (async () => void update());
  return (
    <Page
      title={title}
      subtitle={isUpdating ? t('updatingTickets') : Boolean(failure) && t('ticketListOffline')}
      onBack={onBack}
      action={
        begin && (
          <IconButton icon="refresh" label={t('updateTickets')} isDisabled={isUpdating} onPress={begin} />
        )
      }
      footer={footer}
      {...(begin && { onRefresh: begin })}
    >
      {children}
    </Page>
  );
}
