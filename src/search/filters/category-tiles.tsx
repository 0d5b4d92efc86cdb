/*
 * Lets the traveller choose train categories by tiles, each a checkbox with the badge and name of
 * its category. It keeps no state: a press hands a new filter to onChange, and the ticks follow
 * the filter that comes back.
 */
import { t } from '#core/texts/translations';
import { TrainBadge } from '#design/cards/train-badge';
import covering from '#design/fields/covering-input.module.css';
import { Icon } from '#design/icons/icon';
import type { TrainCategory } from '#records/trains/train-categories';
import { type FacilityFilter, toggleCategory } from '#travel/search/facility-filter';
import styles from './category-tiles.module.css';

/**
 * The type of the filter is kept, so a caller with more fields than the categories gets its own
 * type back.
 */
interface Props<Filter> {
  filter: Filter;
  offered: readonly TrainCategory[];
  onChange: (filter: Filter) => void;
}

export function CategoryTiles<Filter extends Pick<FacilityFilter, 'categories'>>({
  filter,
  offered,
  onChange,
}: Props<Filter>) {
  // Both texts are found by the category's code, so a new category needs a long and a short one.
  return (
    <div className={styles.tiles}>
      {offered.map((category) => (
        <label key={category}>
          <input
            type="checkbox"
            className={covering.input}
            aria-label={t(`sCategory${category}`)}
            checked={filter.categories.includes(category)}
            onChange={() => onChange(toggleCategory(filter, category, offered))}
          />
          <TrainBadge category={category} />
          <Icon name="check" />
          <small>{t(`category${category}`)}</small>
        </label>
      ))}
    </div>
  );
}
