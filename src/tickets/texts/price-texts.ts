import { currentLanguage, knownText, t } from '#core/texts/translations';
import { type Money, sumOf } from '#records/money';
import { isGivenBack, type Ticket } from '#records/tickets/ticket';
import { positiveSum } from '#travel/pricing/total-to-pay';

/** Tickets with several rates tell the sum of their VAT only. */
export function vatText({ vatRate }: Money): string {
  return vatRate > 0 ? `${t('vat')} ${percentText(vatRate)}` : t('vat');
}

export function percentText(percent: number): string {
  return new Intl.NumberFormat(currentLanguage(), { style: 'percent' }).format(percent / 100);
}

/** Empty where there is no level: the service writes a single sign then. */
export function priceLevelText({ priceLevelName }: Pick<Ticket, 'priceLevelName'>): string {
  const level = priceLevelName.replaceAll('/', ' + ').trim();
  return level.length > 1 ? level : '';
}

/** What was paid for tickets: the way and the places. */
export function paidAmount(tickets: readonly Ticket[]): Money {
  return positiveSum(tickets.flatMap(({ price, reservationPrice }) => [price, reservationPrice]));
}

/** What comes back for tickets, or has come, in grosze: 0 as long as the service doesn't say how much that is. */
export function refundFor(tickets: readonly Ticket[]): number {
  return sumOf(tickets.filter(isGivenBack).map(({ refund }) => refund)).gross;
}

/** How it was paid for; empty where that isn't known. */
export function paymentName({ paymentType }: Ticket): string {
  return knownText(`paymentType${paymentType}`) ?? '';
}
