import { formatPrice } from '#core/format-price';
import { t } from '#core/texts/translations';
import { PriceText } from '#design/cards/price-text';
import type { PriceLine } from '#records/price-line';
import type { SeatPrice } from '#travel/pricing/seat-line';
import styles from './price-cell.module.css';

interface Props {
  travelClass: 1 | 2;
  price: SeatPrice;
}

const texts = {
  1: { title: 'firstClass', from: 'firstClassFrom', aloud: 'sConnectionSearchResultClass1Price' },
  2: { title: 'secondClass', from: 'secondClassFrom', aloud: 'sConnectionSearchResultClass2Price' },
} as const;

/** Abroad there are dearer ones too, for tickets that bind less. */
function isLeast({ cached, offer }: PriceLine): boolean {
  return cached || offer > 0;
}

function priceOf({ price }: PriceLine): string {
  return formatPrice(price.gross, price.currency);
}

/** What a seat costs in one class, in a line. It takes the same room before the price is there. */
export function PriceCell({ travelClass, price }: Props) {
  const { title, from } = texts[travelClass];
  const isKnown = typeof price === 'object';
  return (
    <span className={styles.cell} role="img" aria-label={priceAloud({ travelClass, price })}>
      {t(isKnown && isLeast(price) ? from : title)}
      {isKnown && <PriceText price={priceOf(price)} />}
      {price === 'loading' && <span className={styles.waiting} />}
      {price === 'none' && <b>–</b>}
      {price === 'unknown' && <b>{t('checkPrice')}</b>}
    </span>
  );
}

/** The same for those who don't see it. */
function priceAloud({ travelClass, price }: Props): string {
  const told =
    typeof price === 'object'
      ? `${isLeast(price) ? `${t('priceFrom')} ` : ''}${priceOf(price)}`
      : t(
          price === 'loading'
            ? 'sConnectionSearchResultLoadingPrice'
            : price === 'none'
              ? 'sConnectionSearchResultNoprice'
              : 'checkPrice',
        );
  return t(texts[travelClass].aloud, { price: told });
}
