import { t } from '#core/texts/translations';
import { SwitchField } from '#design/fields/switch-field';
import { Icon } from '#design/icons/icon';
import type { IconName } from '#design/icons/icons';
import { FiltersPanel } from '#search/filters/filters-panel';
import { type Basket, withFilter, withSharedFilter } from '#travel/basket';
import type { ChangeBasket } from '#travel/basket-store';
import type { FacilityFilter } from '#travel/search/facility-filter';
import { offeredWishes } from '#travel/search/offered-wishes';
import type { Travel } from '#travel/travel';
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
        travel={journey.outbound}
        onChange={(filter) => onChange((latest) => withFilter(latest, 'there', filter))}
      />
      {isApart && (
        <Direction
          title={t('tripBack')}
          icon="from"
          travel={journey.returnTravel}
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
  travel: Travel;
  onChange: (filter: FacilityFilter) => void;
}

function Direction({ title, icon, travel, onChange }: DirectionProps) {
  return (
    <div className={styles.direction}>
      {title && (
        <h2>
          <Icon name={icon} />
          {title}
        </h2>
      )}
      <FiltersPanel
        filter={travel.filter}
        offered={offeredWishes(travel)}
        warnAbove={1}
        onChange={onChange}
      />
    </div>
  );
}
