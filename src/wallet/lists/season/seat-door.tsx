import { takeRoad } from '#core/navigation/roads';
import { useConfiguration } from '#core/operator/remote-configuration';
import { useSession } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { useOpening } from '#design/feedback/opening';
import { Icon } from '#design/icons/icon';
import { isBound, mainTicketsOrReservations, type TicketGroup } from '#records/tickets/ticket-group';
import { reservesSeats } from '#wallet/actions/possible-actions';
import styles from './seat-door.module.css';

/** Leads from a season ticket to a seat on one of its trains, while it can be used for that. Below a card it looks like a part of it. */
export function SeatDoor({ purchase }: { purchase: TicketGroup }) {
  const { open } = useOpening(() => takeRoad('searchSeat', purchase));
  const now = useCurrentMinute();
  const isPausing = useConfiguration(({ tradeBreak }) => tradeBreak.active);
  const isAccountLeaving = useSession(({ account }) => account?.toRemove ?? false);
  const [ticket] = mainTicketsOrReservations(purchase);
  if (!ticket) return null;
  const answer = reservesSeats({ ticket, isBound: isBound(purchase), now, isPausing, isAccountLeaving });
  if (!answer) return null;
  return (
    <button type="button" className={styles.door} disabled={answer === 'rests'} onClick={open}>
      <Icon name="seat" />
      <span>{t('seasonBuyReservation')}</span>
      <Icon name="right" />
    </button>
  );
}
