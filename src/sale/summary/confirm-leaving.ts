import { t, translatePlural } from '#core/texts/translations';
import { confirm } from '#design/feedback/confirm';
import type { RegisteredSale } from '#sale/registration/registered-sale';

/** Asks before the held places are given up. */
export function confirmLeaving({ travels: [{ travel }] }: RegisteredSale): Promise<boolean> {
  return confirm({
    title: t('travelSummaryCancelTitle'),
    text:
      travel.kind === 'season'
        ? t('seasonTravelSummaryCancelDescription')
        : translatePlural('travelSummaryCancelDescription.amount', travel.passengers.length),
    yes: t('yesIExit'),
  });
}
