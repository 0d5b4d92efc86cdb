import { formatPrice } from '#core/format-price';
import { t } from '#core/texts/translations';
import { PriceText } from '#design/cards/price-text';
import { VisuallyHidden } from '#design/visually-hidden';
import type { Composition } from '#journey/composition/composition';
import { journeyLuggage } from '#travel/composition/additional-tickets';
import { hasFareForBothWays } from '#travel/journey';
import { priceSoFar } from '#travel/pricing/price-so-far';
import { luggageText } from '#travel/texts/luggage-texts';
import styles from './price-so-far.module.css';

/** What all that is chosen costs, both ways together. It stands beside the main button, and each change of it is read out. */
export function PriceSoFar({ composition }: { composition: Composition }) {
  const { basket, travel, lines, isCurrent, error } = composition;
  const { journey } = basket;
  const { price, inEuro, coversBothWays } = priceSoFar(lines, hasFareForBothWays(journey));
  const isPriced = price.gross > 0 || composition.line?.isFree;
  // What comes along has no price before the tickets are registered.
  const luggage = luggageText({ additionalTickets: journeyLuggage(journey) });
  const details = [
    coversBothWays && t('bothWays'),
    inEuro.gross > 0 && formatPrice(inEuro.gross, '€'),
    luggage && t('plusLuggage', { luggage }),
  ];
  return (
    <p className={styles.price} role="status" data-waiting={!isCurrent}>
      {!isPriced && travel.priceLine && !isCurrent && !error && <i />}
      {isPriced && (
        <>
          <VisuallyHidden>{t('sPriceSoFar')} </VisuallyHidden>
          <b>
            <PriceText price={formatPrice(price.gross)} />
          </b>
          <span>{details.filter(Boolean).join(', ')}</span>
        </>
      )}
    </p>
  );
}
