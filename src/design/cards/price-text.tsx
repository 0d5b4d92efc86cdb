import styles from './price-text.module.css';

interface Props {
  /** As `formatPrice` writes it. */
  price: string;
  /** Stands before the price, as small as its grosze. */
  prefix?: string;
}

/** A price in which the whole amount stands out before the grosze and the currency. */
export function PriceText({ price, prefix }: Props) {
  const [, whole = price, rest] = price.match(/^(.*)(,\d{2}[\u00a0 ].*)$/) ?? [];
  return (
    <span className={styles.price}>
      {prefix && <small>{prefix} </small>}
      {whole}
      {rest && <small>{rest}</small>}
    </span>
  );
}
