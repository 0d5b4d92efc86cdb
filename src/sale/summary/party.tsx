import { t } from '#core/texts/translations';
import { Icon } from '#design/icons/icon';
import type { RegisteredTravel } from '#sale/registration/registered-sale';
import { saleDiscounts } from '#store/tables/reference-tables';
import { useRows } from '#store/use-rows';
import { countTickets, luggageKinds } from '#travel/composition/additional-tickets';
import { luggageCount, luggageTickets } from '#travel/texts/luggage-texts';
import { peopleText } from '#travel/texts/passenger-texts';
import { travellerTexts } from '#travel/texts/traveller-texts';
import type { Travel } from '#travel/travel';
import styles from './party.module.css';

/** Who travels by which discount, and with what. */
export function Party({ travel, ticket }: RegisteredTravel) {
  const discounts = useRows(saleDiscounts);
  const luggage = luggageKinds.filter((kind) => countTickets(travel, kind) > 0);
  return (
    <ul className={styles.party} aria-label={t('travelers')}>
      <li>
        <Icon name="person" />
        <span>
          <b>{peopleText(travel)}</b>{' '}
          <small>{termsFor(travel, travellerTexts(ticket.travelers, discounts))}</small>
        </span>
      </li>
      {luggage.map((kind) => (
        <li key={kind}>
          <Icon name={luggageTickets[kind].icon} />
          <b>{luggageCount(travel, kind)}</b>
        </li>
      ))}
    </ul>
  );
}

/** Abroad whoever is an adult or a child pays as one, and a mere reservation costs everybody the same. */
function termsFor({ kind }: Travel, discounts: readonly string[]): string {
  if (kind === 'international') return '';
  return kind === 'reservationOnly' ? t('reservation') : discounts.join(', ');
}
