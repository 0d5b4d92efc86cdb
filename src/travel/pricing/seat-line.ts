import { offerCodesAbroad } from '#records/offers/offer-codes';
import { findLine, type PriceLine } from '#records/price-line';
import { type ConnectionPrice, linesOf } from './connection-prices';

/**
 * What a seat in a class costs. Abroad it has several prices, by how far the ticket binds: the least one for this way alone
 * counts, and one for both ways only where there is no other.
 */
export function seatLine(price: ConnectionPrice, travelClass: number): PriceLine | undefined {
  const seat = { placeKind: 1, travelClass };
  const lines = linesOf(price);
  const isAbroad = lines.some(({ offer }) => offer > 0);
  if (!isAbroad) return findLine(lines, seat);
  const [least] = lines
    .filter((line) => line.placeKind === seat.placeKind && line.travelClass === travelClass)
    .toSorted(
      (one, other) =>
        Number(one.offer === offerCodesAbroad.bothWays) - Number(other.offer === offerCodesAbroad.bothWays) ||
        one.price.gross - other.price.gross,
    );
  return least;
}
