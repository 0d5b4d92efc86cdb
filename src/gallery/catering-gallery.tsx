import { useState } from 'react';
import { useStore } from 'zustand';
import { CartLine } from '#catering/cart/cart-line';
import { beginCart, withDish } from '#catering/kitchen/cart';
import type { Dish } from '#catering/kitchen/catering-service';
import { DishRow } from '#catering/menu/dish-row';
import { OrderFacts } from '#catering/order/order-facts';
import { HowItWorks } from '#catering/trains/how-it-works';
import { t } from '#core/texts/translations';
import styles from './choices-gallery.module.css';
import { Section } from './section';

const plate = btoa(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96"><path fill="#d0ecf8" d="M0 0h96v96H0z"/><circle cx="48" cy="48" r="39" fill="#fff"/><circle cx="48" cy="48" r="29" fill="#e4502c"/></svg>',
);

const soup: Dish = {
  id: 1,
  name: 'Tomatensuppe mit Nudeln',
  description: 'Wir kochen sie jeden Tag frisch.',
  footnote: 'Allergene: Gluten, Sellerie, Milch',
  ingredients: ['Wasser', 'Tomaten', 'Weizennudeln', 'Sellerie', 'Sahne'],
  picture: plate,
  price: 1_999,
  weight: 0,
  capacity: 350,
  quantity: 0,
  count: 2,
};
const cake = { ...soup, id: 2, name: 'Johannisbeerstreuselkuchen mit Vanillesoße', capacity: 0, weight: 180 };
const dishes: readonly Dish[] = [
  soup,
  cake,
  { ...soup, id: 3, name: 'Ohne Bild und Zutaten', picture: '', ingredients: [], capacity: 0, quantity: 3 },
  { ...soup, id: 4, name: 'Ohne Preis', price: undefined },
];

const train = {
  kitchenId: 1,
  number: 1008,
  name: 'VXA 1008 Latarnik',
  relation: 'Gdynia Główna – Kraków Główny',
  paymentTypes: ['cash' as const, 'card' as const],
  carriage: '5',
  seat: '42',
  arrival: 0,
};

const ordered = [
  { name: soup.name, amount: '350 ml', count: 2, picture: plate, ingredients: soup.ingredients },
  { name: cake.name, amount: '180 g', count: 10 },
];

/** Dishes on the menu and in the basket, and how an order can stand. */
export function CateringGallery() {
  const [cart] = useState(() => {
    const store = beginCart({ train });
    store.setState((empty) => withDish(withDish(empty, soup), cake));
    return store;
  });
  const inCart = useStore(cart, (state) => state.dishes);
  const facts = { place: train, dishes: ordered, price: 3_998, paymentType: 'card' } as const;
  return (
    <div className={styles.gallery}>
      <Section title="Menu">
        {dishes.map((dish) => (
          <DishRow key={dish.id} dish={dish} cart={cart} />
        ))}
      </Section>
      <Section title="Basket">
        {inCart.map((dish) => (
          <CartLine key={dish.id} dish={dish} onMenu={soup} cart={cart} onEmptied={() => undefined} />
        ))}
      </Section>
      <Section title="On its way">
        <OrderFacts {...facts} state={t('mGastrelStatusAccepted')} icon="food" />
      </Section>
      <Section title="Being found out">
        <OrderFacts
          {...facts}
          state={t('askingKitchen')}
          icon={undefined}
          details={t('askingKitchenDetails')}
        />
      </Section>
      <Section title="Declined">
        <OrderFacts
          {...facts}
          state={t('mGastrelStatusCanceled')}
          icon="x"
          isBad
          details="Der Ofen ist heute kaputt."
          price={undefined}
        />
      </Section>
      <Section title="Without a train">
        <HowItWorks />
      </Section>
    </div>
  );
}
