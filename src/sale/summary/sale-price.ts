import { type Money, money } from '#records/money';
import {
  pricesOf,
  type RegisteredSale,
  type RegisteredTravel,
  ticketsOf,
} from '#sale/registration/registered-sale';
import { priceLevelText } from '#tickets/texts/price-texts';
import { positiveSum, sumInEuro, totalToPay } from '#travel/pricing/total-to-pay';

/** All that is told of the price of a sale. */
export function salePrice(sale: Pick<RegisteredSale, 'travels'>, co2: Money = money()) {
  const tickets = ticketsOf(sale);
  return {
    ...totalToPay({
      prices: tickets.flatMap(pricesOf),
      fullPrices: tickets.flatMap(({ basePrice, additionalPrice }) => [basePrice, additionalPrice]),
      extraPayment: co2,
    }),
    reservations: positiveSum(tickets.map(({ reservationPrice }) => reservationPrice)),
    inEuro: sumInEuro(tickets.map((ticket) => ({ ...ticket, price: positiveSum(pricesOf(ticket)) }))),
    offer: eachOnce(sale.travels.flatMap((registered) => (registered ? offersOf(registered) : []))),
    level: eachOnce(tickets.map(priceLevelText)),
  };
}

/** A mere seat is named by all that is sold with it. */
function offersOf({ travel, ticket }: RegisteredTravel): readonly string[] {
  return travel.kind === 'reservationOnly'
    ? ticket.transactions.map(({ offerName }) => offerName)
    : [ticket.offerName];
}

function eachOnce(names: readonly string[]): string {
  return [...new Set(names.filter(Boolean))].join(' / ');
}
