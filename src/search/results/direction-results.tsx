import { type ReactNode, type RefObject, useState } from 'react';
import { openScreen } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { formatDayInSentence } from '#core/time/date-texts';
import { formatHourMinute, isBefore, type VxcDateTime } from '#core/time/warsaw-time';
import { ErrorState } from '#design/feedback/error-state';
import { MessageBox } from '#design/feedback/message-box';
import { Checkbox } from '#design/fields/checkbox';
import { bringIntoView } from '#design/frame/bring-into-view';
import { type Connection, daysUnderway } from '#records/connections/connection';
import { DateAndFilterBar } from '#search/filters/date-and-filter-bar';
import { FiltersPanel } from '#search/filters/filters-panel';
import { FiltersScreen } from '#search/filters/filters-screen';
import { stepDay } from '#search/filters/step-day';
import { activeFilterCount, type FacilityFilter } from '#travel/search/facility-filter';
import { offeredWishes } from '#travel/search/offered-wishes';
import { searchDays } from '#travel/search/search-days';
import type { Travel } from '#travel/travel';
import styles from './direction-results.module.css';
import { EmptyResults, leftOutText, limitsText } from './empty-results';
import type { DirectionSearch } from './found/direction-search';
import { LoadingResults } from './list/loading-results';
import { ResultsList } from './list/results-list';
import type { WindowOpening } from './list/results-window';

const labels = { only: 'yourTravel', there: 'searchResultsThere', back: 'searchResultsBack' } as const;

interface Props {
  direction: keyof typeof labels;
  travel: Travel;
  search: DirectionSearch;
  firstDay: Temporal.PlainDate;
  /** On the way back, the connection that was chosen for the way there. */
  outbound?: Connection | undefined;
  /** The same where one ticket abroad can be for both ways. */
  pricedWith?: Connection | undefined;
  /** Where the page scrolls to when this direction matters. */
  part: RefObject<HTMLElement | null>;
  /** Stands above all else of this direction. */
  heading?: ReactNode;
  /** Stands above the connections. */
  children?: ReactNode;
  onDepartureChange: (departure: VxcDateTime) => void;
  onFilterChange: (filter: FacilityFilter) => void;
  onChoose: (connection: Connection) => void;
}

/** What was found for one direction, with all that changes it. */
export function DirectionResults(props: Props) {
  const { direction, travel, search, firstDay, outbound, part, onDepartureChange, onFilterChange } = props;
  const { departure, filter } = travel;

  const present = useCurrentMinute();
  const lastDay = searchDays(travel, present).last;
  const dayBefore = stepDay(departure, -1, firstDay, lastDay);
  const dayAfter = stepDay(departure, 1, firstDay, lastDay);

  // Whoever comes from the end of another day goes on at the near end of this one.
  const [step, setStep] = useState<{ to: VxcDateTime; opening: WindowOpening }>();
  const opening = step?.to === departure ? step.opening : departure;
  const stepTo = (to: VxcDateTime, near: WindowOpening) => {
    setStep({ to, opening: near });
    onDepartureChange(to);
    if (part.current) bringIntoView(part.current);
  };

  const daysTooEarly = outbound ? departure.toPlainDate().until(outbound.arrival.toPlainDate()).days : -1;
  const arrivalText =
    outbound && daysTooEarly >= 0
      ? t(daysTooEarly > 0 ? 'arrivalAfterSale' : 'arrivalThere', {
          date: formatDayInSentence(outbound.arrival),
          time: formatHourMinute(outbound.arrival),
        })
      : undefined;

  const changeFilter = async () => {
    const changed = await openScreen<FacilityFilter>((answer) => (
      <FiltersScreen filter={filter} answer={answer}>
        {(draft, change) => (
          <FiltersPanel filter={draft} offered={offeredWishes(travel)} warnAbove={1} onChange={change} />
        )}
      </FiltersScreen>
    ));
    if (changed) onFilterChange(changed);
  };

  const drawResults = () => {
    if (search.error && !search.isAnswered) {
      return <ErrorState error={search.error} onRetry={search.searchAgain} />;
    }
    if (!search.isAnswered) {
      return <LoadingResults hasEarlier={isBefore(present.add({ minutes: 2 }), departure)} />;
    }
    if (search.results.length === 0) {
      return (
        <EmptyResults
          search={search}
          filter={filter}
          arrivalText={arrivalText}
          dayAfter={dayAfter}
          onFilterChange={onFilterChange}
          onDayChange={(day) => stepTo(day, 'first')}
        />
      );
    }
    return (
      <>
        {search.seasonObstacles.length > 0 && <MessageBox level="information" text={leftOutText(search)} />}
        {search.hasOtherStations && (
          <MessageBox level="information">
            <div className={styles.choice}>
              <Checkbox isSelected={search.otherStations} onChange={search.showOtherStations}>
                {t('connectionListMetastationYsrShow')}
              </Checkbox>
            </div>
          </MessageBox>
        )}
        {search.limitingDiscounts.length > 0 && (
          <MessageBox level="warning">
            <p className={styles.lines}>{limitsText(search)}</p>
            <div className={styles.choice}>
              <Checkbox isSelected={search.allCategories} onChange={search.showAllCategories}>
                {t('resultsShowAll')}
              </Checkbox>
            </div>
          </MessageBox>
        )}
        <ResultsList
          key={JSON.stringify([departure, filter])}
          travel={travel}
          results={search.results}
          opening={opening}
          dayBefore={dayBefore}
          dayAfter={dayAfter}
          outbound={props.pricedWith}
          choice={travel.connection}
          onChoose={props.onChoose}
          onDayChange={stepTo}
        />
      </>
    );
  };

  return (
    <section ref={part} className={styles.direction} tabIndex={-1} aria-label={t(labels[direction])}>
      {props.heading}
      <DateAndFilterBar
        direction={direction}
        departure={departure}
        firstDay={firstDay}
        lastDay={lastDay}
        filterCount={activeFilterCount(filter)}
        onDepartureChange={onDepartureChange}
        onFilters={changeFilter}
      />
      {props.children}
      {/* After a night on the train the way back begins on another day than the one that was asked for. */}
      {arrivalText && outbound && daysUnderway(outbound) > 0 && !search.isTooLate && (
        <MessageBox level="information" text={arrivalText} />
      )}
      {drawResults()}
    </section>
  );
}
