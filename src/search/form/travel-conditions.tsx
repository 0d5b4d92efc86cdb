import { t } from '#core/texts/translations';
import { SwitchField } from '#design/fields/switch-field';
import { Icon } from '#design/icons/icon';
import type { IconName } from '#design/icons/icons';
import { FiltersPanel } from '#search/filters/filters-panel';
import { type Basket, withFilter, withSharedFilter } from '#travel/basket';
import type { ChangeBasket } from '#travel/basket-store';
import type { FacilityFilter } from '#travel/facility-filter';
import { ConditionsCard } from './conditions-card';
import { wishCount } from './search-issues';
import styles from './travel-conditions.module.css';

interface Props {
  basket: Basket;
  onChange: ChangeBasket;
}

/** What the traveller wants of the trains, on each way if that differs. */
export function TravelConditions({ basket, onChange }: Props) {
  const { journey, sharesFilter, showsConditions } = basket;
  const isApart = journey.kind === 'return' && !sharesFilter;
  return (
    <ConditionsCard
      wishCount={wishCount(basket)}
      isExpanded={showsConditions}
      onChange={(isShown) => onChange((latest) => ({ ...latest, showsConditions: isShown }))}
    >
      {journey.kind === 'return' && (
        <SwitchField
          isSelected={sharesFilter}
          onChange={(shares) => onChange((latest) => withSharedFilter(latest, shares))}
        >
          {t('sameFiltersBothDirections')}
        </SwitchField>
      )}
      <Direction
        title={isApart && t('tripThere')}
        icon="to"
        filter={journey.outbound.filter}
        onChange={(filter) => onChange((latest) => withFilter(latest, 'there', filter))}
      />
      {isApart && (
        <Direction
          title={t('tripBack')}
          icon="from"
          filter={journey.returnTravel.filter}
          onChange={(filter) => onChange((latest) => withFilter(latest, 'back', filter))}
        />
      )}
    </ConditionsCard>
  );
}

interface DirectionProps {
  /** Missing where there is only one direction to choose for. */
  title: string | false;
  icon: IconName;
  filter: FacilityFilter;
  onChange: (filter: FacilityFilter) => void;
}

function Direction({ title, icon, filter, onChange }: DirectionProps) {
  return (
    <div className={styles.direction}>
      {title && (
        <h2>
          <Icon name={icon} />
          {title}
        </h2>
      )}
      <FiltersPanel filter={filter} warnAbove={1} onChange={onChange} />
    </div>
  );
}
