import { standingQuestion } from '#core/gateway/standing-question';
import { t } from '#core/texts/translations';
import { showNotice } from '#design/feedback/notices';
import type { Followed } from '#sale/payment/follow-payment';
import { endOf } from '#sale/payment/next-state';
import type { PaymentEnd } from '#sale/payment/payment-state';
import { settleOpenPayments } from '#sale/payment/unfinished-payments';
import { tellEnd } from './tell-end';

const tellSaved = () => showNotice({ level: 'information', text: t('downloadSuccess'), isAboutApp: true });

/** Brings all that the signed-in traveller has begun to its end, and tells them of it wherever they are by then. */
export const settleInBackground = standingQuestion(() => settleOpenPayments({ tellEnd, tellSaved }));

/** How a payment has ended for the traveller. Whatever is left to do for it goes on by itself from here. */
export function endForTraveller({ payment }: Followed): PaymentEnd {
  const end = endOf(payment) ?? 'unknown';
  if (end === 'unknown' || end === 'paid') void settleInBackground();
  return end;
}
