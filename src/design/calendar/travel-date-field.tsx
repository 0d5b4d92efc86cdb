import { VisuallyHidden } from 'react-aria-components/VisuallyHidden';
import { t } from '#core/texts/translations';
import { formatShortDayDate, formatWeekdayDayMonth } from '#core/time/date-texts';
import { formatHourMinute, type VxcDateTime } from '#core/time/warsaw-time';
import { SummaryField } from '#design/fields/summary-field';
import { Icon } from '#design/icons/icon';
import type { IconName } from '#design/icons/icons';
import { type DateQuestion, pickTravelDates } from './pick-travel-dates';
import styles from './travel-date-field.module.css';

interface Props extends Omit<DateQuestion, 'title' | 'firstSelectableDay'> {
  label?: string;
  onDatesChanged: (firstDate: VxcDateTime, secondDate: VxcDateTime | undefined) => void;
}

/** Shows when a travel begins, and when it comes back or ends where that is known, and lets both be changed. */
export function TravelDateField({ label = t('when'), onDatesChanged, ...question }: Props) {
  const { firstDate, secondDate, withTime = false } = question;
  const change = async () => {
    const dates = await pickTravelDates({ ...question, title: t(withTime ? 'dateAndHour' : 'date') });
    if (dates) onDatesChanged(dates.firstDate, dates.secondDate);
  };
  return (
    <SummaryField label={label} onChange={change}>
      <DateRow
        icon={secondDate ? 'to' : 'calendar'}
        date={firstDate}
        spokenDate={t('sDepartureDate', { date: formatWeekdayDayMonth(firstDate) })}
        withTime={withTime}
      />
      {secondDate && (
        <DateRow
          icon="from"
          date={secondDate}
          spokenDate={t('sReturnDate', { date: formatWeekdayDayMonth(secondDate) })}
          withTime={withTime}
        />
      )}
    </SummaryField>
  );
}

interface RowProps {
  icon: IconName;
  date: VxcDateTime;
  spokenDate: string;
  withTime: boolean;
}

function DateRow({ icon, date, spokenDate, withTime }: RowProps) {
  return (
    <span className={styles.row}>
      <Icon name={icon} />
      <span aria-hidden="true">{formatShortDayDate(date)}</span>
      <VisuallyHidden elementType="span">{spokenDate}</VisuallyHidden>
      {withTime && (
        <>
          <Icon name="time" />
          {formatHourMinute(date)}
        </>
      )}
    </span>
  );
}
