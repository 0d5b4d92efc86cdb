import { formatPrice } from '#core/format-price';
import { t } from '#core/texts/translations';
import { PriceText } from '#design/cards/price-text';
import { placeKindCodes } from '#records/trains/place';
import type { SeatPrice } from '#travel/pricing/seat-line';
import { classText } from '#travel/texts/class-text';
import styles from './price-cell.module.css';

interface Props {
  travelClass: 1 | 2;
  /** What it is for, where that is no seat. */
  placeKind?: number;
  price: SeatPrice;
}

const texts = {
  1: { title: 'firstClass', from: 'firstClassFrom', aloud: 'sConnectionSearchResultClass1Price' },
  2: { title: 'secondClass', from: 'secondClassFrom', aloud: 'sConnectionSearchResultClass2Price' },
} as const;

const missingPrices = {
  loading: 'sConnectionSearchResultLoadingPrice',
  none: 'sConnectionSearchResultNoprice',
} as const;

/** What can be told of both classes at once. */
const ofWholeTrain = { unknown: 'checkPrice', full: 'availabilityVeryHigh' } as const;

/** What a seat costs in one class, or a berth, in a line. It takes the same room before the price is there. */
export function PriceCell({ travelClass, placeKind = placeKindCodes.seat, price }: Props) {
  if (price === 'unknown' || price === 'full')
    return <b className={styles.unknown}>{t(ofWholeTrain[price])}</b>;
  const { title, from, aloud } = texts[travelClass];
  const isPriced = typeof price === 'object';
  const isBerth = placeKind !== placeKindCodes.seat;
  // Abroad there are dearer ones too, for tickets that bind less, and some berths cost more.
  const isLeast = isPriced && (price.cached || price.offer > 0 || isBerth);
  const told = isPriced ? formatPrice(price.price.gross, price.price.currency) : t(missingPrices[price]);
  const toldAloud = isLeast ? `${t('priceFrom')} ${told}` : told;
  const berth = classText({ placeKind, travelClass });
  return (
    <span
      className={styles.cell}
      role="img"
      aria-label={isBerth ? `${berth}: ${toldAloud}` : t(aloud, { price: toldAloud })}
    >
      {isBerth ? `${berth} ${isLeast ? t('priceFrom') : ''}` : t(isLeast ? from : title)}
      {isPriced && <PriceText price={told} />}
      {price === 'loading' && <span className={styles.waiting} />}
      {price === 'none' && <b>–</b>}
    </span>
  );
}
