import { t } from '#core/texts/translations';
import type { RegisteredSale } from '#sale/registration/registered-sale';

/** Tells that what was held for the traveller can't be paid any more. */
export function lapseText({ travels: [{ travel }] }: RegisteredSale): string {
  return t(travel.kind === 'season' ? 'seasonPaymentIsOver' : 'holdIsOver');
}
