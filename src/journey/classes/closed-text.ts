import { t } from '#core/texts/translations';
import { isClosedForThem, isOnOffer, isSoldOut, type PriceLine, refusesDiscount } from '#records/price-line';

/** Why a place can't be had, in a few words; nothing where it can. The service says the rest in its message. */
export function closedText(line: PriceLine): string | undefined {
  if (isOnOffer(line)) return undefined;
  if (isClosedForThem(line)) return line.message;
  if (refusesDiscount(line)) return t('notWithDiscount');
  return t(isSoldOut(line) ? 'soldOut' : 'notAvailable');
}
