/*
 * Draws the closing sum of a purchase as a list of labelled rows. The purchase goes through
 * totalToPay, and the euro prices, where given, are summed apart. Their presence also decides the
 * first label and whether the VAT row is shown, so a euro row and a VAT row never stand together.
 */
import type { ReactNode } from 'react';
import { formatPrice } from '#core/format-price';
import { t } from '#core/texts/translations';
import { PriceText } from '#design/cards/price-text';
import { VisuallyHidden } from '#design/visually-hidden';
import { type Money, vatOf } from '#records/money';
import { type Purchase, positiveSum, totalToPay } from '#travel/pricing/total-to-pay';
import styles from './price-total.module.css';

interface Props extends Purchase {
  /** The prices of a journey abroad, which is told in both currencies. */
  euroPrices?: readonly Money[];
}

/** What is to be paid in the end. */
export function PriceTotal({ euroPrices, ...purchase }: Props) {
  // A VAT rate of 8 adds "8%" to the label below, while 0 leaves the label without a rate.
  const { toPay, tickets, beforeDiscount } = totalToPay(purchase);
  // An empty list is truthy too, so it still leaves out the VAT row; the euro row needs a sum
  // above zero besides.
  const inEuro = euroPrices && positiveSum(euroPrices);
  return (
    <dl className={styles.total}>
      <Row label={t(euroPrices ? 'Cena PLN' : 'toPay')}>
        {beforeDiscount && <PriceBefore price={priceOf(beforeDiscount)} />}
        <strong>
          <PriceText price={priceOf(toPay)} />
        </strong>
      </Row>
      {inEuro && inEuro.gross > 0 && (
        <Row label={t('Cena EUR')}>
          <strong>
            <PriceText price={priceOf(inEuro)} />
          </strong>
        </Row>
      )}
      {!euroPrices && (
        <Row label={[t('vat'), tickets.vatRate > 0 && `${tickets.vatRate}%`].filter(Boolean).join(' ')}>
          {formatPrice(vatOf(tickets))}
        </Row>
      )}
    </dl>
  );
}

function priceOf({ gross, currency }: Money): string {
  return formatPrice(gross, currency);
}

function Row({ label, children }: { label: string; children: ReactNode }) {
  return (
    <div>
      <dt>{label}</dt>
      <dd>{children}</dd>
    </div>
  );
}

/** Screen readers don't tell that a text is struck through. */
function PriceBefore({ price }: { price: string }) {
  // Were the struck price not hidden from screen readers, it would be read as a second amount
  // after the spoken sentence.
  return (
    <>
      <VisuallyHidden>{t('sPriceBeforeDiscount', { price })}</VisuallyHidden>
      <s aria-hidden="true">
        <PriceText price={price} />
      </s>
    </>
  );
}
