import { t } from '#core/texts/translations';
import { SwitchField } from '#design/fields/switch-field';
import { SearchDirection } from '#search/form-parts/search-direction';
import { type Basket, withSharedTicket, withStations } from '#travel/basket';
import type { ChangeBasket } from '#travel/basket-store';
import { canShareTicket } from '#travel/journey';
import type { Travel } from '#travel/travel';
import type { Issue } from '#travel/validation/issue';

interface Props {
  basket: Basket;
  travel: Travel;
  issues: readonly Issue[];
  onChange: ChangeBasket;
}

/** For those who come back another way, or with other people. */
export function WayBack({ basket: { journey, sharesTicket }, travel, issues, onChange }: Props) {
  return (
    <div>
      <SearchDirection
        id="back"
        label={t('sSelectStationsContainerTravelBack')}
        route={travel.route}
        issues={issues}
        allowsMiddleStations={journey.outbound.kind !== 'international'}
        onChange={(route) => onChange((latest, terms) => withStations(latest, 'back', route, terms.tariff))}
      />
      {canShareTicket(journey) && (
        <SwitchField
          isSelected={sharesTicket}
          onChange={(shares) => onChange((latest) => withSharedTicket(latest, shares))}
        >
          {t('sameTicketBothDirections')}
        </SwitchField>
      )}
    </div>
  );
}
