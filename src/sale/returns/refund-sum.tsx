import { formatPrice } from '#core/format-price';
import { PriceText } from '#design/cards/price-text';
import styles from './returns.module.css';

interface Props {
  label: string;
  /** In grosze. */
  amount: number;
}

/** The one sum that comes back. */
export function RefundSum({ label, amount }: Props) {
  return (
    <p className={styles.sum}>
      {label}{' '}
      <b>
        <PriceText price={formatPrice(amount)} />
      </b>
    </p>
  );
}
