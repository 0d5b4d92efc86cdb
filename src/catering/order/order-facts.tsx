import type { ReactNode } from 'react';
import { DishContents } from '#catering/dish-contents';
import { DishPicture } from '#catering/dish-picture';
import type { PaymentAtSeat } from '#catering/kitchen/catering-service';
import { SeatPlace } from '#catering/seat-place';
import { formatPrice } from '#core/format-price';
import { t } from '#core/texts/translations';
import { PriceText } from '#design/cards/price-text';
import { LoadingDots } from '#design/feedback/loading-dots';
import { Icon } from '#design/icons/icon';
import type { IconName } from '#design/icons/icons';
import styles from './order-facts.module.css';

interface OrderedDish {
  readonly name: string;
  /** "350 ml" */
  readonly amount: string;
  readonly count: number;
  readonly picture?: string | undefined;
  readonly ingredients?: readonly string[] | undefined;
}

interface Props {
  /** How the order stands, which is what people look for. */
  state: string;
  /** Nothing while it is being found out. */
  icon: IconName | undefined;
  isBad?: boolean;
  details?: ReactNode;
  /** Nothing once it is there. */
  place: { readonly carriage: string; readonly seat: string } | undefined;
  dishes: readonly OrderedDish[];
  /** What the staff still collect, in grosze. */
  price: number | undefined;
  paymentType: PaymentAtSeat | undefined;
}

const payments = { card: 'mGastrelPayment1', cash: 'mGastrelPayment2' } as const;

/** All that there is to know of an order, its state first. */
export function OrderFacts({
  state,
  icon,
  isBad = false,
  details,
  place,
  dishes,
  price,
  paymentType,
}: Props) {
  return (
    <>
      <div className={styles.state} role="status" data-bad={isBad}>
        <span>{icon ? <Icon name={icon} /> : <LoadingDots />}</span>
        <h2>{state}</h2>
        {details && <p>{details}</p>}
      </div>
      {place && (
        <p className={styles.row}>
          {t('yourPlace')} <SeatPlace {...place} />
        </p>
      )}
      <ul className={styles.dishes}>
        {dishes.map(({ name, amount, count, picture = '', ingredients }, number) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the list of an order stays as it is
          <li key={number}>
            <DishPicture picture={picture} size={48} />
            <span>
              {name} <DishContents amount={amount} ingredients={ingredients} />
            </span>
            <b>× {count}</b>
          </li>
        ))}
      </ul>
      {price !== undefined && (
        <p className={styles.row}>
          {t(paymentType ? payments[paymentType] : 'toPay')}
          <strong>
            <PriceText price={formatPrice(price)} />
          </strong>
        </p>
      )}
    </>
  );
}
