import { type RefObject, useId, useState } from 'react';
import { lastSaleDay } from '#core/operator/sale-period';
import type { TextKey } from '#core/texts/text-keys';
import { currentLanguage, t } from '#core/texts/translations';
import { formatDayInSentence } from '#core/time/date-texts';
import type { VxcDateTime } from '#core/time/warsaw-time';
import { Button } from '#design/button';
import { EmptyState } from '#design/feedback/empty-state';
import { ErrorState } from '#design/feedback/error-state';
import { MessageBox } from '#design/feedback/message-box';
import { Checkbox } from '#design/fields/checkbox';
import { bringIntoView } from '#design/frame/bring-into-view';
import { Icon } from '#design/icons/icon';
import type { IconName } from '#design/icons/icons';
import type { Connection } from '#records/connections/connection';
import { textFor } from '#records/services/localized-names';
import { DateAndFilterBar } from '#search/filters/date-and-filter-bar';
import { stepDay } from '#search/filters/step-day';
import type { FacilityFilter } from '#travel/facility-filter';
import type { Travel } from '#travel/travel';
import styles from './direction-results.module.css';
import type { DirectionSearch } from './found/direction-search';
import { LoadingResults } from './list/loading-results';
import { ResultsList } from './list/results-list';
import type { WindowOpening } from './list/results-window';
import { TravelDetailsCard } from './travel-details-card';

const texts = {
  only: { details: 'sConnectionSearchResultsTravelDetails' },
  there: { details: 'sConnectionSearchResultsTravelDetailsThere', title: 'searchResultsThere', icon: 'to' },
  back: { details: 'sConnectionSearchResultsTravelDetailsBack', title: 'searchResultsBack', icon: 'from' },
} as const satisfies Record<string, { details: TextKey; title?: TextKey; icon?: IconName }>;

interface Props {
  direction: keyof typeof texts;
  travel: Travel;
  search: DirectionSearch;
  firstDay: Temporal.PlainDate;
  /** On the way back, the connection that was chosen for the way there. */
  outbound?: Connection | undefined;
  /** Where the page scrolls to when this direction matters. */
  part: RefObject<HTMLElement | null>;
  onDepartureChange: (departure: VxcDateTime) => void;
  onFilterChange: (filter: FacilityFilter) => void;
  onChoose: (connection: Connection) => void;
  /** Goes back to where the stations are chosen. */
  onEdit: () => void;
  /** Lets the traveller change who travels. */
  onPassengersChange: () => Promise<void>;
}

/** What was found for one direction, with all that changes it. */
export function DirectionResults(props: Props) {
  const { direction, travel, search, firstDay, outbound, part, onDepartureChange, onChoose, onEdit } = props;
  const { departure, filter } = travel;
  const titleId = useId();
  const { details, title, icon } = { title: undefined, icon: undefined, ...texts[direction] };

  const lastDay = lastSaleDay();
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

  const drawResults = () => {
    if (search.error && !search.isAnswered) {
      return <ErrorState error={search.error} onRetry={search.searchAgain} />;
    }
    if (!search.isAnswered) return <LoadingResults />;
    if (search.results.length > 0) {
      return (
        <ResultsList
          key={JSON.stringify([departure, filter])}
          travel={travel}
          results={search.results}
          opening={opening}
          dayBefore={dayBefore}
          dayAfter={dayAfter}
          outbound={outbound}
          choice={travel.connection}
          onChoose={onChoose}
          onDayChange={stepTo}
        />
      );
    }
    return (
      <EmptyState
        icon="train"
        title={t(search.isTooLate ? 'noConnectionsLeft' : 'noConnectionsFound')}
        {...(!search.isTooLate && { text: t('noConnectionsFoundHint') })}
      >
        {dayAfter && (
          <Button
            variant="secondary"
            hint={t('sHintToShowNextDayConnections')}
            onPress={() => stepTo(dayAfter, 'first')}
          >
            {t('showConnectionsForNextDay', { nextDay: formatDayInSentence(dayAfter) })}
          </Button>
        )}
      </EmptyState>
    );
  };

  return (
    <section
      ref={part}
      className={styles.direction}
      tabIndex={-1}
      aria-labelledby={title ? titleId : undefined}
    >
      {title && (
        <h2 id={titleId}>
          <Icon name={icon} />
          {t(title)}
        </h2>
      )}
      <TravelDetailsCard
        label={t(details)}
        travel={travel}
        onChange={onEdit}
        onPassengersChange={props.onPassengersChange}
      />
      <DateAndFilterBar
        direction={direction}
        departure={departure}
        firstDay={firstDay}
        lastDay={lastDay}
        filter={filter}
        onDepartureChange={onDepartureChange}
        onFilterChange={props.onFilterChange}
      />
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
          <p className={styles.lines}>
            {t('resultsHiddenByDiscounts', {
              discounts: search.limitingDiscounts
                .map(({ name }) => textFor(name, currentLanguage()))
                .join('\n'),
            })}
          </p>
          <div className={styles.choice}>
            <Checkbox isSelected={search.allCategories} onChange={search.showAllCategories}>
              {t('resultsShowAll')}
            </Checkbox>
          </div>
        </MessageBox>
      )}
      {drawResults()}
    </section>
  );
}
