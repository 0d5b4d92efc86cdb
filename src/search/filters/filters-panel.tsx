/*
 * Lists the filters for connections, kinds of places and train categories, as far as they are
 * offered. The rows come from two tables, and each is drawn as a checkbox bound to one field of
 * the filter. The panel holds no state: a change makes a new filter and passes it to onChange, so
 * the caller must pass it back in for the boxes to follow.
 */
import type { TextKey } from '#core/texts/text-keys';
import { t } from '#core/texts/translations';
import { MessageBox } from '#design/feedback/message-box';
import { Checkbox } from '#design/fields/checkbox';
import { Icon } from '#design/icons/icon';
import type { IconName } from '#design/icons/icons';
import {
  activeFilterCount,
  type Facility,
  type FacilityFilter,
  isExcluded,
  withFacility,
} from '#travel/search/facility-filter';
import { allWishes, type OfferedWishes } from '#travel/search/offered-wishes';
import { CategoryTiles } from './category-tiles';
import { FilterGroup } from './filter-group';
import styles from './filters-panel.module.css';

/**
 * The facility is also the name of the field in the filter that the row reads.
 */
type FacilityRow = readonly [facility: Facility, icon: IconName, text: TextKey];

const connectionRows: readonly FacilityRow[] = [
  ['direct', 'train', 'filterOnlyDirect'],
  ['silentZone', 'quietZone', 'filterQuietZone'],
  ['wheelchair', 'wheelchair', 'filterWheelchairCarriage'],
  ['braille', 'braille', 'filterBraille'],
  ['bike', 'bike', 'filterBikes'],
];

/**
 * Kept apart from the other rows, so that their group can vanish with its title when neither is
 * offered.
 */
const placeRows: readonly FacilityRow[] = [
  ['couchette', 'bunk', 'filterLyingPlace'],
  ['bed', 'bed', 'filterSleepingCarriage'],
];

interface Props {
  filter: FacilityFilter;
  /** What there is to choose from. */
  offered?: OfferedWishes | undefined;
  /** With more filters than this, travellers are told that they may find no train. */
  warnAbove: number;
  onChange: (filter: FacilityFilter) => void;
}

/** What a traveller wants of the trains. Every change is told at once. */
export function FiltersPanel({ filter, offered = allWishes, warnAbove, onChange }: Props) {
  const { categories } = offered;
  // Keeps the order of the table, whatever the order of the offer. Hiding a row doesn't change the
  // filter itself.
  const rowsOf = (rows: readonly FacilityRow[]) =>
    rows.filter(([facility]) => offered.facilities.includes(facility));
  const placesOffered = rowsOf(placeRows);
  // A facility that the rest of the filter excludes stays visible but can't be pressed.
  const listRows = (rows: readonly FacilityRow[]) =>
    rows.map(([facility, icon, text]) => (
      <Checkbox
        key={facility}
        isSelected={filter[facility]}
        isDisabled={isExcluded(filter, facility)}
        onChange={(chosen) => onChange(withFacility(filter, facility, chosen))}
      >
        <span className={styles.facility}>
          <Icon name={icon} />
          {t(text)}
        </span>
      </Checkbox>
    ));
  // Categories appear only if the filter holds some and more than one is offered, as a single one
  // leaves no choice. The status element is there even while empty, so that screen readers notice
  // the warning when it comes. With warnAbove at 3, it comes with the fourth filter.
  return (
    <div className={styles.panel}>
      <FilterGroup title={t('connection')} label={t('sFiltersConnection')}>
        {listRows(rowsOf(connectionRows))}
      </FilterGroup>
      {placesOffered.length > 0 && (
        <FilterGroup title={t('placeType')} label={t('sFiltersPlaceType')}>
          {listRows(placesOffered)}
        </FilterGroup>
      )}
      {filter.categories.length > 0 && categories.length > 1 && (
        <FilterGroup title={t('trainCategory')} label={t('sFiltersCategory')}>
          <CategoryTiles filter={filter} offered={categories} onChange={onChange} />
        </FilterGroup>
      )}
      <div role="status" className={styles.warning}>
        {activeFilterCount(filter) > warnAbove && <MessageBox level="warning" text={t('filtersWarning')} />}
      </div>
    </div>
  );
}
