import type { PriceCheckResult } from '#records/price-check';
import { findLine, type PriceChoice, refusesDiscount } from '#records/price-line';

/** What the service says by this code is not for travellers. */
const unspoken = 145;

/** What the service has to say of a price: of all of it, and of the class that was chosen, or of each while none is. */
export function priceRemarks(
  { message: note, lines }: Pick<PriceCheckResult, 'message' | 'lines'>,
  choice: PriceChoice | undefined,
): readonly (readonly [text: string, isAboutParty: boolean])[] {
  const chosen = choice && findLine(lines, choice);
  const remarks = (chosen ? [chosen] : lines)
    .filter(({ price, isFree, messageCode }) => (price.gross !== 0 || isFree) && messageCode !== unspoken)
    .map((line) => [line.message, refusesDiscount(line)] as const);
  return [[note, false] as const, ...remarks].filter(([text]) => text !== '');
}
