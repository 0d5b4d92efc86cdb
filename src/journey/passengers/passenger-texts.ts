import { shortenText } from '../../core/texts/shorten-text';
import { currentLanguage, t } from '../../core/texts/translations';
import { type Offer, offerKind } from '../../records/offers/offer';
import { textFor } from '../../records/services/localized-names';
import type { Travel } from '../travel/travel';
import { discountKey, groupPassengers } from './group-passengers';

/** Who travels, in a few short lines: how many with which discount, and the offer that brings them together. */
export function passengerTexts(travel: Travel): readonly string[] {
  switch (travel.kind) {
    case 'reservationOnly':
      return [`1x ${t('reservation')}`];
    case 'international':
    case 'season':
      return discountTexts(travel);
    case 'domestic':
    case 'stationPair':
      return [...discountTexts(travel), ...offerTexts(travel.offer)];
  }
}

function discountTexts({ passengers }: Travel): readonly string[] {
  return groupPassengers<Travel['passengers'][number]>(passengers, discountKey).map((group) => {
    const name = textFor(group[0]?.discount?.name ?? [], currentLanguage());
    return `${group.length}x ${shortenText(name)}`;
  });
}

function offerTexts(offer: Offer | undefined): readonly string[] {
  switch (offer && offerKind(offer)) {
    case 'family':
      return [t('familyTicket')];
    case 'bigFamily':
      return [t('bigFamilyCard')];
    case 'group':
      return [t('qfoOffer')];
    case 'regular':
    case undefined:
      return [];
  }
}
