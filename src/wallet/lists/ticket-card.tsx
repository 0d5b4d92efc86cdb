import { t } from '#core/texts/translations';
import { Icon } from '#design/icons/icon';
import { isOutsideAppSeries } from '#records/tickets/ticket';
import { mainTicketsOrReservations, purchaseNumbers, type TicketGroup } from '#records/tickets/ticket-group';
import { isOnCard } from '#records/tickets/ticket-variant';
import { returnState } from '#tickets/purchase-facts';
import { boundText } from '#tickets/texts/bound-text';
import { originalText } from '#tickets/texts/original-text';
import { useRefundUnderWay } from '#tickets/update/refund-under-way';
import { openTicket } from '#wallet/open-ticket';
import { JourneyFacts } from './journey-facts';
import { SeasonTicketFacts } from './season/season-ticket-facts';
import styles from './ticket-card.module.css';

interface Props {
  purchase: TicketGroup;
  /** Whether it is for the train that runs now or next. */
  isNext?: boolean;
  /** Whether a reservation also shows the season ticket that it is for. */
  showsParent?: boolean;
}

/** A purchase in the lists of the wallet. A tap anywhere on it opens its tickets. */
export function TicketCard({ purchase, isNext = false, showsParent = true }: Props) {
  useRefundUnderWay(purchase);
  const [ticket] = mainTicketsOrReservations(purchase);
  if (!ticket) return null;
  const state = returnState(purchase);
  const bound = boundText(purchase);
  const isSeason = ticket.variant === 'season';
  return (
    <button
      type="button"
      className={styles.card}
      data-next={isNext}
      data-pale={state !== undefined}
      onClick={() => openTicket(purchaseNumbers(purchase), { showsParent })}
    >
      {purchase.description && <span className={styles.name}>{purchase.description}</span>}
      {state && <strong className={styles.returned}>{t(state)}</strong>}
      {isSeason ? <SeasonTicketFacts ticket={ticket} /> : <JourneyFacts purchase={purchase} />}
      {bound && (
        <span className={styles.note}>
          <Icon name="time" />
          {t(bound)}
        </span>
      )}
      {isOutsideAppSeries(ticket) && (
        <span className={styles.note}>
          <Icon name="info" />
          {t(isSeason && isOnCard(ticket) ? originalText(ticket) : 'vxbTicketMessage')}
        </span>
      )}
    </button>
  );
}
