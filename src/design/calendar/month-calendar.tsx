import {
  type CSSProperties,
  type KeyboardEvent,
  type Ref,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useMemo,
  useRef,
  useState,
} from 'react';
import { flushSync } from 'react-dom';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { formatShortWeekday } from '#core/time/date-texts';
import { timeOnDay } from '#core/time/warsaw-time';
import { SelectBox } from '#design/fields/select-box';
import { dayByKey, mondayOf, monthName, monthsBetween, nearestDayBetween } from './calendar-days';
import { CalendarMonth, type DayMarks, MonthTitle } from './calendar-month';
import styles from './month-calendar.module.css';
import { useNearMonths } from './near-months';

type Day = Temporal.PlainDate;

interface Props extends DayMarks {
  /** Its `focus` leads to the day that the arrow keys have reached. */
  ref?: Ref<{ focus: () => void }>;
  /** The weeks from the one of this day to that of the last day are shown. */
  first: Day;
  last: Day;
  onPress: (day: Day) => void;
  /** Begins with the focus on the chosen day. */
  takesFocus?: boolean;
}

/** Months below one another, in whatever scrolls around them. Days are tapped, or reached with the arrow keys. */
export function MonthCalendar({ ref, first, last, onPress, takesFocus, ...marks }: Props) {
  const calendar = useRef<HTMLFieldSetElement>(null);
  const [reached, setReached] = useState(() => nearestDayBetween(marks.start, first, last));
  const months = useMemo(() => monthsBetween(first, last), [first, last]);
  const { near, watch } = useNearMonths();

  const reachedCell = () => calendar.current?.querySelector<HTMLElement>('[tabindex="0"]');
  /** Gives the cell of a day, whose month may not have been drawn so far. */
  const reach = (day: Day) => {
    flushSync(() => setReached(nearestDayBetween(day, first, last)));
    return reachedCell();
  };
  const begin = useEffectEvent(() => {
    if (!takesFocus) return;
    const cell = reachedCell();
    cell?.focus({ preventScroll: true });
    scrollListTo(cell);
  });
  useEffect(() => begin(), []);
  useImperativeHandle(ref, () => ({ focus: () => reachedCell()?.focus() }));

  const moveByKey = (event: KeyboardEvent) => {
    const day = dayByKey(reached, event.key, event.shiftKey);
    if (!day) return;
    event.preventDefault();
    reach(day)?.focus();
  };
  const press = (day: Day) => {
    setReached(day);
    onPress(day);
  };
  const today = useCurrentMinute().toPlainDate();
  const reachedMonth = monthName(reached);
  const monday = mondayOf(first);
  return (
    <fieldset ref={calendar} className={styles.calendar} aria-label={t('sCalendarViewSelectDate')}>
      {months[0] && <MonthTitle month={months[0]} today={today} />}
      <div className={styles.head}>
        {last.year - first.year > 1 && (
          <YearJump
            first={first.year}
            last={last.year}
            onJump={(year) => scrollListTo(reach(reached.with({ year, month: 1, day: 1 })))}
          />
        )}
        <div className={styles.weekdays} aria-hidden="true">
          {[0, 1, 2, 3, 4, 5, 6].map((days) => (
            <span key={days}>{formatShortWeekday(timeOnDay(monday.add({ days })))}</span>
          ))}
        </div>
      </div>
      {months.map((month, place) => (
        <div
          key={month.name}
          ref={watch}
          data-month={month.name}
          className={styles.month}
          style={{ '--weeks': month.weeks } as CSSProperties}
        >
          {(near.has(month.name) || month.name === reachedMonth) && (
            <>
              {place > 0 && <MonthTitle month={month} today={today} />}
              <CalendarMonth
                {...marks}
                month={month}
                today={today}
                reached={reached}
                onPress={press}
                onKeyDown={moveByKey}
              />
            </>
          )}
        </div>
      ))}
    </fieldset>
  );
}

/** Brings a day near the upper edge. The list alone is scrolled: `scrollIntoView` would move the sheet around it too. */
function scrollListTo(cell: HTMLElement | null | undefined): void {
  let list = cell?.parentElement;
  while (list && getComputedStyle(list).overflowY !== 'auto') list = list.parentElement;
  if (!cell || !list) return;
  const day = cell.getBoundingClientRect();
  list.scrollTop += day.top - list.getBoundingClientRect().top - 3 * day.height;
}

interface YearJumpProps {
  first: number;
  last: number;
  onJump: (year: number) => void;
}

/** Spares the traveller scrolling through all the years since a birthday. */
function YearJump({ first, last, onJump }: YearJumpProps) {
  const years = Array.from({ length: last - first + 1 }, (_, back) => last - back);
  return (
    <SelectBox label={t('goToYear')} value="" onChange={(year) => onJump(Number(year))}>
      <option value="" hidden>
        {t('goToYear')}
      </option>
      {years.map((year) => (
        <option key={year}>{year}</option>
      ))}
    </SelectBox>
  );
}
