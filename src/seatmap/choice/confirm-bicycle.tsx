import { t } from '#core/texts/translations';
import { confirm } from '#design/feedback/confirm';
import { RulesText } from '#seatmap/rules-text';
import type { Travel } from '#travel/travel';

/** Asks before the first bicycle, as it decides where everybody sits. */
export function confirmBicycle({ kind }: Pick<Travel, 'kind'>): Promise<boolean> {
  return confirm({
    title: t('additionalTicket'),
    text: <RulesText text={t('confirmSeat24')} travelKind={kind} />,
  });
}

/** Asks before seats are taken that leave a bicycle behind. */
export function confirmWithoutBicycles(): Promise<boolean> {
  return confirm({ title: t('caution'), text: t('grmWithoutBicycles'), no: t('grmStay') });
}
