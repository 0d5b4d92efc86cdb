/** In grosze, VAT included. Luggage costs the same however much there is. */
const prices = { dog: 1520, bicycle: 910, baggage: 1000 };

export function luggagePrice(kind: keyof typeof prices, count: number): number {
  return kind === 'baggage' ? prices.baggage * Math.min(count, 1) : prices[kind] * count;
}

/** In percent, of journeys at home. Abroad there is none. */
export const vatRate = 8;

/** The tax that a price includes. */
export function vatIn(price: number, rate: number): number {
  return Math.round((price * rate) / (100 + rate));
}
