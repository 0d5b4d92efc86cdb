import { formatPrice } from '#core/format-price';
import { PriceText } from '#design/cards/price-text';
import { Icon } from '#design/icons/icon';
import type { IconName } from '#design/icons/icons';
import type { Money } from '#records/money';
import styles from './ticket-row.module.css';

interface Props {
  icon: IconName;
  title: string;
  /** What else there is to say, a line each. */
  details?: readonly string[];
  /** Where it costs anything. */
  price?: Money;
}

/** One thing that belongs to a ticket, and what it costs. */
export function TicketRow({ icon, title, details = [], price }: Props) {
  return (
    <span className={styles.row}>
      <Icon name={icon} />
      <span className={styles.texts}>
        {title}
        {details.map((detail) => (
          <small key={detail}> {detail}</small>
        ))}
      </span>{' '}
      {price && price.gross > 0 && (
        <b>
          <PriceText price={formatPrice(price.gross, price.currency)} />
        </b>
      )}
    </span>
  );
}
