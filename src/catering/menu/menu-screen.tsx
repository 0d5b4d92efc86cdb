import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { openCart } from '#catering/cart/place-order-screen';
import { type CartStore, piecesIn } from '#catering/kitchen/cart';
import type { Dish, MenuCategory } from '#catering/kitchen/catering-service';
import { useMenu } from '#catering/kitchen/use-menu';
import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { ExpandSwitch } from '#design/choices/expand-switch';
import { EmptyState } from '#design/feedback/empty-state';
import { ErrorState } from '#design/feedback/error-state';
import { Loading } from '#design/feedback/loading';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';
import { DishRow } from './dish-row';
import styles from './menu-screen.module.css';

interface Props {
  cart: CartStore;
  answer: Answer<never>;
}

/** What a train's kitchen offers, and what of it the traveller takes. */
export function MenuScreen({ cart: store, answer }: Props) {
  const cart = useStore(store);
  const { name, carriage, seat } = cart.train;
  const { data: menu, error, refetch } = useMenu(store);
  const pieces = piecesIn(cart);
  return (
    <Page
      title={t('mGastrel')}
      subtitle={t('mealGoesTo', { train: name, carriage, seat })}
      onBack={() => answer()}
      footer={
        pieces > 0 && (
          <div className={styles.bar}>
            <ActionBar>
              <Button onPress={() => openCart(store)}>
                {t('orderNow')} <span className={styles.pieces}>{pieces}</span>
              </Button>
            </ActionBar>
          </div>
        )
      }
    >
      {!menu && error && <ErrorState error={error} onRetry={refetch} />}
      {!menu && !error && <Loading text={t('mGastrelMenuOrderPleaseWait')} />}
      {menu?.length === 0 && <EmptyState icon="food" text={t('emptyMenu')} />}
      <div className={styles.menu}>
        {menu?.map((category) => (
          <Category key={category.name} {...category} cart={store} />
        ))}
      </div>
    </Page>
  );
}

function Category({ name, dishes, cart }: MenuCategory & { cart: CartStore }) {
  const [isExpanded, setIsExpanded] = useState(false);
  return (
    <section className={styles.category} aria-label={name}>
      <h2>
        <ExpandSwitch isExpanded={isExpanded} onChange={setIsExpanded}>
          {name}
        </ExpandSwitch>
      </h2>
      {isExpanded && <Dishes dishes={dishes} cart={cart} />}
    </section>
  );
}

/** Two come with each frame. All together, with their pictures, would stop a slow phone for a moment. */
function Dishes({ dishes, cart }: { dishes: readonly Dish[]; cart: CartStore }) {
  const [shown, setShown] = useState(0);
  useEffect(() => {
    if (shown >= dishes.length) return;
    const frame = requestAnimationFrame(() => setShown(shown + 2));
    return () => cancelAnimationFrame(frame);
  }, [shown, dishes.length]);
  return dishes
    .slice(0, shown)
    .map((dish, place) => <DishRow key={dish.id ?? -place} dish={dish} cart={cart} />);
}
