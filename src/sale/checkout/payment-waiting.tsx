import { formatPrice } from '#core/format-price';
import type { TextKey } from '#core/texts/text-keys';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { PriceText } from '#design/cards/price-text';
import type { Payment } from '#sale/payment/payment-state';
import { type Way, waysToPay } from '#sale/payment/ways-to-pay';
import styles from './payment-waiting.module.css';

/** What is under way: a payment begins, waits for the traveller and their bank, and makes the tickets valid or goes back. */
export type PaymentStep = 'start' | 'verify' | 'issue' | 'refund';

interface Props {
  step: PaymentStep;
  type: Payment['type'];
  /** In grosze: to be compared with what the bank asks for. */
  amount: number;
  /** A season ticket holds no seats. */
  isSeason?: boolean | undefined;
  onLeave: () => void;
}

/** Says on the cover of the app what a payment waits for, and what the traveller has to do meanwhile. */
export function PaymentWaiting({ step, type, amount, isSeason = false, onLeave }: Props) {
  const way = type === 'Unknown' ? undefined : waysToPay[type];
  const [title, toDo] = textsOf(step, way);
  const ofSeats = step === 'verify' && !isSeason && way?.ofSeats;
  return (
    <div className={styles.waiting}>
      {way?.by === 'code' && <Phone hasButton={step === 'verify'} />}
      <h2>{t(title)}</h2>
      {amount > 0 && (
        <p className={styles.amount}>
          <PriceText price={formatPrice(amount)} />
        </p>
      )}
      {toDo && (
        <p>
          {t(toDo)} {ofSeats && t(ofSeats)}
        </p>
      )}
      {step === 'verify' && (
        <Button variant="secondary" onPress={onLeave}>
          {t('payWithoutWaiting')}
        </Button>
      )}
    </div>
  );
}

function textsOf(step: PaymentStep, way: Way | undefined): readonly [TextKey, TextKey?] {
  if (step === 'refund') return ['errPaymentRefundInProcess'];
  return way && step !== 'issue' ? way[step] : ['paymentIssuing'];
}

/** The bank's app, with its button once there is something to confirm. */
function Phone({ hasButton }: { hasButton: boolean }) {
  return (
    <svg className={styles.phone} viewBox="0 0 96 128" aria-hidden="true">
      <rect x="12" y="4" width="72" height="120" rx="12" />
      <path className={styles.line} d="M40 13h16M28 34h40M34 46h28" />
      {hasButton && (
        <>
          <rect className={styles.button} x="24" y="78" width="48" height="24" rx="12" />
          <path className={styles.tick} d="M41 90l5 5 9-10" />
        </>
      )}
    </svg>
  );
}
