import { fromTo } from '#core/texts/from-to';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { formatShortDate } from '#core/time/date-texts';
import { formatHourMinute } from '#core/time/warsaw-time';
import { TrainBadge } from '#design/cards/train-badge';
import { Icon } from '#design/icons/icon';
import { VisuallyHidden } from '#design/visually-hidden';
import { cardOfferCode } from '#records/offers/offer-codes';
import { isReturned, type Ticket } from '#records/tickets/ticket';
import { trainCategories } from '#records/trains/train-categories';
import { seasonOffers } from '#store/tables/season-offer-tables';
import { useRows } from '#store/use-rows';
import { useStationName } from '#store/use-station-name';
import { offerNameOf } from '#tickets/offer-name';
import { seasonValidity } from '#tickets/ticket-rules';
import { waysOf } from '#tickets/ticket-ways';
import styles from './ticket-card.module.css';

const states = {
  now: { text: 'ticketActive', icon: 'check' },
  later: { text: 'ticketNotActiveYet', icon: 'time' },
  over: { text: 'ticketInactive', icon: 'x' },
} as const;

/** Until when a season ticket is valid or, before that, from when; then where, and on which trains. */
export function SeasonTicketFacts({ ticket }: { ticket: Ticket }) {
  const { offerCode, validFrom, validTo } = ticket;
  const offers = useRows(seasonOffers);
  const offer = offers.find(({ code }) => code === offerCode);
  const title = offerNameOf(ticket, offers);
  // A ticket that begins in the course of this minute is valid already for whoever has just bought it.
  const validity = seasonValidity(ticket, useCurrentMinute().add({ seconds: 59 }));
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
        {!isReturned(ticket) && (
          <span className={styles.state} data-valid={validity === 'now'}>
            <Icon name={state.icon} />
            {t(state.text)}
          </span>
        )}
      </span>
      {offerCode !== cardOfferCode && <Route ticket={ticket} />}
      <span className={styles.holds}>
        <span>{periodText(ticket)}</span>
        {offer && offer.trainsCategories.length > 0 && (
          <>
            <VisuallyHidden>{t('seasonValidTrainCategories')}</VisuallyHidden>
            {inOrder(offer.trainsCategories).map((category) => (
              <TrainBadge key={category} category={category} />
            ))}
          </>
        )}
      </span>
    </>
  );
}

function Route({ ticket }: { ticket: Ticket }) {
  const nameOf = useStationName();
  const [way] = waysOf(ticket);
  const [first, last] = [way?.[0], way?.at(-1)];
  return (
    <span>
      {first && last ? fromTo(nameOf(first.stationFromCode), nameOf(last.stationToCode)) : t('anyRoute')}
    </span>
  );
}

/** The hours matter only where it isn't valid for whole days. */
/** From when until when a season ticket is valid. */
export function periodText({ validFrom, validTo }: Ticket): string {
  const ends = [validFrom, validTo].flatMap((time) => time ?? []);
  const hours = ends.map(formatHourMinute);
  const isForWholeDays = hours.join() === '00:00,23:59';
  const texts = ends.map((time, place) =>
    isForWholeDays ? formatShortDate(time) : `${formatShortDate(time)}, ${hours[place]}`,
  );
  return fromTo(...texts);
}

/** The operator's own trains first. */
function inOrder(categories: readonly string[]): readonly string[] {
  const own = trainCategories.filter((category) => categories.includes(category));
  return [...new Set([...own, ...categories])];
}
