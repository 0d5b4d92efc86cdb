/*
 * Draws the bar above the connections, with arrows to the days beside the current one, a button
 * for the calendar and one for the filters. Each way of changing the day ends in onDepartureChange
 * with a full departure, day and time. The bar holds no date itself, so it shows the new day only
 * when the caller passes it back in.
 */
import { t } from '#core/texts/translations';
import { formatShortDayDate, formatWeekdayDayMonth } from '#core/time/date-texts';
import { timeOnDay, type VxcDateTime } from '#core/time/warsaw-time';
import { pickDate } from '#design/calendar/pick-date';
import { announce } from '#design/feedback/announce';
import { useOpening } from '#design/feedback/opening';
import { Icon } from '#design/icons/icon';
import { VisuallyHidden } from '#design/visually-hidden';
import styles from './date-and-filter-bar.module.css';
import { stepDay } from './step-day';

const dayOfDirection = { there: 'dayThere', back: 'dayBack' } as const;

interface Props {
  /**
   * With "only" the date stands alone; the other two put it into a text that names the way.
   */
  direction: 'only' | keyof typeof dayOfDirection;
  departure: VxcDateTime;
  /** Between which days the traveller can choose. */
  firstDay: Temporal.PlainDate;
  lastDay: Temporal.PlainDate;
  /** How many filters leave trains out. */
  filterCount: number;
  onDepartureChange: (departure: VxcDateTime) => void;
  /** Lets the traveller change the filters. */
  onFilters: () => Promise<void>;
}

/** Leads from the connections of a day to those of another, or to those that offer more. */
export function DateAndFilterBar({
  direction,
  departure,
  firstDay,
  lastDay,
  filterCount,
  onDepartureChange,
  onFilters,
}: Props) {
  const calendar = useOpening(async () => {
    // The calendar takes times, so the bounds are turned from days into times first.
    const [from, to] = [timeOnDay(firstDay), timeOnDay(lastDay)];
    const picked = await pickDate({ title: t('date'), value: departure, from, to });
    // Moves by whole days and so keeps the time of day: from the 10th at 14:30, picking the 12th
    // adds two days and gives the 12th at 14:30. An earlier day gives a negative step. Without a
    // pick nothing changes.
    if (picked) onDepartureChange(departure.add(departure.toPlainDate().until(picked.toPlainDate())));
  });
  const filters = useOpening(onFilters);
  const labelled = (date: string) => (direction === 'only' ? date : t(dayOfDirection[direction], { date }));

  const drawStep = (days: 1 | -1) => {
    // Without a target the arrow is disabled, which keeps the traveller between the first and the
    // last day.
    const target = stepDay(departure, days, firstDay, lastDay);
    const go = (to: VxcDateTime) => {
      onDepartureChange(to);
      // The label of the arrow stays the same after a press, so the new day has to be spoken
      // separately.
      announce(formatWeekdayDayMonth(to));
    };
    return (
      <button
        type="button"
        aria-label={t(days === 1 ? 'sConnectionsOnNextDay' : 'sConnectionsOnPreviousDay')}
        aria-description={t('sHintToChangeDay')}
        disabled={!target}
        onClick={() => target && go(target)}
      >
        <Icon name={days === 1 ? 'right' : 'left'} />
      </button>
    );
  };

  // The short date is what is seen, the long one what is read out. The number of filters is drawn
  // only above zero, while the hidden text tells in either case whether any are selected.
  return (
    <section className={styles.bar} aria-label={t('dateAndConnectionFilters')}>
      <div className={styles.days}>
        {drawStep(-1)}
        <button
          type="button"
          className={styles.date}
          aria-description={t('sHintToChangeDate')}
          aria-haspopup="dialog"
          aria-expanded={calendar.isOpen}
          onClick={calendar.open}
        >
          <Icon name="calendar" />
          <span role="img" aria-label={labelled(formatWeekdayDayMonth(departure))}>
            {labelled(formatShortDayDate(departure))}
          </span>
        </button>
        {drawStep(1)}
      </div>
      <button
        type="button"
        className={styles.filters}
        aria-description={t('sHintToChangeFilters')}
        onClick={filters.open}
      >
        <Icon name="filters" />
        {t('filters')}
        <VisuallyHidden>, {t(filterCount > 0 ? 'selected' : 'sStateNotSelected')} </VisuallyHidden>
        {filterCount > 0 && <b>{filterCount}</b>}
      </button>
    </section>
  );
}
