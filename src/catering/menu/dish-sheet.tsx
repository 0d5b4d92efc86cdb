import { DishPicture } from '#catering/dish-picture';
import { canOrder } from '#catering/kitchen/cart';
import { amountText, type Dish } from '#catering/kitchen/catering-service';
import { formatPrice } from '#core/format-price';
import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { PriceText } from '#design/cards/price-text';
import { Sheet } from '#design/feedback/sheet';
import { Icon } from '#design/icons/icon';
import styles from './dish-sheet.module.css';

interface Props {
  dish: Dish;
  answer: Answer<boolean>;
}

/** What a dish is made of. Allergens stand before all other text. Answers whether it shall come into the cart. */
export function DishSheet({ dish, answer }: Props) {
  const { name, description, footnote, ingredients, picture, price } = dish;
  return (
    <Sheet
      title={name}
      onClose={() => answer()}
      footer={
        canOrder(dish) && (
          <div className={styles.foot}>
            {price !== undefined && (
              <p>
                <strong>
                  <PriceText price={formatPrice(price)} />
                </strong>{' '}
                <small>{amountText(dish)}</small>
              </p>
            )}
            <Button onPress={() => answer(true)}>{t('addToCart')}</Button>
          </div>
        )
      }
    >
      <div className={styles.dish}>
        {picture && (
          <div className={styles.plate}>
            <DishPicture picture={picture} size={176} />
          </div>
        )}
        {footnote && (
          <p className={styles.allergens}>
            <Icon name="alert" />
            {footnote}
          </p>
        )}
        {ingredients.length > 0 && (
          <p>
            <small>{t('ingredients')}</small> <span>{ingredients.join(', ')}</span>
          </p>
        )}
        {description && <p>{description}</p>}
      </div>
    </Sheet>
  );
}
