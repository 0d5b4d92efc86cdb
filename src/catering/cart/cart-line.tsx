import { type KeyboardEvent, useRef, useState } from 'react';
import { DishContents } from '#catering/dish-contents';
import { DishPicture } from '#catering/dish-picture';
import { type CartStore, mostOfOneDish, withChange, withoutDish } from '#catering/kitchen/cart';
import type { Dish } from '#catering/kitchen/catering-service';
import type { CartDish } from '#catering/kitchen/sent-orders';
import { formatPrice } from '#core/format-price';
import { t, translatePlural } from '#core/texts/translations';
import { PriceText } from '#design/cards/price-text';
import { Counter } from '#design/choices/counter';
import { announce } from '#design/feedback/announce';
import { TextField } from '#design/fields/text/text-field';
import { useKeptFocus } from '#design/frame/use-kept-focus';
import { IconButton } from '#design/icons/icon-button';
import { IconLink } from '#design/icons/icon-link';
import styles from './cart-line.module.css';

interface Props {
  dish: CartDish;
  /** What the menu tells of it, as long as that is remembered. */
  onMenu: Pick<Dish, 'picture' | 'ingredients'> | undefined;
  cart: CartStore;
  onEmptied: () => void;
}

/** One dish of the cart: how many, what they cost, and what the kitchen should know. */
export function CartLine({ dish, onMenu, cart, onEmptied }: Props) {
  const { id, name, amount, price, count, note } = dish;
  const [isWriting, setIsWriting] = useState(false);
  const line = useRef<HTMLElement>(null);
  const focus = useKeptFocus(line, 'button');
  const change = (changed: Parameters<typeof withChange>[2]) =>
    cart.setState((latest) => withChange(latest, id, changed));
  const takeOut = () => {
    cart.setState((latest) => withoutDish(latest, id));
    announce(t('sMGastrelRemovedFromCart', { name }));
    if (cart.getState().dishes.length === 0) onEmptied();
  };
  const setCount = (changed: number) => {
    change({ count: changed });
    announce(translatePlural('piece.amount', changed));
  };
  /** The comment is done, not the order. */
  const endWriting = (event: KeyboardEvent) => {
    if (event.key !== 'Enter') return;
    event.preventDefault();
    setIsWriting(false);
  };
  return (
    <section ref={line} className={styles.line} aria-label={name} {...focus}>
      <DishPicture picture={onMenu?.picture ?? ''} size={60} />
      <div className={`${styles.name} ${note ? styles.note : ''}`}>
        <b>{name}</b>
        <DishContents amount={amount} ingredients={onMenu?.ingredients} />
        {!isWriting && (
          <IconLink
            icon={note ? 'edit' : undefined}
            isIconLast
            label={note ? `${t('commentForKitchen')}: ${note}` : `${t('additionalComment')}: ${name}`}
            onPress={() => setIsWriting(true)}
          >
            {note || t('additionalComment')}
          </IconLink>
        )}
      </div>
      <IconButton icon="x" label={t('sMGastrelRemoveFromCart', { name })} onPress={takeOut} />
      {isWriting && (
        <div className={styles.whole}>
          <TextField
            label={t('commentForKitchen')}
            value={note}
            maxLength={200}
            autoFocus
            enterKeyHint="done"
            onChange={(text) => change({ note: text })}
            onKeyDown={endWriting}
          />
        </div>
      )}
      <div className={`${styles.whole} ${styles.amount}`}>
        <Counter
          label=""
          value={count}
          spokenValue={translatePlural('piece.amount', count)}
          min={1}
          max={mostOfOneDish}
          onChange={setCount}
          increaseLabel={t('sMGastrelCartPlus', { name })}
          decreaseLabel={t('sMGastrelCartMinus', { name })}
        />
        <p>
          <strong>
            <PriceText price={formatPrice(price * count)} />
          </strong>
          {count > 1 && <small>{t('pricePerItem', { price: formatPrice(price) })}</small>}
        </p>
      </div>
    </section>
  );
}
