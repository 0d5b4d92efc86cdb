import type { ReactNode } from 'react';
import { ErrorState } from '#design/feedback/error-state';
import { Loading } from '#design/feedback/loading';
import type { TicketList } from '#tickets/update/listed-purchases';
import { useTicketsUpdate } from '#tickets/update/update-tickets';
import { updateNow, useUpdatedLists } from '#tickets/update/use-updated-lists';
import { MissingTickets } from './list-notices';

interface Props {
  lists: readonly TicketList[];
  /** What is told once it is known that there are none. */
  children: ReactNode;
}

/** Stands in the place of a list of which nothing lies on the phone: maybe its tickets are still on their way. */
export function NothingStored({ lists, children }: Props) {
  const { isUpdating } = useUpdatedLists(lists);
  const { failure, missing } = useTicketsUpdate();
  if (isUpdating) return <Loading />;
  if (failure) return <ErrorState error={failure} onRetry={() => updateNow(lists)} />;
  return missing.length > 0 ? <MissingTickets /> : children;
}
