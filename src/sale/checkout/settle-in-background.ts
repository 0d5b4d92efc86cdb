import { standingQuestion } from '#core/gateway/standing-question';
import type { TextKey } from '#core/texts/text-keys';
import { t } from '#core/texts/translations';
import type { PaymentOrder } from '#sale/payment/payment-state';
import { settleOpenPayments } from '#sale/payment/unfinished-payments';
import { showOwnNotice } from './own-notice';
import { tellEnd } from './tell-end';

const tell = (order: PaymentOrder, text: TextKey) =>
  showOwnNotice(order, { level: 'information', text: t(text) });

/** Brings all that the signed-in traveller has begun to its end, and tells them of it wherever they are by then. */
export const settleInBackground = standingQuestion(() =>
  settleOpenPayments({
    tellEnd,
    tellSaved: (order) => tell(order, 'downloadSuccess'),
    tellExchanged: (order) =>
      tell(order, order.onlyPlaces?.length ? 'yourReservationWasExchanged' : 'yourTicketWasExchanged'),
  }),
);
