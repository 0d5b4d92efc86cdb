import { memo, useEffect, useRef } from 'react';
import { VisuallyHidden } from 'react-aria-components/VisuallyHidden';
import { t, useTranslations } from '#core/texts/translations';
import { formatDuration } from '#core/time/duration';
import { formatHourMinute } from '#core/time/warsaw-time';
import { TextBadge } from '#design/cards/text-badge';
import { MessageBox } from '#design/feedback/message-box';
import { showNotice } from '#design/feedback/notices';
import { Icon } from '#design/icons/icon';
import { PriceCell } from '#journey/pricing/price-cell';
import { type Connection, innerLegs } from '#records/connections/connection';
import type { ConnectionPrice } from '#travel/pricing/connection-prices';
import { seatLine } from '#travel/pricing/seat-line';
import { changesText, connectionAloud } from './connection-aloud';
import styles from './connection-card.module.css';
import { daysUnderway, hasOtherStation } from './connection-facts';
import { RouteLine } from './route-line';
import { TrainLine } from './train-line';

interface Props {
  connection: Connection;
  price: ConnectionPrice;
  isChosen: boolean;
  isFastest: boolean;
  isCheapest: boolean;
  onChoose: (connection: Connection) => void;
}

/** A connection to choose, with all that speaks for it or against it. Its button lies over the whole card. */
export const ConnectionCard = memo(function ConnectionCard(props: Props) {
  const { connection, price, isChosen, isFastest, isCheapest, onChoose } = props;
  // What is in `memo` isn't drawn anew with the rest of the app when its texts change.
  useTranslations();
  const isWaiting = price === 'loading';
  const days = daysUnderway(connection);
  const spokenMarks = [isFastest && t('sConnectionFastest'), isCheapest && t('sConnectionCheapest')];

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

  return (
    <div className={styles.card} data-waiting={isWaiting} data-chosen={isChosen}>
      <button
        type="button"
        className={styles.summary}
        aria-description={t('sHintToSelect')}
        aria-pressed={isChosen}
        onClick={choose}
      >
        <VisuallyHidden elementType="span">
          {[connectionAloud(connection), ...spokenMarks].filter(Boolean).join(' ')}
        </VisuallyHidden>
        <span className={styles.times} aria-hidden="true">
          {formatHourMinute(connection.departure)}
          <Icon name="right" />
          {formatHourMinute(connection.arrival)}
          {days > 0 && <sup>+{days}</sup>}
        </span>
        <span className={styles.duration} aria-hidden="true">
          {formatDuration(connection.durationMinutes)}
        </span>
        <span className={styles.changes} aria-hidden="true">
          {innerLegs(connection).length > 0 && <Icon name="transfer" />}
          {changesText(connection)}
        </span>
        <span className={styles.marks} aria-hidden="true">
          {isFastest && <TextBadge>{t('fastestTrain')}</TextBadge>}
          {isCheapest && <TextBadge>{t('cheapestTrain')}</TextBadge>}
        </span>
      </button>
      {hasOtherStation(connection) && (
        <MessageBox level="error" text={t('stationChangedToMetastationWarning')} />
      )}
      <RouteLine legs={connection.legs} />
      <TrainLine connection={connection} />
      <div className={styles.prices}>
        {([2, 1] as const).map((travelClass) => (
          <PriceCell
            key={travelClass}
            travelClass={travelClass}
            line={seatLine(price, travelClass)}
            isLoading={isWaiting}
          />
        ))}
      </div>
    </div>
  );
});
