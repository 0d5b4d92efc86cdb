import { offerCodesAbroad } from '#records/offers/offer-codes';
import { findLine, hasPrice, isSoldOut, type PriceLine } from '#records/price-line';
import { placeKindCodes } from '#records/trains/place';
import { type ConnectionPrice, linesOf } from './connection-prices';
import { shortPriceType } from './price-type';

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
        Number(isSoldOut(one)) - Number(isSoldOut(other)) ||
        Number(one.offer === offerCodesAbroad.bothWays) - Number(other.offer === offerCodesAbroad.bothWays) ||
        one.price.gross - other.price.gross,
    );
  return least;
}

/** Whether no place of any kind is left on the trains. */
export function isFull(price: ConnectionPrice): boolean {
  const lines = linesOf(price);
  return lines.length > 0 && lines.every(isSoldOut);
}

/**
 * What can be told of a seat in a class: its price, that there is no such seat, that the trains are full, or that one has to ask
 * for the price.
 */
export type SeatPrice = PriceLine | 'loading' | 'none' | 'full' | 'unknown';

export function seatPrice(
  price: ConnectionPrice,
  travelClass: number,
  placeKind: number = placeKindCodes.seat,
): SeatPrice {
  if (price === 'loading') return price;
  if (isFull(price)) return 'full';
  const line = seatLine(price, travelClass, placeKind);
  if (line?.messageCode && !isSoldOut(line)) return 'unknown';
  if (line && hasPrice(line)) return line;
  // Who looks for a seat can also take a berth, but has to see its price first.
  const others =
    placeKind === placeKindCodes.seat ? [1, 2].map((other) => seatLine(price, other)) : linesOf(price);
  return others.some((other) => other && hasPrice(other)) ? 'none' : 'unknown';
}

/** What the special prices are called that a seat has in either class, or a berth. Nothing where none has a price. */
export function seatPriceTypes(price: ConnectionPrice, placeKind?: number): readonly string[] | undefined {
  const lines = [2, 1]
    .map((travelClass) => seatPrice(price, travelClass, placeKind))
    .filter((seat) => typeof seat === 'object');
  return lines.length > 0 ? [...new Set(lines.flatMap((line) => shortPriceType(line) || []))] : undefined;
}
