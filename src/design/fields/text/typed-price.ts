import { maxPrice } from './validators';

/** Reads a price limit as people write it, "49,90 zł" or "1 200", in whole złoty and not above the highest. */
export function readPriceLimit(text: string): number | undefined {
  const written = /^(\d+)(?:[.,](\d{1,2}))?(?:zł|PLN)?$/i.exec(text.replace(/\s/g, ''));
  if (!written) return undefined;
  return Math.min(maxPrice, Math.round(Number(`${written[1]}.${written[2] ?? 0}`)));
}
