import { t } from '#core/texts/translations';
import { isOnOffer, type PriceLine } from '#records/price-line';
import { isSpecialPrice, shortPriceType } from '#travel/pricing/price-type';

interface PriceNames {
  /** What special prices there are, in full. */
  readonly remark: string;
  /** What sets one price apart from the others; nothing where all have it in common. */
  readonly markOf: (line: PriceLine) => string | undefined;
}

/** What the special prices are called among those that there are to choose from. */
export function priceNames(lines: readonly PriceLine[]): PriceNames {
  const offered = lines.filter(isOnOffer);
  const names = new Set(offered.map((line) => fullName(line)));
  const markOf = (line: PriceLine) =>
    names.size > 1 && isOnOffer(line) && isSpecialPrice(line)
      ? shortPriceType(line) || t('specialOffer')
      : undefined;
  // Beside marks it tells what they mean, and one that says all needs no second word.
  const marks = new Set(offered.map(markOf));
  const told = names.size > 1 ? new Set(offered.map((line) => fullName(line, ': '))) : names;
  const remarks = [...told].filter((name) => name !== '' && !marks.has(name));
  return { remark: remarks.join('. '), markOf };
}

/** The service parts a longer name by "/". An ordinary price has none. */
function fullName(line: PriceLine, afterFirst = ', '): string {
  if (!isSpecialPrice(line)) return '';
  const [name = t('specialOffer'), ...details] = line.priceTypeName
    .split('/')
    .map((part) => part.trim())
    .filter(Boolean);
  return [name, details.join(', ')].filter(Boolean).join(afterFirst);
}
