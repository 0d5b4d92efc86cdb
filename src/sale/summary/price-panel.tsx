import type { ReactNode } from 'react';
import { formatPrice } from '#core/format-price';
import { t } from '#core/texts/translations';
import { PriceText } from '#design/cards/price-text';
import { VisuallyHidden } from '#design/visually-hidden';
import { type Money, vatOf } from '#records/money';
import type { RegisteredSale } from '#sale/registration/registered-sale';
import { refundInExchange } from '#sale/returns/expected-refund';
import { vatText } from '#tickets/texts/price-texts';
import { textAbout } from '#tickets/texts/text-about';
import styles from './price-panel.module.css';
import { salePrice } from './sale-price';

interface Props {
  sale: RegisteredSale;
  /** What the traveller pays on top of it, for the climate. */
  co2?: Money | undefined;
}

/** What a sale costs, and what is in that price. */
export function PricePanel({ sale, co2 }: Props) {
  const { toPay, tickets, beforeDiscount, reservations, inEuro, offer, level } = salePrice(sale, co2);
  const isAbroad = sale.travels[0].travel.kind === 'international';
  const back = refundInExchange(sale.exchanged);
  const isPriced = tickets.gross > 0;
  // A seat may cost nothing with a season ticket, and is still told by its name.
  const isForSeats = sale.travels.every((one) => !one || one.travel.kind === 'reservationOnly');
  const hasFee = co2 !== undefined && co2.gross > 0;
  // Side by side line by line, so that a long name has all the room that is left beside it.
  const terms = [
    offer && <Told aloud={t('sOfferWithName', { name: offer })}>{offer}</Told>,
    level && <Told aloud={t('sPriceLevelWithName', { name: level })}>{level}</Told>,
  ].filter(Boolean);
  const parts = [
    !isAbroad && isPriced && `${vatText(tickets)}: ${formatPrice(vatOf(tickets))}`,
    isAbroad && !hasFee && inEuro.gross > 0 && `${t('Cena EUR')}: ${priceOf(inEuro)}`,
    reservations.gross > 0 && `${t('includingReservationFee')}: ${priceOf(reservations)}`,
  ].filter(Boolean);
  return (
    <div className={styles.panel}>
      <dl>
        {hasFee && (
          <>
            <div>
              <dt>{t('ticket')}</dt>
              <dd>{priceOf(tickets)}</dd>
            </div>
            <div>
              <dt>{t('co2Compensation')}</dt>
              <dd>{priceOf(co2)}</dd>
            </div>
          </>
        )}
        <div className={styles.sum}>
          <dt>{t(isAbroad ? 'Cena PLN' : 'toPay')}</dt>
          <dd>
            {beforeDiscount && (
              <Told aloud={t('sPriceBeforeDiscount', { price: priceOf(beforeDiscount) })}>
                <s>{priceOf(beforeDiscount)}</s>
              </Told>
            )}
            <strong>
              <PriceText price={priceOf(toPay)} />
            </strong>
          </dd>
        </div>
        {back > 0 && (
          <div className={styles.back}>
            <dt>{t(textAbout(sale.exchanged, 'oldTicketRefund'))}</dt>
            <dd>{formatPrice(back)}</dd>
          </div>
        )}
      </dl>
      {(isPriced || isForSeats) &&
        (terms.length > parts.length ? terms : parts).map((_, line) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the lines stay in their order
          <p key={line}>
            <span>{terms[line]}</span>
            <span>{parts[line]}</span>
          </p>
        ))}
    </div>
  );
}

function priceOf({ gross, currency }: Money): string {
  return formatPrice(gross, currency);
}

/** What is seen is not enough to be understood by ear. */
function Told({ aloud, children }: { aloud: string; children: ReactNode }) {
  return (
    <span>
      <VisuallyHidden>{aloud}</VisuallyHidden>
      <span aria-hidden="true">{children}</span>
    </span>
  );
}
