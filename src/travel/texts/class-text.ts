import type { TextKey } from '#core/texts/text-keys';
import { t } from '#core/texts/translations';
import type { PriceChoice, PriceLine } from '#records/price-line';
import { placeKindCodes } from '#records/trains/place';

/** "1st class", or the kind of berth. */
export function classText({
  placeKind,
  travelClass,
}: Pick<PriceChoice, 'placeKind'> & Partial<PriceChoice>): string {
  if (placeKind === placeKindCodes.couchette) return t('berth');
  if (placeKind === placeKindCodes.bed) return t('sleeping');
  return t(travelClass === 1 ? 'firstClass' : 'secondClass');
}

const fareTexts: Readonly<Record<number, TextKey>> = {
  1: 'internationalElasticPrice',
  2: 'internationalMixedPrice',
  3: 'internationalNotElasticPrice',
};

/** How far a ticket abroad binds. At home there is nothing to say of it. */
export function fareText({ flexibility }: Pick<PriceChoice, 'flexibility'>): string {
  const text = fareTexts[flexibility];
  return text ? t(text) : '';
}

/** Whether a ticket can be given back, in the words of the service. */
export function refundText({ refundable, refundInfo }: PriceLine): string {
  return refundable === false ? t('spiOfferInfo') : refundInfo;
}
