import { currentLanguage, t } from '#core/texts/translations';
import { formatDayInSentence } from '#core/time/date-texts';
import type { VxcDateTime } from '#core/time/warsaw-time';
import { Button } from '#design/button';
import { EmptyState } from '#design/feedback/empty-state';
import { textFor } from '#records/services/localized-names';
import { activeFilterCount, type FacilityFilter, withoutWishes } from '#travel/search/facility-filter';
import type { DirectionSearch } from './found/direction-search';

interface Props {
  search: DirectionSearch;
  filter: FacilityFilter;
  /** What keeps the traveller from an earlier train. */
  arrivalText: string | undefined;
  dayAfter: VxcDateTime | undefined;
  onFilterChange: (filter: FacilityFilter) => void;
  onDayChange: (departure: VxcDateTime) => void;
}

/** Says why there is no connection to choose from, and leads to some. */
export function EmptyResults({ search, filter, arrivalText, dayAfter, onFilterChange, onDayChange }: Props) {
  const nextDay = dayAfter && (
    <Button
      variant="secondary"
      hint={t('sHintToShowNextDayConnections')}
      onPress={() => onDayChange(dayAfter)}
    >
      {t('showConnectionsForNextDay', { nextDay: formatDayInSentence(dayAfter) })}
    </Button>
  );
  if (search.isTooLate) {
    return (
      <EmptyState icon="train" title={t('noConnectionsLeft')} {...(arrivalText && { text: arrivalText })}>
        {nextDay}
      </EmptyState>
    );
  }
  if (search.isNoneValid) {
    const isTooFar = search.seasonObstacles.every((obstacle) => obstacle === 'distance');
    return (
      <EmptyState
        icon="train"
        title={t('noTrainsForTicket')}
        text={isTooFar ? t('stationsTooFarApart') : leftOutText(search)}
      >
        {!isTooFar && nextDay}
      </EmptyState>
    );
  }
  if (search.hasOtherStations && !search.otherStations) {
    return (
      <EmptyState icon="train" title={t('allConnectionsHidden')}>
        <Button variant="secondary" onPress={() => search.showOtherStations(true)}>
          {t('connectionListMetastationYsrShow')}
        </Button>
        {nextDay}
      </EmptyState>
    );
  }
  if (search.limitingDiscounts.length > 0) {
    return (
      <EmptyState icon="train" title={t('allConnectionsHidden')} text={limitsText(search)}>
        <Button variant="secondary" onPress={() => search.showAllCategories(true)}>
          {t('resultsShowAll')}
        </Button>
        {nextDay}
      </EmptyState>
    );
  }
  return (
    <EmptyState icon="train" title={t('noConnectionsFound')} text={t('noConnectionsFoundHint')}>
      {activeFilterCount(filter) > 0 && (
        <Button variant="secondary" onPress={() => onFilterChange(withoutWishes(filter))}>
          {t('clearFilters')}
        </Button>
      )}
      {nextDay}
    </EmptyState>
  );
}

/** Which trains a season ticket leaves out. */
export function leftOutText({ seasonObstacles }: DirectionSearch): string {
  const categories = seasonObstacles.flatMap((obstacle) => (typeof obstacle === 'string' ? [] : obstacle));
  return seasonObstacles.some((obstacle) => typeof obstacle === 'string')
    ? t('withoutSomeTrains')
    : t('withoutCategories', { categories: [...new Set(categories)].join(', ') });
}

/** Which discounts hold on some trains only. */
export function limitsText({ limitingDiscounts }: DirectionSearch): string {
  const names = limitingDiscounts.map(({ name }) => textFor(name, currentLanguage()));
  return t('resultsHiddenByDiscounts', { discounts: names.join('\n') });
}
