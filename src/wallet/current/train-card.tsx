/*
 * Draws one coming train as an item of the strip: its times, platform, seats and way, and a button
 * to its ticket. The planned facts come from the ticket, and a route, once there is one, adds real
 * times and the platform.
 */
import { fromTo } from '#core/texts/from-to';
import { t } from '#core/texts/translations';
import { Icon } from '#design/icons/icon';
import { VisuallyHidden } from '#design/visually-hidden';
import { useStationName } from '#store/use-station-name';
import type { ComingTrain } from '#tickets/coming-trains';
import { openTicket } from '#wallet/open-ticket';
import { useTrainRoutes } from '#wallet/route/train-route';
import { knownAtText } from '#wallet/trains/day-text';
import { Fact, Facts } from '#wallet/trains/facts';
import { numberText } from '#wallet/trains/seat-texts';
import { byCarriage, Platform, seatLabel } from '#wallet/trains/train-places';
import { TrainTime } from '#wallet/trains/train-time';
import styles from './train-card.module.css';

interface Props {
  train: ComingTrain;
  /**
   * Cards out of view stay in the strip but are inert, so neither the keyboard nor a screen reader
   * can reach their buttons.
   */
  isInView: boolean;
}

/** What one looks for on the platform. A tap anywhere on it opens the ticket. */
export function TrainCard({ train, isInView }: Props) {
  const { departure, arrival, section, numbers } = train;
  const nameOf = useStationName();
  // The hook takes and gives a list, here of one. Until there is a route, the planned times stand
  // alone, and the platform also stays away while the route has nothing but planned times.
  const [route] = useTrainRoutes([section]);
  // Carriages and seats are joined in the same order, so that they can be read against each other:
  // seats 21 and 22 in carriage 5 and seat 31 in carriage 6 give "5 · 6" and "21 22 · 31". Without
  // any seats there are no groups, and the class is shown instead.
  const carriages = byCarriage(section.seats);
  // More than two seats, so three or more, mark the card for the styles.
  return (
    <li className={styles.card} data-many={section.seats.length > 2} inert={!isInView}>
      <p className={styles.times}>
        <VisuallyHidden>{t('departure')}</VisuallyHidden>{' '}
        <TrainTime planned={departure} real={route?.from.departure} />
        <Icon name="right" />
        <VisuallyHidden>{t('arrival')}</VisuallyHidden>{' '}
        <TrainTime planned={arrival} real={route?.to.arrival} />
      </p>
      <Facts>
        {route && route.times !== 'planned' && <Platform route={route} />}
        {carriages.length > 0 ? (
          <>
            <Fact label={t('carriageNo')}>
              {carriages.map(([seat]) => numberText(seat?.carriageNo)).join(' · ')}
            </Fact>
            <Fact label={seatLabel(section.seats)}>
              {carriages.map((seats) => seats.map(({ seatNo }) => numberText(seatNo)).join(' ')).join(' · ')}
            </Fact>
          </>
        ) : (
          <Fact label={t('ticketClass')}>
            {t(section.carriageClass === 1 ? 'ticketClassFirst' : 'ticketClassSecond')}
          </Fact>
        )}
      </Facts>
      <p className={styles.way}>
        {fromTo(nameOf(section.stationFromCode), nameOf(section.stationToCode))}
        {route?.knownAt && ` (${t('knownAt', { time: knownAtText(route.knownAt) })})`}
      </p>
      <button type="button" className={styles.open} onClick={() => openTicket(numbers, { train: train.key })}>
        <Icon name="qrCode" />
        {t('viewTicket')}
      </button>
    </li>
  );
}
