import type { ReactNode } from 'react';
import { t } from '#core/texts/translations';
import { formatShortDayDate } from '#core/time/date-texts';
import { timeOnDay } from '#core/time/warsaw-time';
import styles from './chosen-date.module.css';

interface Props {
  /** Which of two it is. */
  label?: string;
  /** Missing until it is chosen. */
  day: Temporal.PlainDate | undefined;
  /** Whether the next tap in the calendar changes this one and not the other. */
  isNext?: boolean;
  /** Makes it the next one. */
  onPress?: () => void;
  /** Its time. */
  children: ReactNode;
}

/** A day that is being chosen in a calendar. */
export function ChosenDate({ label, day, isNext, onPress, children }: Props) {
  const content = (
    <>
      {label && <small>{label}</small>} <b>{day ? formatShortDayDate(timeOnDay(day)) : t('whichDay')}</b>
    </>
  );
  return (
    <div className={styles.date} data-next={isNext}>
      {onPress ? (
        <button type="button" aria-pressed={isNext} onClick={onPress}>
          {content}
        </button>
      ) : (
        <div className={styles.only}>{content}</div>
      )}
      {children}
    </div>
  );
}
