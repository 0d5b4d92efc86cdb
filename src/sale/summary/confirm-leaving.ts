import { t, translatePlural } from '#core/texts/translations';
import { confirm } from '#design/feedback/confirm';
import type { RegisteredSale } from '#sale/registration/registered-sale';
import { textAbout } from '#tickets/texts/text-about';

/** Asks before the held places are given up. */
export function confirmLeaving(sale: RegisteredSale): Promise<boolean> {
  return confirm({ title: t('travelSummaryCancelTitle'), text: lossText(sale), yes: t('yesIExit') });
}

/** Whoever exchanges a ticket would take "your seat" for the one that they still have. */
function lossText({ travels: [{ travel }], exchanged }: RegisteredSale): string {
  if (exchanged.length > 0) return t(textAbout(exchanged, 'oldTicketStaysValid'));
  if (travel.kind === 'season') return t('seasonTravelSummaryCancelDescription');
  return translatePlural('travelSummaryCancelDescription.amount', travel.passengers.length);
}
