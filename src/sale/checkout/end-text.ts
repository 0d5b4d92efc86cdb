import { hotline } from '#core/operator/hotline';
import { t } from '#core/texts/translations';
import type { PaymentEnd } from '#sale/payment/payment-state';

interface Circumstances {
  /** An earlier payment for the same tickets may have been charged. */
  readonly mayBeCharged?: boolean;
  /** What the traveller was about when they left it: then the places aren't held for them any more. */
  readonly left?: 'purchase' | 'exchange';
  /** It was for a season ticket. */
  readonly isSeason?: boolean | undefined;
}

/** What is said of the places that are held until somebody has paid. A season ticket has none. */
const textsOfPlaces = {
  journey: { expired: 'errTransactionStatusExpired', mayBeCharged: 'errPaymentLapse' },
  season: { expired: 'seasonPaymentIsOver', mayBeCharged: 'seasonPaymentLapse' },
} as const;

/**
 * What a traveller is told of a payment that hasn't brought them their tickets. An earlier one for the same tickets may have
 * been charged, though its answer was lost. Nobody can send that money back: it comes by itself once the places lapse.
 */
export function endText(
  end: Exclude<PaymentEnd, 'paid'>,
  { mayBeCharged = false, left, isSeason = false }: Circumstances = {},
): string {
  const ofPlaces = textsOfPlaces[isSeason ? 'season' : 'journey'];
  const earlier = mayBeCharged ? t(ofPlaces.mayBeCharged) : '';
  const outcome = left ? outcomeOf(left, !isSeason && !mayBeCharged) : '';
  const next = left ? outcome : t('payAnotherWay');
  switch (end) {
    case 'refused':
      return join(t('paymentRefused'), next, earlier);
    case 'cancelled':
      return join(t('paymentCancelled'), next, earlier);
    case 'notBegun':
      return mayBeCharged ? join(t('errPayment'), earlier) : join(t('paymentNotBegun'), next);
    case 'windowBlocked':
      return join(t('paymentNeedsWindow'), earlier);
    case 'failed':
      return join(t('errPayment'), earlier || t('errPaymentRefund'), outcome);
    case 'expired':
      return join(t(ofPlaces.expired), mayBeCharged ? t('errPaymentRefund') : '');
    case 'exchangedGone':
    case 'exchangedTooLate':
      return join(t(end), earlier || t('nothingPaid'));
    case 'refunded':
      return join(t('errPaymentConfirm'), t('errPaymentRefund'));
    case 'refundRefused':
      return join(t('errPaymentConfirm'), t('errPaymentContact', { phone: hotline() }));
    case 'unknown':
      return t('paymentUnknown');
    case 'bankMayHaveBeenAsked':
      return join(t('paymentMayHaveBeenTaken'), t(ofPlaces.mayBeCharged));
  }
}

/** Whoever exchanges a ticket would take "your seats" for those that they still have. */
function outcomeOf(left: 'purchase' | 'exchange', areSeatsReleased: boolean): string {
  if (left === 'exchange') return t('exchangeNotMade');
  return areSeatsReleased ? t('seatsReleased') : '';
}

const join = (...sentences: readonly string[]) => sentences.filter(Boolean).join(' ');

/** Whether the traveller can't do anything more about it: the tickets can't be had, or it isn't known yet whether they are paid. */
export function isOver(end: PaymentEnd): boolean {
  return ['refunded', 'refundRefused', 'unknown'].includes(end);
}
