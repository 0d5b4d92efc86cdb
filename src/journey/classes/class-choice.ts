import { findLine, type PriceLine } from '#records/price-line';

/** The places to choose from, by the codes under which an offer names them: two classes, couchettes and beds. */
const choices = [
  { code: 1, place: { placeKind: 1, travelClass: 1 } },
  { code: 2, place: { placeKind: 1, travelClass: 2 } },
  { code: 3, place: { placeKind: 2 } },
  { code: 4, place: { placeKind: 3 } },
];

/** Nothing to tell, or only a remark that goes with a good price. */
const harmlessMessages = [0, 999];

/** The place that needs no choice, for no other has a price. An offer may be good for some of the codes only. */
export function onlyChoice(
  lines: readonly PriceLine[],
  codes: readonly number[] = [1, 2, 3, 4],
): PriceLine | undefined {
  const [only, another] = choices
    .filter(({ code }) => codes.includes(code))
    .map(({ place }) => findLine(lines, place))
    .filter((line) => line !== undefined && line.price.gross > 0);
  const isFree = only !== undefined && !another && harmlessMessages.includes(only.messageCode);
  return isFree ? only : undefined;
}
