import { type Money, money } from '#records/money';
import type { RegisteredTicket } from '#records/tickets/ticket';
import { priceLevelText } from '#tickets/price-texts';
import { positiveSum, totalToPay } from '#travel/pricing/total-to-pay';
import { pricesOf, type RegisteredSale, ticketsOf } from '../registration/registered-sale';

/** All that is told of the price of a sale. */
export function salePrice(sale: Pick<RegisteredSale, 'travels'>, co2: Money = money()) {
  const tickets = ticketsOf(sale);
  const isReservation = sale.travels[0].travel.kind === 'reservationOnly';
  return {
    ...totalToPay({
      prices: tickets.flatMap(pricesOf),
      fullPrices: tickets.flatMap(({ basePrice, additionalPrice }) => [basePrice, additionalPrice]),
      extraPayment: co2,
    }),
    reservations: positiveSum(tickets.map(({ reservationPrice }) => reservationPrice)),
    inEuro: positiveSum(tickets.map(({ euroPrice }) => euroPrice)),
    offer: eachOnce(tickets.flatMap(isReservation ? soldOffers : ({ offerName }) => offerName)),
    level: eachOnce(tickets.map(priceLevelText)),
  };
}

function soldOffers({ transactions }: RegisteredTicket): readonly string[] {
  return transactions.map(({ offerName }) => offerName);
}

function eachOnce(names: readonly string[]): string {
  return [...new Set(names.filter(Boolean))].join(' / ');
}
