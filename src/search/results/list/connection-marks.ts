import type { Connection } from '#records/connections/connection';
import { type ConnectionPrice, linesOf } from '#travel/pricing/connection-prices';
import { seatLine } from '#travel/pricing/seat-line';

/** The connections that take the least time; several when they take the same. */
export function fastestConnections(connections: readonly Connection[]): ReadonlySet<Connection> {
  const shortest = Math.min(...connections.map(({ durationMinutes }) => durationMinutes));
  return new Set(connections.filter(({ durationMinutes }) => durationMinutes === shortest));
}

/** The prices with the cheapest seat of one of the classes. There are none before all prices are known. */
export function cheapestPrices(prices: readonly ConnectionPrice[]): ReadonlySet<ConnectionPrice> {
  if (prices.includes('loading')) return new Set();
  const cheapest = [1, 2].flatMap((travelClass) => {
    const amounts = prices.map((price) => seatPrice(price, travelClass));
    const lowest = Math.min(...amounts);
    return prices.filter((_, place) => amounts[place] === lowest && lowest < Number.POSITIVE_INFINITY);
  });
  return new Set(cheapest);
}

function seatPrice(price: ConnectionPrice, travelClass: number): number {
  return seatLine(price, travelClass)?.price.gross || Number.POSITIVE_INFINITY;
}

/** By these codes the service says that a discount doesn't hold in the class or the category of a train. */
const refusedDiscounts = [11, 12, 189, 1100];

export function refusesDiscount(price: ConnectionPrice): boolean {
  return linesOf(price).some(({ messageCode }) => refusedDiscounts.includes(messageCode));
}
