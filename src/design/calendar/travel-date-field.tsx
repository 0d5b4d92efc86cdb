/*
 * Shows one or two dates as buttons, and asks for new ones in a sheet when either is pressed. Both
 * dates go into the question whichever button it was; only the day that the first tap changes
 * differs. The answer goes to `onDatesChanged` and isn't kept here, so the buttons show new dates
 * once the parent passes them back in.
 */
import type { ReactNode } from 'react';
import { t } from '#core/texts/translations';
import { formatShortDayDate, formatWeekdayDayMonth } from '#core/time/date-texts';
import { formatHourMinute, type VxcDateTime } from '#core/time/warsaw-time';
import { useOpening } from '#design/feedback/opening';
import { VisuallyHidden } from '#design/visually-hidden';
import { fromTimeText } from './from-time-text';
import { type DateQuestion, pickTravelDates } from './pick-travel-dates';
import styles from './travel-date-field.module.css';

/**
 * The title and the turn are left out because they are set with each press.
 */
interface Props extends Omit<DateQuestion, 'title' | 'next'> {
  label?: string;
  /** That of the button for each date. */
  id?: (way: 'there' | 'back') => string;
  /** Stands below the dates, in the same frame. */
  children?: ReactNode;
  onDatesChanged: (firstDate: VxcDateTime, secondDate: VxcDateTime | undefined) => void;
}

/** Shows when a travel begins, and when it comes back where that is known. Each date opens the calendar to be changed. */
export function TravelDateField({ label = t('when'), id, children, onDatesChanged, ...question }: Props) {
  // Reading these leaves them in `question`, which is handed on whole to the sheet.
  const { firstDate, secondDate, withTime = false } = question;
  // A sheet that is left gives no dates, and then nothing is reported.
  const change = async (next: DateQuestion['next']) => {
    const dates = await pickTravelDates({ ...question, next, title: t(withTime ? 'dateAndHour' : 'date') });
    if (dates) onDatesChanged(dates.firstDate, dates.secondDate);
  };
  return (
    <fieldset className={styles.field} aria-label={label}>
      <DateButton
        id={id?.('there')}
        label={secondDate ? t('tripThere') : label}
        date={firstDate}
        spokenDate={t('sDepartureDate', { date: formatWeekdayDayMonth(firstDate) })}
        withTime={withTime}
        onPress={() => change('first')}
      />
      {secondDate && (
        <DateButton
          id={id?.('back')}
          label={t('tripBack')}
          date={secondDate}
          spokenDate={t('sReturnDate', { date: formatWeekdayDayMonth(secondDate) })}
          withTime={withTime}
          onPress={() => change('second')}
        />
      )}
      {children && <div className={styles.below}>{children}</div>}
    </fieldset>
  );
}

interface ButtonProps {
  id: string | undefined;
  label: string;
  date: VxcDateTime;
  spokenDate: string;
  withTime: boolean;
  /**
   * Settles only after the sheet is answered or left.
   */
  onPress: () => Promise<void>;
}

/**
 * Screen readers get `spokenDate` in place of the short label and date, while the time is read as
 * it is shown: 00:00 as the whole day.
 */
function DateButton({ id, label, date, spokenDate, withTime, onPress }: ButtonProps) {
  const { isOpen, open } = useOpening(onPress);
  return (
    <button id={id} type="button" aria-haspopup="dialog" aria-expanded={isOpen} onClick={open}>
      <small aria-hidden="true">{label}</small>
      <VisuallyHidden>{spokenDate}</VisuallyHidden>
      <b aria-hidden="true">{formatShortDayDate(date)}</b>{' '}
      {withTime && <span>{fromTimeText(formatHourMinute(date))}</span>}
    </button>
  );
}
