import { isSameValue } from '#core/same-value';
import type { Connection } from '#records/connections/connection';
import { refusesDiscount } from '#records/price-line';
import { type ConnectionPrice, linesOf } from '#travel/pricing/connection-prices';
import { refusalText } from '#travel/pricing/refusal-text';
import { seatLine, seatPrice, seatPriceTypes } from '#travel/pricing/seat-line';

/** Those that take the least time, if others take more. */
export function fastestConnections(connections: readonly Connection[]): readonly Connection[] {
  return withLeast(connections, ({ durationMinutes }) => durationMinutes);
}

/**
 * The prices with the cheapest seats of a class, or berths, as far as the list shows what they cost. There are none before all
 * prices are known.
 */
export function cheapestPrices(
  prices: readonly ConnectionPrice[],
  placeKind?: number,
): ReadonlySet<ConnectionPrice> {
  if (prices.includes('loading')) return new Set();
  const cheapest = [1, 2].flatMap((travelClass) => {
    const amountOf = (price: ConnectionPrice) => seatLine(price, travelClass, placeKind)?.price.gross ?? 0;
    const least = withLeast(
      prices.filter((price) => amountOf(price) > 0),
      amountOf,
    );
    return least.filter((price) => typeof seatPrice(price, travelClass, placeKind) === 'object');
  });
  return new Set(cheapest);
}

/** What the special prices of all connections are called, or nothing where they differ in it, as far as they are known. */
export function commonPriceTypes(
  prices: readonly ConnectionPrice[],
  placeKind?: number,
): readonly string[] | undefined {
  const [first = [], ...others] = prices.flatMap((price) => {
    const types = seatPriceTypes(price, placeKind);
    return types ? [types] : [];
  });
  return others.every((types) => isSameValue(types, first)) ? first : undefined;
}

/** Why there is no price for any of the connections, where it is the same for all. */
export function commonRefusal(prices: readonly ConnectionPrice[]): string | undefined {
  const reasons = prices.map((price) => (typeof price === 'object' ? refusalText(price) : ''));
  const [first] = reasons;
  return reasons.every((reason) => reason === first) ? first : undefined;
}

/** What all have in common sets none apart. */
function withLeast<Entry>(entries: readonly Entry[], measure: (entry: Entry) => number): readonly Entry[] {
  const least = Math.min(...entries.map(measure));
  const found = entries.filter((entry) => measure(entry) === least);
  return found.length < entries.length ? found : [];
}

export function hasRefusedDiscount(price: ConnectionPrice): boolean {
  return linesOf(price).some(refusesDiscount);
}
