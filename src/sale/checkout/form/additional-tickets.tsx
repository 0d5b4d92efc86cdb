import { formatPrice } from '#core/format-price';
import { t, translatePlural } from '#core/texts/translations';
import { PriceText } from '#design/cards/price-text';
import { Icon } from '#design/icons/icon';
import { sumOf, vatOf } from '#records/money';
import type { RegisteredSale } from '#sale/registration/registered-sale';
import { vatText } from '#tickets/texts/price-texts';
import { luggageTickets } from '#travel/texts/luggage-texts';
import type { AdditionalTicket } from '#travel/travel';
import styles from './additional-tickets.module.css';

const kinds = Object.keys(luggageTickets) as AdditionalTicket[];

/** What is paid for dogs, luggage and bicycles, with the VAT in it. */
export function AdditionalTickets({ travels }: Pick<RegisteredSale, 'travels'>) {
  const registered = travels.filter((travel) => travel !== undefined);
  const countsOf = (kind: AdditionalTicket) =>
    registered.map(({ travel }) => travel.additionalTickets.filter((ticket) => ticket === kind).length);
  const rows = kinds.map((kind) => ({ kind, counts: countsOf(kind).filter((count) => count > 0) }));
  const shown = rows.filter(({ counts }) => counts.length > 0);
  if (shown.length === 0) return null;
  return (
    <ul className={styles.tickets} aria-label={t('additionalTickets')}>
      {shown.map(({ kind, counts }) => {
        const { icon, count } = luggageTickets[kind];
        const price = sumOf(registered.flatMap(({ luggagePrices }) => luggagePrices[kind] ?? []));
        const [there, back] = counts.map((number) => translatePlural(count, number));
        return (
          <li key={kind}>
            <Icon name={icon} />
            <span>
              {there === back ? `${there}, ${t('bothWays')}` : [there, back].filter(Boolean).join(' + ')}
            </span>
            <span className={styles.price}>
              <strong>
                <PriceText price={formatPrice(price.gross)} />
              </strong>
              <small>
                {vatText(price)}: {formatPrice(vatOf(price))}
              </small>
            </span>
          </li>
        );
      })}
    </ul>
  );
}
