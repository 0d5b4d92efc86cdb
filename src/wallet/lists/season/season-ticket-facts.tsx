import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { formatShortDate } from '#core/time/date-texts';
import { TrainBadge } from '#design/cards/train-badge';
import { Icon } from '#design/icons/icon';
import { VisuallyHidden } from '#design/visually-hidden';
import { cardOfferCode, seasonOfferCodeOf } from '#records/offers/offer-codes';
import { isGivenBack, type Ticket } from '#records/tickets/ticket';
import { validTrains } from '#records/trains/train-categories';
import { seasonOffers } from '#store/tables/season-offer-tables';
import { useRows } from '#store/use-rows';
import { offerNameOf } from '#tickets/texts/offer-name';
import { periodText } from '#tickets/texts/period-text';
import { useRouteText } from '#tickets/texts/use-route-text';
import { seasonValidity } from '#tickets/ticket-rules';
import { waysOf } from '#tickets/ticket-ways';
import styles from '#wallet/lists/ticket-card.module.css';

const states = {
  now: { text: 'ticketActive', icon: 'check' },
  later: { text: 'ticketNotActiveYet', icon: 'time' },
  over: { text: 'ticketInactive', icon: 'x' },
} as const;

/** Whose a season ticket is, until when it is valid or, before that, from when; then where, and on which trains. */
export function SeasonTicketFacts({ ticket }: { ticket: Ticket }) {
  const { validFrom, validTo } = ticket;
  const soldBy = seasonOfferCodeOf(ticket);
  const offers = useRows(seasonOffers);
  const offer = offers.find(({ code }) => code === soldBy);
  // Parents hold those of their children, too.
  const title = [offerNameOf(ticket, offers), ticket.travelerName].filter(Boolean).join(' · ');
  const trains = validTrains(offer?.trainsCategories ?? []);
  const routeText = useRouteText();
  const validity = seasonValidity(ticket, useCurrentMinute());
  const [label, date] =
    validity === 'later' ? (['fromDate', validFrom] as const) : (['untilDate', validTo] as const);
  const state = states[validity];
  return (
    <>
      {title && <span className={styles.name}>{title}</span>}
      <span className={styles.validity}>
        {date && (
          <b>
            <small>{t(label)}</small> {formatShortDate(date)}
          </b>
        )}
        {!isGivenBack(ticket) && (
          <span className={styles.state} data-valid={validity === 'now'}>
            <Icon name={state.icon} />
            {t(state.text)}
          </span>
        )}
      </span>
      {soldBy !== cardOfferCode && <span>{routeText(waysOf(ticket)[0]) || t('anyRoute')}</span>}
      <span className={styles.holds}>
        <span>{periodText(ticket)}</span>
        {trains.length > 0 && (
          <span className={styles.trains}>
            <VisuallyHidden>{t('seasonValidTrainCategories')}</VisuallyHidden>
            {trains.map((category) => (
              <TrainBadge key={category} category={category} />
            ))}
          </span>
        )}
      </span>
    </>
  );
}
