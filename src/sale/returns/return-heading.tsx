import { t } from '#core/texts/translations';
import { formatWeekdayDayMonth } from '#core/time/date-texts';
import { formatHourMinute } from '#core/time/warsaw-time';
import type { TicketGroup } from '#records/tickets/ticket-group';
import { seasonOffers } from '#store/tables/season-offer-tables';
import { useRows } from '#store/use-rows';
import { journeyLeft } from '#tickets/purchase-facts';
import { offerNameOf } from '#tickets/texts/offer-name';
import { periodText } from '#tickets/texts/period-text';
import { useWaysText } from '#tickets/texts/use-route-text';
import { waysOfAll } from '#tickets/ticket-ways';
import styles from './returns.module.css';

/**
 * Which journey it is about, or which season ticket, and whose. The screens of a refund give the purchase as it was when they were
 * opened, so that what goes back meanwhile stays in their heading.
 */
export function ReturnHeading({ purchase }: { purchase: TicketGroup }) {
  const waysText = useWaysText();
  const offers = useRows(seasonOffers);
  const tickets = journeyLeft(purchase);
  const [ticket] = tickets;
  const ways = waysOfAll(tickets);
  if (!ticket) return null;
  const isSeason = ticket.variant === 'season';
  const departure = ways[0]?.[0]?.dateStart;
  const time = isSeason
    ? periodText(ticket)
    : departure && `${formatWeekdayDayMonth(departure)}, ${formatHourMinute(departure)}`;
  return (
    <header className={styles.heading}>
      <h2>{isSeason ? offerNameOf(ticket, offers) : waysText(ways)}</h2>
      <p>{[time, ticket.travelerName || t('bearerTicket')].filter(Boolean).join(' · ')}</p>
    </header>
  );
}
