import type { ReactNode } from 'react';
import { t } from '#core/texts/translations';
import { ErrorState } from '#design/feedback/error-state';
import { Loading } from '#design/feedback/loading';
import { type TicketList, useTicketsUpdate } from '../update/update-tickets';
import { updateNow } from './use-updated-lists';

interface Props {
  lists: readonly TicketList[];
  /** What is told once it is known that there are none. */
  children: ReactNode;
}

/** Stands in the place of a list of which nothing lies on the phone: maybe its tickets are still on their way. */
export function NothingStored({ lists, children }: Props) {
  const { isUpdating, failure } = useTicketsUpdate();
  if (isUpdating) return <Loading text={t('updatingTickets')} />;
  if (!failure) return children;
  return <ErrorState error={failure} onRetry={() => updateNow(lists)} />;
}
