import { memo } from 'react';
import { formatPrice } from '#core/format-price';
import { t, translatePlural, useTranslations } from '#core/texts/translations';
import { isSameDay } from '#core/time/calendar-day';
import { formatShortDayDate, formatWeekdayDayMonth } from '#core/time/date-texts';
import { formatDuration } from '#core/time/duration';
import { formatHourMinute, minutesBetween, type VxcDateTime } from '#core/time/warsaw-time';
import { PriceText } from '#design/cards/price-text';
import { TrainBadge } from '#design/cards/train-badge';
import { daysUnderway } from '#records/connections/connection';
import { placeKindCodes } from '#records/trains/place';
import { classText } from '#travel/texts/class-text';
import styles from './found-train-card.module.css';
import type { ClassPrice, FoundTrain } from './found-trains';

interface Props {
  train: FoundTrain;
  /** The day that was asked for. Only another one is told. */
  day: VxcDateTime;
  /** Which end is the news: the one that was left open. */
  news: 'from' | 'to';
  /** Whether its connection is being looked for. */
  isBusy: boolean;
  onChoose: (train: FoundTrain) => void;
}

/** A train that somebody may just want to get on, with what it costs. */
export const FoundTrainCard = memo(function FoundTrainCard({ train, day, news, isBusy, onChoose }: Props) {
  // What is in `memo` isn't drawn anew with the rest of the app when its texts change.
  useTranslations();
  const { number, category, from, to, prices } = train;
  const days = daysUnderway({ departure: from.time, arrival: to.time });
  return (
    <button
      type="button"
      className={styles.card}
      aria-description={t('sHintToSelect')}
      aria-busy={isBusy}
      onClick={() => onChoose(train)}
    >
      <span className={styles.line}>
        <b className={styles.news}>{train[news].name}</b>
        <PriceLine price={prices[0]} />
      </span>
      <span className={styles.line}>
        <span className={styles.quiet}>
          {!isSameDay(from.time, day) && <b>{formatShortDayDate(from.time)} </b>}
          {news === 'to' ? t('fromStation', { station: from.name }) : t('toStation', { station: to.name })}
        </span>
        <PriceLine price={prices[1]} />
      </span>
      <span className={`${styles.line} ${styles.run}`} role="img" aria-label={runAloud(train, days)}>
        <span>
          <b>
            {formatHourMinute(from.time)} › {formatHourMinute(to.time)}
            {days > 0 && <sup> +{days}</sup>}
          </b>
          <span className={styles.quiet}>{formatDuration(minutesBetween(from.time, to.time))}</span>
        </span>
        <span>
          <TrainBadge category={category} /> {number || ''}
        </span>
      </span>
    </button>
  );
});

const pricesAloud = {
  1: 'sConnectionSearchResultClass1Price',
  2: 'sConnectionSearchResultClass2Price',
} as const;

function PriceLine({ price }: { price: ClassPrice | undefined }) {
  if (!price) return <span className={styles.price} />;
  const { travelClass } = price;
  const text = formatPrice(price.price);
  return (
    <span className={styles.price} role="img" aria-label={t(pricesAloud[travelClass], { price: text })}>
      {classText({ placeKind: placeKindCodes.seat, travelClass })}{' '}
      <b>
        <PriceText price={text} />
      </b>
    </span>
  );
}

/** When it runs, in one breath. */
function runAloud({ number, category, from, to }: FoundTrain, days: number): string {
  const arrival = formatHourMinute(to.time);
  const run = t('sConnectionSearchResult', {
    startHour: formatHourMinute(from.time),
    endHour: days > 0 ? `${arrival} ${translatePlural('sDaysLater.days', days)}` : arrival,
    duration: formatDuration(minutesBetween(from.time, to.time), { isSpoken: true }),
    trainNo: `${category} ${number}`,
  });
  return `${formatWeekdayDayMonth(from.time)}. ${run}`;
}
