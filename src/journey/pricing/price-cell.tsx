import { VisuallyHidden } from 'react-aria-components/VisuallyHidden';
import { formatPrice } from '#core/format-price';
import { t } from '#core/texts/translations';
import { PriceText } from '#design/cards/price-text';
import type { PriceLine } from '#records/price-line';
import { shortPriceType } from '#travel/pricing/price-type';
import styles from './price-cell.module.css';

interface Props {
  travelClass: 1 | 2;
  /** None where the class has no price, or none yet. */
  line: PriceLine | undefined;
  isLoading?: boolean;
}

const titles = { 1: 'firstClass', 2: 'secondClass' } as const;
const spokenPrices = {
  1: 'sConnectionSearchResultClass1Price',
  2: 'sConnectionSearchResultClass2Price',
} as const;

/** What a seat costs in one class. It takes the same room before the price is there. */
export function PriceCell({ travelClass, line, isLoading = false }: Props) {
  // Abroad there are dearer ones too, for tickets that bind less.
  const isLeast = line !== undefined && (line.cached || line.offer > 0);
  const price = line && line.price.gross > 0 && formatPrice(line.price.gross, line.price.currency);
  const spokenPrice =
    price || t(isLoading ? 'sConnectionSearchResultLoadingPrice' : 'sConnectionSearchResultNoprice');
  return (
    <div className={styles.cell}>
      <VisuallyHidden elementType="span">
        {t(spokenPrices[travelClass], { price: spokenPrice })}
      </VisuallyHidden>
      <small aria-hidden="true">
        {t(titles[travelClass])} {line && <b>{shortPriceType(line)}</b>}
      </small>
      <span aria-hidden="true">
        {isLoading ? (
          <span className={styles.waiting} />
        ) : price && line.messageCode === 0 ? (
          <PriceText price={price} {...(isLeast && { prefix: t('priceFrom') })} />
        ) : (
          <span className={styles.question}>{t('checkPrice')}</span>
        )}
      </span>
    </div>
  );
}
