/*
 * Shows the first and the last day of a season ticket and lets the traveller pick another first
 * day. What it shows comes from the form's draft, and a pick goes back through `change` as
 * firstDay, from which the draft follows anew. Where the hours matter, a line names the weekday
 * and hour of both ends.
 */
import type { TextKey } from '#core/texts/text-keys';
import { t } from '#core/texts/translations';
import { formatDayOrDate, formatShortDayDate } from '#core/time/date-texts';
import { formatHourMinute, timeOnDay, type VxcDateTime } from '#core/time/warsaw-time';
import { pickTravelDates } from '#design/calendar/pick-travel-dates';
import { useOpening } from '#design/feedback/opening';
import { Icon } from '#design/icons/icon';
import { lastSeasonDay } from '#records/offers/season-days';
import styles from './first-day-field.module.css';
import type { SeasonForm } from './use-season-form';

const dayNames = [
  'onDayName.day1',
  'onDayName.day2',
  'onDayName.day3',
  'onDayName.day4',
  'onDayName.day5',
  'onDayName.day6',
  'onDayName.day7',
] as const;

interface Props {
  form: SeasonForm;
  /** Tells from when until when it holds, where the hours matter. */
  hours: TextKey | undefined;
}

/** From when until when the ticket is good. Only the first day is chosen, and the last one follows from it. */
export function FirstDayField({ form, hours }: Props) {
  const { travel, firstDays, lastDay, change } = form;
  const { departure, offer } = travel;
  const { isOpen, open } = useOpening(async () => {
    const picked = await pickTravelDates({
      title: t('firstDay'),
      firstDate: departure,
      lastSelectableDay: lastOf(firstDays),
      periods: firstDays.map((day) => ({ from: timeOnDay(day), to: timeOnDay(day) })),
      lastDayOf: (day) => offer && lastSeasonDay(offer, day),
    });
    // The change builds on the latest choice, not on the one from when the calendar opened. Only
    // the date is kept, because the draft sets the hour: the present one for today, midnight for a
    // later day.
    if (picked) change((latest) => ({ ...latest, firstDay: picked.firstDate.toPlainDate() }));
  });
  // This has to stay below useOpening, since hooks must run in the same order at every drawing.
  if (!lastDay) return null;
  const end = timeOnDay(lastDay, '23:59');
  return (
    <div>
      <div className={styles.days}>
        <button type="button" aria-haspopup="dialog" aria-expanded={isOpen} onClick={open}>
          <small>{t('firstDay')}</small> <b>{formatShortDayDate(departure)}</b>
        </button>
        <p>
          <small>{t('lastDay')}</small> <b>{formatDayOrDate(end)}</b>
        </p>
      </div>
      {hours && (
        <p className={styles.hours}>
          <Icon name="time" />
          {t(hours, {
            startDay: dayName(departure),
            startHour: formatHourMinute(departure),
            endDay: dayName(end),
            endHour: formatHourMinute(end),
          })}
        </p>
      )}
    </div>
  );
}

/**
 * Takes the last entry for the latest day, so the days have to be ascending. An empty list gives
 * undefined.
 */
function lastOf(days: readonly Temporal.PlainDate[]): VxcDateTime | undefined {
  const last = days.at(-1);
  return last && timeOnDay(last);
}

function dayName({ dayOfWeek }: VxcDateTime): string {
  // dayOfWeek runs from 1 for Monday to 7 for Sunday, so Monday finds index 0.
  return t(dayNames[dayOfWeek - 1] ?? dayNames[0]);
}
