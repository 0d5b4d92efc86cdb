import { t } from '#core/texts/translations';
import { Icon } from '#design/icons/icon';
import type { TicketTraveler } from '#records/tickets/ticket-traveler';
import { discounts, saleDiscounts } from '#store/tables/reference-tables';
import { useRows } from '#store/use-rows';
import styles from './traveller-lines.module.css';
import { soldOfferText, travellerTexts } from './traveller-texts';

interface Props {
  travellers: readonly TicketTraveler[];
  /** By which the ticket was sold. Nobody asks for the offer of a mere reservation. */
  offer: { readonly code: number; readonly name: string } | 'reservationOnly';
}

/** Who travels on a sold ticket, a line for all who travel alike. */
export function TravellerLines({ travellers, offer }: Props) {
  const known = { saleDiscounts: useRows(saleDiscounts), discounts: useRows(discounts) };
  const isReservation = offer === 'reservationOnly';
  const lines = travellerTexts(travellers, known).map((text) =>
    isReservation ? `1x ${t('reservation')}` : text,
  );
  const offerLine = isReservation ? undefined : soldOfferText(offer.code, offer.name);
  return (
    <ul className={styles.lines}>
      {lines.map((text, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two lines may say the same
        <li key={place}>
          <Icon name="ticket" />
          {text}
        </li>
      ))}
      {offerLine && <li>{offerLine}</li>}
    </ul>
  );
}
