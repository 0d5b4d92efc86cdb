import { t } from '#core/texts/translations';
import { confirm } from '#design/feedback/confirm';
import { type SeatChoice, wouldLose } from './seat-choice';

/** Asks before seats are lost that the traveller has just chosen. */
export async function confirmLeaving(choice: SeatChoice): Promise<boolean> {
  if (!wouldLose(choice)) return true;
  return confirm({
    title: t('caution'),
    text: t('grmCancel', { carriage: choice.seats[0]?.carriage ?? '' }),
    yes: t('grmYesExit'),
    no: t('grmStay'),
  });
}
