import type { Connection } from '#records/connections/connection';
import { findLine, hasPrice, isOnOffer, type PriceLine } from '#records/price-line';
import { placeKindCodes } from '#records/trains/place';

const { seat, couchette, bed } = placeKindCodes;

/** The places to choose from, by the codes under which an offer names them: two classes, couchettes and beds. */
const choices = [
  { code: 2, place: { placeKind: seat, travelClass: 2 } },
  { code: 1, place: { placeKind: seat, travelClass: 1 } },
  { code: 3, place: { placeKind: couchette } },
  { code: 4, place: { placeKind: bed } },
];

/** The places that the trains have at home. An offer may be good for some of the codes only. */
export function placesAtHome({ legs }: Pick<Connection, 'legs'>, codes: readonly number[] = []) {
  const kinds = new Set<number>([seat, ...legs.flatMap(({ placeKinds }) => placeKinds)]);
  return choices
    .filter(({ code, place }) => (codes.length === 0 || codes.includes(code)) && kinds.has(place.placeKind))
    .map(({ place }) => place);
}

/** Those of them that have a price, or had one. */
export function classesAtHome(
  prices: readonly PriceLine[],
  connection: Pick<Connection, 'legs'>,
  codes?: readonly number[],
): readonly PriceLine[] {
  return placesAtHome(connection, codes).flatMap((place) => findLine(prices, place) ?? []);
}

/** The place that needs no choice, for no other has a price. */
export function onlyChoice(lines: readonly PriceLine[]): PriceLine | undefined {
  const [only, another] = lines.filter(hasPrice);
  return only && !another && isOnOffer(only) ? only : undefined;
}
