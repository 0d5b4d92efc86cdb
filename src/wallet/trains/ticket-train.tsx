import { useLayoutEffect, useRef } from 'react';
import { t } from '#core/texts/translations';
import { isSameDay } from '#core/time/calendar-day';
import { formatShortWeekday } from '#core/time/date-texts';
import { TrainName } from '#design/cards/train-name';
import { MessageBox } from '#design/feedback/message-box';
import { VisuallyHidden } from '#design/visually-hidden';
import { TrainInformation } from '#extras/train-information/train-information';
import { isReplacementBus } from '#records/connections/replacement-bus';
import { isKnown } from '#records/stations/station-code';
import type { TicketSection } from '#records/tickets/ticket-section';
import { useStationName } from '#store/use-station-name';
import type { TrainRoute } from '#wallet/route/train-route';
import { dayText } from './day-text';
import { rideText } from './ride-text';
import styles from './ticket-train.module.css';
import { TrainPlaces } from './train-places';
import { TrainTime } from './train-time';

interface Props {
  section: TicketSection;
  /** The train before it, which has told the day. */
  before: TicketSection | undefined;
  /** How the train runs now. */
  route: TrainRoute;
  /** Nobody looks for it any more. */
  isOver: boolean;
  /** Whether the ticket opens at it. */
  isFirstShown: boolean;
}

/** One train of a ticket: which it is, when it leads where, and where one sits or lies in it. */
export function TicketTrain({ section, before, route, isOver, isFirstShown }: Props) {
  const nameOf = useStationName();
  const { trainNo, trainCategory, trainEndStation, dateStart, dateEnd } = section;
  const [from, to] = [nameOf(section.stationFromCode), nameOf(section.stationToCode)];
  const isBus = isReplacementBus({ category: trainCategory, trainNumber: trainNo });
  const isNewDay = dateStart && !(before?.dateStart && isSameDay(before.dateStart, dateStart));
  const isOvernight = dateStart && dateEnd && !isSameDay(dateStart, dateEnd);
  const train = useRef<HTMLElement>(null);
  const wasShown = useRef(false);
  // A ticket that is come back to stands where it was left.
  useLayoutEffect(() => {
    if (isFirstShown && !wasShown.current) train.current?.scrollIntoView({ block: 'nearest' });
    wasShown.current = true;
  }, [isFirstShown]);
  return (
    <section ref={train} className={styles.train} data-over={isOver}>
      <h2>
        <TrainName section={section} />{' '}
        <small>
          {isKnown(trainEndStation) && t('trainEndStation', { station: nameOf(trainEndStation) })}
        </small>{' '}
        {isNewDay && <time>{dayText(dateStart)}</time>} <small>{rideText(section)}</small>
      </h2>
      <div className={styles.ends}>
        <p>
          <VisuallyHidden>{t('departure')}</VisuallyHidden>{' '}
          <TrainTime planned={dateStart} real={route.from.departure} /> <span>{from}</span>
        </p>
        <p>
          <VisuallyHidden>{t('arrival')}</VisuallyHidden>{' '}
          <TrainTime planned={dateEnd} real={route.to.arrival} /> {isOvernight && formatShortWeekday(dateEnd)}{' '}
          <span>{to}</span>
        </p>
      </div>
      <TrainPlaces section={section} route={route} />
      {isBus && <MessageBox level="error" text={t('zkaWarning', { from, to })} />}
      <TrainInformation section={section} />
    </section>
  );
}
