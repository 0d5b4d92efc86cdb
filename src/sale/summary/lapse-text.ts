import { t } from '#core/texts/translations';
import type { RegisteredSale } from '#sale/registration/registered-sale';

/** Tells that what was held for the traveller can't be paid any more, and what becomes of money that their bank may have taken. */
export function lapseText({ travels: [{ travel }] }: RegisteredSale, { mayBeCharged = false } = {}): string {
  const lapse = t(travel.kind === 'season' ? 'seasonPaymentIsOver' : 'holdIsOver');
  return mayBeCharged ? `${lapse} ${t('errPaymentRefund')}` : lapse;
}
