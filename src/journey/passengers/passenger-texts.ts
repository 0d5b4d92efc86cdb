import { shortenText } from '../../core/texts/shorten-text';
import { currentLanguage, t } from '../../core/texts/translations';
import { offerKind } from '../../records/offers/offer';
import { textFor } from '../../records/services/localized-names';
import { offerTexts } from '../special-offers/offer-texts';
import type { Travel } from '../travel/travel';
import { discountKey, groupPassengers } from './group-passengers';

/** Who travels, in a few short lines: how many with which discount, and the offer that brings them together. */
export function passengerTexts(travel: Travel): readonly string[] {
  const offer = offerText(travel);
  return offer ? [...discountTexts(travel), offer] : discountTexts(travel);
}

/** How many travel with which discount. */
export function discountTexts(travel: Travel): readonly string[] {
  if (travel.kind === 'reservationOnly') return [`1x ${t('reservation')}`];
  return groupPassengers<Travel['passengers'][number]>(travel.passengers, discountKey).map((group) => {
    const name = textFor(group[0]?.discount?.name ?? [], currentLanguage());
    return `${group.length}x ${shortenText(name || t('noDiscount'))}`;
  });
}

/** The offer that brings a party together, if any does. */
export function offerText(travel: Travel): string | undefined {
  if (travel.kind !== 'domestic' && travel.kind !== 'stationPair') return undefined;
  const kind = travel.offer ? offerKind(travel.offer) : 'regular';
  return kind === 'regular' ? undefined : t(offerTexts[kind].name);
}
