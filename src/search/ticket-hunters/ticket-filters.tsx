import { t } from '#core/texts/translations';
import covering from '#design/fields/covering-input.module.css';
import { PriceField } from '#design/fields/text/price-field';
import { Icon } from '#design/icons/icon';
import { placeKindCodes } from '#records/trains/place';
import { trainCategories } from '#records/trains/train-categories';
import { CategoryTiles } from '#search/filters/category-tiles';
import tiles from '#search/filters/category-tiles.module.css';
import { FilterGroup } from '#search/filters/filter-group';
import { classText } from '#travel/texts/class-text';
import styles from './ticket-filters.module.css';
import { type TicketFilter, toggleClass, travelClasses } from './ticket-search';

interface Props<Filter> {
  filter: Filter;
  onChange: (filter: Filter) => void;
}

/** What a ticket may cost, and for what class and trains it may be. */
export function TicketFilters<Filter extends TicketFilter>({ filter, onChange }: Props<Filter>) {
  return (
    <div className={styles.filters}>
      <PriceField
        label={t('inputPriceMax')}
        value={filter.highestPrice}
        onChange={(highestPrice) => onChange({ ...filter, highestPrice })}
      />
      <FilterGroup title={t('carriageClass')} label={t('sFiltersClass')}>
        <div className={`${tiles.tiles} ${styles.classes}`}>
          {travelClasses.map((travelClass) => (
            <label key={travelClass}>
              <input
                type="checkbox"
                className={covering.input}
                checked={filter.classes.includes(travelClass)}
                onChange={() => onChange({ ...filter, ...toggleClass(filter, travelClass) })}
              />
              {classText({ placeKind: placeKindCodes.seat, travelClass })}
              <Icon name="check" />
            </label>
          ))}
        </div>
      </FilterGroup>
      <FilterGroup title={t('trainCategory')} label={t('sFiltersCategory')}>
        <CategoryTiles filter={filter} offered={trainCategories} onChange={onChange} />
      </FilterGroup>
    </div>
  );
}
