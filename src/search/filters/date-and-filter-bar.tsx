import { openScreen } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { formatShortDayDate, formatWeekdayDayMonth } from '#core/time/date-texts';
import { timeOnDay, type VxcDateTime } from '#core/time/warsaw-time';
import { pickDate } from '#design/calendar/pick-date';
import { announce } from '#design/feedback/announce';
import { useOpening } from '#design/feedback/opening';
import { Icon } from '#design/icons/icon';
import { VisuallyHidden } from '#design/visually-hidden';
import { activeFilterCount, type FacilityFilter } from '#travel/facility-filter';
import type { OfferedWishes } from '#travel/offered-wishes';
import styles from './date-and-filter-bar.module.css';
import { FiltersScreen } from './filters-screen';
import { stepDay } from './step-day';

const dayOfDirection = { there: 'dayThere', back: 'dayBack' } as const;

interface Props {
  direction: 'only' | keyof typeof dayOfDirection;
  departure: VxcDateTime;
  /** Between which days the traveller can choose. */
  firstDay: Temporal.PlainDate;
  lastDay: Temporal.PlainDate;
  filter: FacilityFilter;
  /** What the filters offer. */
  offered?: OfferedWishes | undefined;
  onDepartureChange: (departure: VxcDateTime) => void;
  onFilterChange: (filter: FacilityFilter) => void;
}

/** Leads from the connections of a day to those of another, or to those that offer more. */
export function DateAndFilterBar({
  direction,
  departure,
  firstDay,
  lastDay,
  filter,
  offered,
  onDepartureChange,
  onFilterChange,
}: Props) {
  const calendar = useOpening(async () => {
    const [from, to] = [timeOnDay(firstDay), timeOnDay(lastDay)];
    const picked = await pickDate({ title: t('date'), value: departure, from, to });
    if (picked) onDepartureChange(departure.add(departure.toPlainDate().until(picked.toPlainDate())));
  });
  const filters = useOpening(async () => {
    const changed = await openScreen<FacilityFilter>((answer) => (
      <FiltersScreen filter={filter} offered={offered} answer={answer} />
    ));
    if (changed) onFilterChange(changed);
  });
  const count = activeFilterCount(filter);
  const labelled = (date: string) => (direction === 'only' ? date : t(dayOfDirection[direction], { date }));

  const drawStep = (days: 1 | -1) => {
    const target = stepDay(departure, days, firstDay, lastDay);
    const go = (to: VxcDateTime) => {
      onDepartureChange(to);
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
        <VisuallyHidden>, {t(count > 0 ? 'selected' : 'sStateNotSelected')} </VisuallyHidden>
        {count > 0 && <b>{count}</b>}
      </button>
    </section>
  );
}
