import { t, translatePlural } from '#core/texts/translations';
import { isSameDay } from '#core/time/calendar-day';
import { useCurrentMinute } from '#core/time/current-minute';
import {
  formatShortDayDate,
  formatShortMonth,
  formatShortWeekday,
  formatWeekdayDayMonth,
  isInNearMonths,
} from '#core/time/date-texts';
import { formatHourMinute, type VxcDateTime } from '#core/time/warsaw-time';
import { TrainBadge } from '#design/cards/train-badge';
import { Icon } from '#design/icons/icon';
import { VisuallyHidden } from '#design/visually-hidden';
import type { TicketGroup } from '#records/tickets/ticket-group';
import { useStationName } from '#store/use-station-name';
import { companionsOf, tripsOf } from '#tickets/purchase-facts';
import type { TicketWay } from '#tickets/ticket-ways';
import styles from './ticket-card.module.css';

const signs = {
  person: { icon: 'person', text: 'sTicketSummaryTicketType.amount' },
  dog: { icon: 'pet', text: 'sAdditionalTickets.dogs' },
  baggage: { icon: 'bag', text: 'sAdditionalTickets.baggage' },
  bike: { icon: 'bike', text: 'sAdditionalTickets.bikes' },
} as const;

/** When a journey leads where, by which trains, and who is along. */
export function JourneyFacts({ purchase }: { purchase: TicketGroup }) {
  const trips = tripsOf(purchase);
  const departure = trips[0]?.[0]?.dateStart;
  const trains = trips.flat().map(({ trainCategory }) => trainCategory);
  return (
    <>
      {departure && <Day departure={departure} />}
      {trips.map((trip, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the trips of a ticket stay in their order
        <Trip key={place} trip={trip} previousDay={trips[place - 1]?.[0]?.dateStart} />
      ))}
      <span className={styles.holds}>
        {[...new Set(trains)].map((category) => (
          <TrainBadge key={category} category={category} />
        ))}
        {companionsOf(purchase).map(([companion, count]) => (
          <span key={companion}>
            <Icon name={signs[companion].icon} />
            <span aria-hidden="true">{count}</span>
            <VisuallyHidden>{translatePlural(signs[companion].text, count)}</VisuallyHidden>
          </span>
        ))}
      </span>
    </>
  );
}

/** Stands alone at the edge, so that a glance down the list finds the journey. */
function Day({ departure }: { departure: VxcDateTime }) {
  const minute = useCurrentMinute();
  return (
    <span className={styles.day}>
      <VisuallyHidden>{formatWeekdayDayMonth(departure)} </VisuallyHidden>
      <span aria-hidden="true">
        <b>{departure.day}</b>
        {formatShortMonth(departure)}
      </span>
      {isSameDay(departure, minute) ? (
        <strong>{t('today')}</strong>
      ) : isInNearMonths(departure, minute) ? (
        <span aria-hidden="true">{formatShortWeekday(departure)}</span>
      ) : (
        <span>{departure.year}</span>
      )}
    </span>
  );
}

interface TripProps {
  trip: TicketWay;
  /** Of the trip before, where there is one. */
  previousDay: VxcDateTime | undefined;
}

function Trip({ trip, previousDay }: TripProps) {
  const nameOf = useStationName();
  const [first] = trip;
  const last = trip.at(-1);
  if (!first || !last) return null;
  const { dateStart: departure } = first;
  const { dateEnd: arrival } = last;
  const isLaterDay = departure && previousDay && !isSameDay(departure, previousDay);
  const arrivesLater = departure && arrival && !isSameDay(departure, arrival);
  return (
    <>
      {isLaterDay && <span className={styles.detail}>{formatShortDayDate(departure)}</span>}
      <span className={styles.stop}>
        {departure && <b>{formatHourMinute(departure)}</b>} <span>{nameOf(first.stationFromCode)}</span>
      </span>
      <span className={styles.stop}>
        {arrival && <b>{formatHourMinute(arrival)}</b>}{' '}
        <span>
          {nameOf(last.stationToCode)}
          {arrivesLater && `, ${formatShortWeekday(arrival)}`}
        </span>
      </span>
    </>
  );
}
