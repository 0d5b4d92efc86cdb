import { offerCodesAbroad } from '#records/offers/offer-codes';
import { findLine, type PriceLine } from '#records/price-line';
import { placeKindCodes } from '#records/trains/place';
import { type ConnectionPrice, linesOf } from './connection-prices';

/**
 * What a seat in a class costs, or a berth. Abroad it has several prices, by how far the ticket binds: the least one for this way alone
 * counts, and one for both ways only where there is no other.
 */
export function seatLine(
  price: ConnectionPrice,
  travelClass: number,
  placeKind: number = placeKindCodes.seat,
): PriceLine | undefined {
  const seat = { placeKind, travelClass };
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

/** What can be told of a seat in a class: its price, that there is no such seat, or that one has to ask for the price. */
export type SeatPrice = PriceLine | 'loading' | 'none' | 'unknown';

export function seatPrice(price: ConnectionPrice, travelClass: number, placeKind?: number): SeatPrice {
  if (price === 'loading') return price;
  const line = seatLine(price, travelClass, placeKind);
  if (line?.messageCode) return 'unknown';
  if (line && line.price.gross > 0) return line;
  return linesOf(price).some((other) => other.price.gross > 0) ? 'none' : 'unknown';
}
