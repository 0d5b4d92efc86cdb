import type { TextKey } from '#core/texts/text-keys';
import { t } from '#core/texts/translations';
import type { SpecialOffer } from '#travel/party/special-offers';
import type { Tariff } from '#travel/tariff';

interface OfferTexts {
  readonly name: TextKey;
  /** For whom it is, with a link to its rules. */
  readonly conditions: TextKey;
}

export const offerTexts = {
  group: { name: 'qfoOffer', conditions: 'howToUseQfoOfferTip' },
  family: { name: 'familyTicket', conditions: 'howToUseFamilyTicketTip' },
  bigFamily: { name: 'bigFamilyCard', conditions: 'howToUseBigFamilyCardTip' },
} as const satisfies Readonly<Record<SpecialOffer, OfferTexts>>;

export function conditionsText(kind: SpecialOffer, { groupPresaleDays }: Tariff): string {
  return kind === 'group' && groupPresaleDays > 0
    ? t('howToUseQfoOffer202407Tip', { minPresaleDays: groupPresaleDays })
    : t(offerTexts[kind].conditions);
}
