import { type Money, money, sumOf } from '#records/money';

interface Charges {
  /** What is charged for the tickets, the reservations and all that comes along. */
  readonly prices: readonly Money[];
  /** What the same costs without discounts. */
  readonly fullPrices: readonly Money[];
  /** What the traveller pays on top of it, for the climate. */
  readonly extraPayment?: Money | undefined;
}

/** What is to be paid, the sum of the tickets in it, and what it all costs without discounts where that is more. */
export function totalToPay({ prices, fullPrices, extraPayment = money() }: Charges) {
  const tickets = positiveSum(prices);
  const toPay = extraPayment.gross > 0 ? sumOf([tickets, extraPayment]) : tickets;
  const full = positiveSum(fullPrices);
  return { toPay, tickets, beforeDiscount: full.gross > toPay.gross ? full : undefined };
}

/** What costs nothing has no say in the rate of the VAT. */
export function positiveSum(amounts: readonly Money[]): Money {
  return sumOf(amounts.filter(({ gross }) => gross > 0));
}

/** What it all costs in euros. Nothing where a part of it has a price in złoty only, as a ticket at home. */
export function sumInEuro(parts: readonly Readonly<Record<'price' | 'euroPrice', Money>>[]): Money {
  const isComplete = parts.every(({ price, euroPrice }) => price.gross <= 0 || euroPrice.gross > 0);
  return positiveSum(isComplete ? parts.map(({ euroPrice }) => euroPrice) : []);
}
