import { useState } from 'react';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { Checkbox } from '#design/fields/checkbox';
import { purchaseNumbers, type TicketGroup } from '#records/tickets/ticket-group';
import { isPast } from '#tickets/purchase-facts';
import { useReservations } from '#tickets/stored-purchases';
import { useUpdatedLists } from '#tickets/update/use-updated-lists';
import { useListPages } from '#wallet/lists/list-pages';
import { NothingStored } from '#wallet/lists/nothing-stored';
import { PurchaseList } from '#wallet/lists/purchase-list';
import { TicketCard } from '#wallet/lists/ticket-card';
import styles from './season-reservations.module.css';
import { SeatDoor } from './seat-door';

/** The places that were reserved with a season ticket: those for trains to come or, in their place, all others. */
export function SeasonReservations({ season }: { season: TicketGroup }) {
  const numbers = purchaseNumbers(season);
  const lists = [{ kind: 'journeys', season: numbers }] as const;
  useUpdatedLists(lists);
  const minute = useCurrentMinute();
  const [showsPast, setShowsPast] = useState(false);
  const { turnTo: _, ...search } = useListPages();
  const isSearched = search.asked.search !== '';
  const { data: all = [], ...question } = useReservations(numbers, search.asked.search);
  const purchases = all.filter((purchase) => isPast(purchase, minute) === showsPast);
  const { length: total } = isSearched ? purchases : all;
  const data = question.isSuccess ? { purchases, total, offset: 0 } : undefined;
  return (
    <div className={styles.reservations}>
      <SeatDoor purchase={season} />
      <PurchaseList
        question={{ ...question, data }}
        pages={search}
        searchHint={t('searchTickets')}
        header={
          <>
            {(showsPast || purchases.length < all.length) && (
              <Checkbox isSelected={showsPast} onChange={setShowsPast}>
                {t('showHistoricAndReturnedTickets')}
              </Checkbox>
            )}
            {purchases.length === 0 && !isSearched && <p>{t('noReservations')}</p>}
          </>
        }
        card={(purchase) => <TicketCard purchase={purchase} showsParent={false} />}
        empty={
          <NothingStored lists={lists}>
            <p>{t('noReservations')}</p>
          </NothingStored>
        }
      />
    </div>
  );
}
