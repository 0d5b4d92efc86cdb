/*
 * Shows the terms of an exchange and the form for the new journey, both fed by one example
 * purchase. The first import is there for its effect: it fills the query cache with stations and
 * discounts. The basket is set up once on load, outside the component.
 */
import './example-sales';
import { ExchangeFormScreen } from '#sale/exchange/exchange-form-screen';
import { ExchangeIntroScreen } from '#sale/exchange/exchange-intro-screen';
import { newBasket } from '#travel/basket';
import { beginBasket } from '#travel/basket-store';
import { bydgoszcz, exampleTravel, gdansk, poznan } from '#travel/example-travel';
import styles from './choices-gallery.module.css';
import { purchases } from './example-purchases';
import { Section } from './section';

/**
 * Skips the first purchase and takes the second, with four seats at a table. The empty default
 * applies only if there is no second one.
 */
const [, journey = { userId: 0, tickets: [] }] = purchases;
const outbound = exampleTravel({ ...gdansk, agglomerationExchange: 1 }, poznan, bydgoszcz);
const basket = beginBasket();
// The exchanged tickets are those of the purchase shown above the form, so both sections tell of
// the same one.
basket.setState({
  ...newBasket(outbound.departure),
  journey: {
    kind: 'oneWay',
    outbound: { ...outbound, additionalTickets: ['bike'], isExchange: true },
  },
  exchanged: journey.tickets,
});

/** How a ticket is exchanged, up to the search for its trains. */
export function ExchangeGallery() {
  const leave = () => undefined;
  return (
    <div className={styles.gallery}>
      <Section title="The terms">
        <ExchangeIntroScreen purchase={journey} answer={leave} />
      </Section>
      <Section title="The same way">
        <ExchangeFormScreen basket={basket} aim="sameWay" answer={leave} />
      </Section>
    </div>
  );
}
