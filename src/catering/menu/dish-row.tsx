import { memo } from 'react';
import { useStore } from 'zustand';
import { DishPicture } from '#catering/dish-picture';
import { type CartStore, canOrder, withDish, withoutDish } from '#catering/kitchen/cart';
import { amountText, type Dish } from '#catering/kitchen/catering-service';
import { formatPrice } from '#core/format-price';
import { openDialog } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { PriceText } from '#design/cards/price-text';
import { ChosenTick } from '#design/choices/chosen-tick';
import { announce } from '#design/feedback/announce';
import { useOpening } from '#design/feedback/opening';
import { IconButton } from '#design/icons/icon-button';
import { IconLink } from '#design/icons/icon-link';
import styles from './dish-row.module.css';
import { DishSheet } from './dish-sheet';

interface Props {
  dish: Dish;
  cart: CartStore;
}

/** A dish comes into the cart only from its sheet, so that nobody orders without having had its ingredients in view. */
export const DishRow = memo(function DishRow({ dish, cart: store }: Props) {
  const { id, name, price, ingredients, picture } = dish;
  const isInCart = useStore(store, ({ dishes }) => dishes.some((other) => other.id === id));
  const { open: look } = useOpening(async () => {
    const isWanted = await openDialog<boolean>((answer) => <DishSheet dish={dish} answer={answer} />);
    if (!isWanted) return;
    store.setState((cart) => withDish(cart, dish));
    announce(t('sMGastrelAddedToCart', { name }));
  });
  const takeOut = () => {
    if (id !== undefined) store.setState((cart) => withoutDish(cart, id));
    announce(t('sMGastrelRemovedFromCart', { name }));
  };
  return (
    <div className={styles.dish}>
      <span className={styles.picture}>
        <DishPicture picture={picture} size={76} />
        {isInCart && <ChosenTick />}
      </span>
      <div className={styles.facts}>
        <h3>{name}</h3>
        <div>
          <span>{amountText(dish)}</span>
          {ingredients.length > 0 && (
            <IconLink label={`${t('ingredients')}: ${name}`} onPress={look}>
              {t('ingredients')}
            </IconLink>
          )}
        </div>
        {price !== undefined && (
          <strong>
            <PriceText price={formatPrice(price)} />
          </strong>
        )}
      </div>
      {canOrder(dish) && (
        <IconButton
          icon={isInCart ? 'x' : 'plus'}
          label={t(isInCart ? 'sMGastrelRemoveFromCart' : 'sMGastrelAddToCart', { name })}
          isFramed
          onPress={isInCart ? takeOut : look}
        />
      )}
    </div>
  );
});
