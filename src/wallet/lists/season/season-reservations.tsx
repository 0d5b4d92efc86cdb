import { useState } from 'react';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { Checkbox } from '#design/fields/checkbox';
import { purchaseNumbers, type TicketGroup } from '#records/tickets/ticket-group';
import { isPast } from '#tickets/purchase-facts';
import { useReservations } from '#tickets/stored-purchases';
import { useUpdatedLists } from '#tickets/update/use-updated-lists';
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
  const { data: all = [], ...question } = useReservations(numbers);
  const purchases = all.filter((purchase) => isPast(purchase, minute) === showsPast);
  const data = question.isSuccess ? { purchases, total: all.length, offset: 0 } : undefined;
  return (
    <div className={styles.reservations}>
      <SeatDoor purchase={season} />
      <PurchaseList
        question={{ ...question, data }}
        header={
          <>
            {(showsPast || purchases.length < all.length) && (
              <Checkbox isSelected={showsPast} onChange={setShowsPast}>
                {t('showHistoricAndReturnedTickets')}
              </Checkbox>
            )}
            {purchases.length === 0 && <p>{t('noReservations')}</p>}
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
