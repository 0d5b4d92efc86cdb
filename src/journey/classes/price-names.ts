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
  const names = new Set(offered.map(fullName));
  const markOf = (line: PriceLine) =>
    names.size > 1 && isOnOffer(line) && isSpecialPrice(line)
      ? shortPriceType(line) || t('specialOffer')
      : undefined;
  const marks = new Set(offered.map(markOf));
  // What a mark says in full needs no second word.
  const untold = [...names].filter((name) => name !== '' && !marks.has(name));
  return { remark: untold.join('. '), markOf };
}

/** The service parts a longer name by "/". An ordinary price has none. */
function fullName(line: PriceLine): string {
  if (!isSpecialPrice(line)) return '';
  const parts = line.priceTypeName.split('/').map((part) => part.trim());
  return parts.filter(Boolean).join(', ') || t('specialOffer');
}
