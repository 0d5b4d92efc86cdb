/*
 * Draws one month as a grid with a row for each week and a cell for each day. Which days are
 * chosen, reachable or selectable comes from outside through the props, which `CalendarMonth`
 * hands on to its cells unchanged; nothing is kept here. Presses and keys go back out through the
 * callbacks.
 */
import type { KeyboardEvent } from 'react';
import { t } from '#core/texts/translations';
import { formatMonth, formatMonthAndYear, formatWeekdayDayMonth } from '#core/time/date-texts';
import { timeOnDay } from '#core/time/warsaw-time';
import { isDayBetween, type Month, weeksOf } from './calendar-days';
import styles from './calendar-month.module.css';

type Day = Temporal.PlainDate;

export interface DayMarks {
  /** The chosen day, or the first one of a chosen range. */
  readonly start: Day;
  /**
   * The last day of a range, itself included. Without it the start is also the end, and one day is
   * marked.
   */
  readonly end?: Day | undefined;
  readonly isSelectable: (day: Day) => boolean;
}

interface DaysProps extends DayMarks {
  today: Day;
  /** The one day that the Tab key finds. */
  reached: Day;
  onPress: (day: Day) => void;
  /**
   * Gets the keys pressed on a day, except Enter and the space bar, which press it.
   */
  onKeyDown: (event: KeyboardEvent) => void;
}

/**
 * The year is left out while it is the current one.
 */
export function MonthTitle({ month, today }: { month: Month; today: Day }) {
  const time = timeOnDay(month.firstDay);
  return (
    <h3 className={styles.title}>
      {month.firstDay.year === today.year ? formatMonth(time) : formatMonthAndYear(time)}
    </h3>
  );
}

/**
 * The days before the first shown one are filled by a single empty cell: a month that begins on a
 * Thursday gets one over three columns, so that its 1st stands fourth.
 */
export function CalendarMonth({ month, ...days }: DaysProps & { month: Month }) {
  const { firstDay } = month;
  return (
    // biome-ignore lint/a11y/noNoninteractiveElementToInteractiveRole: its cells are what is chosen
    <table role="grid" className={styles.days} aria-label={formatMonthAndYear(timeOnDay(firstDay))}>
      {/* A single week may be cut short on both sides. */}
      <colgroup span={7} />
      <tbody>
        {weeksOf(month).map((week, place) => (
          <tr key={week[0]?.day}>
            {place === 0 && firstDay.dayOfWeek > 1 && <td colSpan={firstDay.dayOfWeek - 1} />}
            {week.map((day) => (
              <CalendarDay key={day.day} day={day} {...days} />
            ))}
          </tr>
        ))}
      </tbody>
    </table>
  );
}

function CalendarDay({ day, today, reached, ...props }: DaysProps & { day: Day }) {
  const { start, end = start, isSelectable, onPress, onKeyDown } = props;
  const isToday = day.equals(today);
  const isEnabled = isSelectable(day);
  // A table cell can't be disabled, and `aria-disabled` only tells of it, so the press itself has
  // to check.
  const press = () => isEnabled && onPress(day);
  return (
    <td
      // biome-ignore lint/a11y/noNoninteractiveElementToInteractiveRole: see above
      role="gridcell"
      className={styles.day}
      tabIndex={day.equals(reached) ? 0 : -1}
      aria-label={`${formatWeekdayDayMonth(timeOnDay(day))}${isToday ? ` ${t('today')}` : ''}`}
      aria-description={isEnabled ? t('sHintToSelect') : undefined}
      aria-selected={isDayBetween(day, start, end)}
      aria-disabled={!isEnabled}
      data-note={isToday ? t('todayInCalendar') : undefined}
      data-start={day.equals(start)}
      data-end={day.equals(end)}
      onClick={press}
      onKeyDown={(event) => {
        if (event.key !== 'Enter' && event.key !== ' ') return onKeyDown(event);
        // Otherwise the space bar would scroll the page as well.
        event.preventDefault();
        press();
      }}
    >
      {day.day}
    </td>
  );
}
