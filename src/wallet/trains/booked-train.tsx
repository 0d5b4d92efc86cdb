import { Fragment } from 'react';
import { fromTo } from '#core/texts/from-to';
import { t } from '#core/texts/translations';
import { isSameDay } from '#core/time/calendar-day';
import { formatShortWeekday } from '#core/time/date-texts';
import { formatHourMinute, type VxcDateTime } from '#core/time/warsaw-time';
import { TrainName } from '#design/cards/train-name';
import { MessageBox } from '#design/feedback/message-box';
import { Icon } from '#design/icons/icon';
import { VisuallyHidden } from '#design/visually-hidden';
import { isReplacementBus } from '#records/connections/replacement-bus';
import type { TicketSection } from '#records/tickets/ticket-section';
import { useStationName } from '#store/use-station-name';
import styles from './booked-train.module.css';
import { rideText } from './ride-text';
import { numberText, useSeatTexts } from './seat-texts';
import { byCarriage, seatLabel } from './train-places';

interface Props {
  section: TicketSection;
  /** The day that its card has told. */
  day: VxcDateTime | undefined;
}

/** One train on a card of what was bought, as it was planned: when it leads where, and the places in it. */
export function BookedTrain({ section, day }: Props) {
  const nameOf = useStationName();
  const { trainNo, trainCategory, dateStart, dateEnd } = section;
  const [from, to] = [nameOf(section.stationFromCode), nameOf(section.stationToCode)];
  const isBus = isReplacementBus({ category: trainCategory, trainNumber: trainNo });
  return (
    <div className={styles.train}>
      <div className={styles.trip}>
        <p className={styles.times}>
          <VisuallyHidden>{t('departure')}</VisuallyHidden> <Time time={dateStart} day={day} />
          <Icon name="right" />
          <VisuallyHidden>{t('arrival')}</VisuallyHidden> <Time time={dateEnd} day={dateStart} />
        </p>
        <p className={styles.name}>
          <TrainName section={section} /> <small>{rideText(section)}</small>
        </p>
        <p className={styles.stations}>{fromTo(from, to)}</p>
      </div>
      <Places section={section} />
      {isBus && <MessageBox level="error" text={t('zkaWarning', { from, to })} />}
    </div>
  );
}

/** With its day of the week where that is another one than the day before it. */
function Time({ time, day }: { time: VxcDateTime | undefined; day: VxcDateTime | undefined }) {
  if (!time) return null;
  return (
    <span>
      <time>{formatHourMinute(time)}</time>
      {day && !isSameDay(day, time) && <small> {formatShortWeekday(time)}</small>}
    </span>
  );
}

/** Carriage, seats and class, below one another on all cards. */
function Places({ section: { seats, carriageClass } }: { section: TicketSection }) {
  const textsOf = useSeatTexts();
  const carriages = byCarriage(seats);
  return (
    <dl className={styles.places}>
      {carriages.map((row) => {
        const { locations, compartments } = textsOf(row);
        // Of many seats that lie differently, nobody could tell which is which.
        const isClear = row.length <= 2 || locations.length === 1;
        // No line begins with a dot.
        const details = [...(isClear ? locations : []), ...compartments].join('\u00a0· ');
        return (
          <Fragment key={row[0]?.carriageNo}>
            <div>
              <dt>{t('carriageNo')}</dt>
              <dd>{numberText(row[0]?.carriageNo)}</dd>
            </div>
            <div>
              <dt>{seatLabel(row)}</dt>
              <dd>
                {row.map(({ seatNo }) => numberText(seatNo)).join(', ')} {details && <small>{details}</small>}
              </dd>
            </div>
          </Fragment>
        );
      })}
      {carriages.length === 0 && (
        <div className={styles.noPlace}>
          <dt>{seatLabel(seats)}</dt>
          <dd>
            <small>{t('sPlaceKindNoSeatsGuaranteed')}</small>
          </dd>
        </div>
      )}
      <div className={styles.class}>
        <dt>{t('ticketClass')}</dt>
        <dd>{t(carriageClass === 1 ? 'ticketClassFirst' : 'ticketClassSecond')}</dd>
      </div>
    </dl>
  );
}
