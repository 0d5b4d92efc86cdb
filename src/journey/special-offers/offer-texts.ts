import type { TextKey } from '../../core/texts/text-keys';
import type { SpecialOffer } from './special-offers';

interface OfferTexts {
  readonly name: TextKey;
  /** Told when the offer is switched on. */
  readonly used: TextKey;
  /** For whom it is, with a link to its rules. */
  readonly conditions: TextKey;
}

export const offerTexts = {
  group: { name: 'qfoOffer', used: 'usedQfoOffer', conditions: 'howToUseQfoOfferTip' },
  family: { name: 'familyTicket', used: 'usedFamilyTicket', conditions: 'howToUseFamilyTicketTip' },
  bigFamily: { name: 'bigFamilyCard', used: 'usedBigFamilyCard', conditions: 'howToUseBigFamilyCardTip' },
} as const satisfies Readonly<Record<SpecialOffer, OfferTexts>>;
