import { t } from '#core/texts/translations';
import { formatWeekdayDayMonth } from '#core/time/date-texts';
import { formatHourMinute } from '#core/time/warsaw-time';
import { mainTicketsOrReservations, type TicketGroup } from '#records/tickets/ticket-group';
import { seasonOffers } from '#store/tables/season-offer-tables';
import { useRows } from '#store/use-rows';
import { offerNameOf } from '#tickets/texts/offer-name';
import { periodText } from '#tickets/texts/period-text';
import { useRouteText } from '#tickets/texts/use-route-text';
import { waysOfAll } from '#tickets/ticket-ways';
import styles from './returns.module.css';

/** Which journey it is about, or which season ticket, and whose. */
export function ReturnHeading({ purchase }: { purchase: TicketGroup }) {
  const routeText = useRouteText();
  const offers = useRows(seasonOffers);
  const tickets = mainTicketsOrReservations(purchase);
  const [ticket] = tickets;
  const [there] = waysOfAll(tickets);
  if (!ticket) return null;
  const isSeason = ticket.variant === 'season';
  const departure = there?.[0]?.dateStart;
  const time = isSeason
    ? periodText(ticket)
    : departure && `${formatWeekdayDayMonth(departure)}, ${formatHourMinute(departure)}`;
  return (
    <header className={styles.heading}>
      <h2>{isSeason ? offerNameOf(ticket, offers) : routeText(there)}</h2>
      <p>{[time, ticket.travelerName || t('bearerTicket')].filter(Boolean).join(' · ')}</p>
    </header>
  );
}
