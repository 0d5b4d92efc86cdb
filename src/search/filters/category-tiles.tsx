import { t } from '#core/texts/translations';
import { TrainBadge } from '#design/cards/train-badge';
import covering from '#design/fields/covering-input.module.css';
import { Icon } from '#design/icons/icon';
import { trainCategories } from '#records/trains/train-categories';
import { type FacilityFilter, toggleCategory } from '#travel/facility-filter';
import styles from './category-tiles.module.css';

interface Props {
  filter: FacilityFilter;
  onChange: (filter: FacilityFilter) => void;
}

export function CategoryTiles({ filter, onChange }: Props) {
  return (
    <div className={styles.tiles}>
      {trainCategories.map((category) => (
        <label key={category}>
          <input
            type="checkbox"
            className={covering.input}
            aria-label={t(`sCategory${category}`)}
            checked={filter.categories.includes(category)}
            onChange={() => onChange(toggleCategory(filter, category))}
          />
          <TrainBadge category={category} />
          <Icon name="check" />
          <small>{t(`category${category}`)}</small>
        </label>
      ))}
    </div>
  );
}
