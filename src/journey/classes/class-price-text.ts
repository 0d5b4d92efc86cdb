import { formatPrice } from '#core/format-price';
import { t } from '#core/texts/translations';
import type { PriceLine } from '#records/price-line';

const seat = 1;

/**
 * What a place in a class costs, abroad also in euros on a line of its own. The price of a berth is only where it begins, as
 * some of them cost more; a star marks the price of a class that is sold out.
 */
export function classPriceText(line: PriceLine, isUnavailable: boolean): string {
  const { price, euroPrice, placeKind, cached } = line;
  if (isUnavailable && price.gross < 0) return t('notAvailable');
  const prefix = cached || placeKind > seat ? `${t('priceFrom')} ` : '';
  const amount = `${prefix}${formatPrice(price.gross, price.currency)}${isUnavailable ? '*' : ''}`;
  return euroPrice.gross > 0 ? `${amount}\n${formatPrice(euroPrice.gross, '€')}` : amount;
}
