import { classText } from '#journey/classes/class-text';
import type { PriceCheckResult } from '#records/price-check';
import { findLine, type PriceChoice } from '#records/price-line';

/** By these codes the service says that a discount doesn't hold in the class or the category of a train. */
const refusedDiscounts = [11, 12, 189, 1100];

/** What the service says by this code is not for travellers. */
const unspoken = 145;

type Remark = readonly [text: string, isAboutParty: boolean];

/** What the service has to say of a price: of all of it, and of the class that was chosen, or of each while none is. */
export function priceRemarks(
  { message: note, lines }: Pick<PriceCheckResult, 'message' | 'lines'>,
  choice: PriceChoice | undefined,
): readonly Remark[] {
  const chosen = choice && findLine(lines, choice);
  const heard = (chosen ? [chosen] : lines).filter(({ price }) => price.gross !== 0);
  const remarks = heard
    .filter(({ message, messageCode }) => message !== '' && messageCode !== unspoken)
    .map((line): Remark => {
      // What is said of all classes needn't name them.
      const isCommon = heard.every(({ message }) => message === line.message);
      const text = isCommon ? line.message : `${classText(line)}: ${line.message}`;
      return [text, refusedDiscounts.includes(line.messageCode)];
    });
  return note ? [[note, false], ...remarks] : remarks;
}
