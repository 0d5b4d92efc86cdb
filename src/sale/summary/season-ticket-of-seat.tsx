import { t } from '#core/texts/translations';
import { mainTicketsOrReservations } from '#records/tickets/ticket-group';
import { useStoredPurchase } from '#tickets/stored-purchases';
import type { HeldSeasonTicket } from '#travel/travel';
import { SeasonTicketFacts } from '#wallet/lists/season/season-ticket-facts';
import styles from './season-ticket-of-seat.module.css';

/** The season ticket without which a seat is no good. */
export function SeasonTicketOfSeat({ seasonTicket }: { seasonTicket: HeldSeasonTicket }) {
  const { ticketSeries, ticketNo } = seasonTicket;
  const { data: purchase } = useStoredPurchase({ transactionNo: 0, ticketSeries, ticketNo });
  const [ticket] = purchase ? mainTicketsOrReservations(purchase) : [];
  return (
    <section className={styles.season}>
      <h2>{t('validWithSeasonTicket')}</h2>
      {ticket && (
        <div className={styles.ticket}>
          <SeasonTicketFacts ticket={ticket} />
        </div>
      )}
    </section>
  );
}
