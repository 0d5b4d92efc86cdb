import type { PriceLine } from '#records/price-line';

type Priced = Pick<PriceLine, 'priceType' | 'priceTypeName'>;

const ordinary = 1;

export function isSpecialPrice({ priceType }: Priced): boolean {
  return priceType !== ordinary;
}

/** What a special price is called in a line of a list. The service parts the lines of a longer name by "/". */
export function shortPriceType(line: Priced): string | undefined {
  return isSpecialPrice(line) ? line.priceTypeName.split('/').find((part) => part.trim() !== '') : undefined;
}
