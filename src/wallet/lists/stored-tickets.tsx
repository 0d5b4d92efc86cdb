import type { ReactNode } from 'react';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import type { TicketKind } from '#store/ticket-lists';
import { isPast } from '#tickets/purchase-facts';
import { useTicketPage } from '#tickets/stored-purchases';
import { ListNotices } from './list-notices';
import { useListPages } from './list-pages';
import { NothingStored } from './nothing-stored';
import { PurchaseList } from './purchase-list';
import { useSeasonNames } from './season/season-names';
import { SeatDoor } from './season/seat-door';
import { TicketCard } from './ticket-card';

interface Props {
  kind: TicketKind;
  isHistory?: boolean;
  /** Stands in the place of the list once it is known that there are no such tickets. */
  empty: ReactNode;
}

/** The traveller's journeys or season tickets: those of now, or the past ones. */
export function StoredTickets({ kind, isHistory = false, empty }: Props) {
  const minute = useCurrentMinute();
  const pages = useListPages();
  const stored = useTicketPage({ kind, isHistory, ...pages.asked });
  const hasNames = useSeasonNames(kind === 'seasonTickets');
  const question = hasNames ? stored : { ...stored, data: undefined };
  const { data: page } = question;
  const isBeginning = !isHistory && kind === 'journeys' && pages.asked.search === '' && page?.offset === 0;
  const next = isBeginning && page.purchases.find((purchase) => !isPast(purchase, minute));
  return (
    <PurchaseList
      question={question}
      pages={pages}
      searchHint={t(kind === 'journeys' ? 'searchTickets' : 'searchSeasonTickets')}
      isBackwards={isHistory}
      header={<ListNotices />}
      card={(purchase) => (
        <>
          <TicketCard purchase={purchase} isNext={purchase === next} />
          <SeatDoor purchase={purchase} />
        </>
      )}
      empty={<NothingStored lists={[isHistory ? { kind, isHistory } : { kind }]}>{empty}</NothingStored>}
    />
  );
}
