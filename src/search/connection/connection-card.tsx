import { memo, useEffect, useRef } from 'react';
import { t, useTranslations } from '#core/texts/translations';
import { formatDuration } from '#core/time/duration';
import { ConnectionTimes } from '#design/cards/connection-times';
import { TextBadge } from '#design/cards/text-badge';
import { ChosenTick } from '#design/choices/chosen-tick';
import { showNotice } from '#design/feedback/notices';
import { AvailabilityBadge } from '#journey/availability/availability-badge';
import { useFullness } from '#journey/availability/use-fullness';
import { ChangesLine, EndsLine, OtherStationsLine } from '#journey/connection/stations-line';
import { TrainLine } from '#journey/connection/train-line';
import { PriceCell } from '#journey/pricing/price-cell';
import { type Connection, innerLegs } from '#records/connections/connection';
import { placeKindCodes } from '#records/trains/place';
import type { ConnectionPrice } from '#travel/pricing/connection-prices';
import { seatPrice, seatPriceTypes } from '#travel/pricing/seat-line';
import { changesText, connectionAloud } from '#travel/texts/connection-aloud';
import { hasOtherStation, runsAsAsked } from '#travel/texts/connection-facts';
import type { TravelRoute } from '#travel/travel';
import styles from './connection-card.module.css';

interface Props {
  connection: Connection;
  /** What was asked for. */
  route: TravelRoute;
  price: ConnectionPrice;
  /** Whether a seat is priced, or the kind of berth that was searched for. */
  placeKind?: number;
  /** Those that the traveller can take; both where none is named. */
  classes?: readonly number[] | undefined;
  isChosen: boolean;
  isFastest: boolean;
  isCheapest: boolean;
  /** Whether what its special prices are called sets it apart from others. */
  tellsPriceTypes: boolean;
  onChoose: (connection: Connection) => void;
}

const bothClasses = [1, 2];

/** A connection to choose, as a line of a timetable: times down the left edge, prices down the right one. */
export const ConnectionCard = memo(function ConnectionCard(props: Props) {
  const {
    connection,
    route,
    price,
    placeKind = placeKindCodes.seat,
    classes = bothClasses,
    isChosen,
    isFastest,
    isCheapest,
    tellsPriceTypes,
    onChoose,
  } = props;
  // What is in `memo` isn't drawn anew with the rest of the app when its texts change.
  useTranslations();
  const isWaiting = price === 'loading';
  const hasChanges = innerLegs(connection).length > 0;
  const fullness = useFullness(connection);
  const [second, first] = [seatPrice(price, 2, placeKind), seatPrice(price, 1, placeKind)];
  const isBerth = placeKind !== placeKindCodes.seat;
  const priceTypes = (tellsPriceTypes && seatPriceTypes(price, placeKind)) || [];
  // That both classes are full, or have to be asked for, is told once.
  const isToldOnce = first === second && (first === 'full' || first === 'unknown');
  const aloud = [
    connectionAloud(connection),
    isFastest && t('sConnectionFastest'),
    isCheapest && t('sConnectionCheapest'),
    ...priceTypes,
  ];

  const takeNoticeBack = useRef<() => void>(undefined);
  useEffect(() => {
    if (!isWaiting) return undefined;
    // The price is there now, or the card is gone.
    return () => {
      takeNoticeBack.current?.();
      takeNoticeBack.current = undefined;
    };
  }, [isWaiting]);
  const choose = () => {
    if (!isWaiting) onChoose(connection);
    else takeNoticeBack.current ??= showNotice({ level: 'error', text: t('waitForPrices') });
  };

  const trains = <TrainLine connection={connection} />;
  const badge = fullness && <AvailabilityBadge level={fullness} />;
  return (
    <button
      type="button"
      className={styles.card}
      data-waiting={isWaiting}
      aria-description={t('sHintToSelect')}
      aria-pressed={isChosen}
      onClick={choose}
    >
      <span className={styles.line}>
        <ConnectionTimes connection={connection} label={aloud.filter(Boolean).join(' ')} />
        {!isBerth && classes.includes(2) && <PriceCell travelClass={2} price={second} />}
      </span>
      <span className={styles.line}>
        <span className={styles.duration} aria-hidden="true">
          <b>{formatDuration(connection.durationMinutes)}</b> {changesText(connection)}
        </span>
        {!isBerth && !isToldOnce && classes.includes(1) && <PriceCell travelClass={1} price={first} />}
        {/* Here its longer name has room. */}
        {isBerth && <PriceCell travelClass={2} placeKind={placeKind} price={second} />}
      </span>
      {hasChanges && trains}
      <span className={styles.line}>
        {hasChanges ? <ChangesLine connection={connection} /> : trains}
        {second !== 'full' && badge}
      </span>
      {hasOtherStation(connection) ? (
        <OtherStationsLine connection={connection} />
      ) : (
        !runsAsAsked(connection, route) && <EndsLine connection={connection} />
      )}
      <span className={styles.marks} aria-hidden="true">
        {isFastest && <TextBadge>{t('fastestTrain')}</TextBadge>}
        {isCheapest && <TextBadge>{t('cheapestTrain')}</TextBadge>}
        {priceTypes.map((type) => (
          <TextBadge key={type}>{type}</TextBadge>
        ))}
      </span>
      {isChosen && <ChosenTick />}
    </button>
  );
});
