import { environment } from '#core/environment';
import { useFlag } from '#core/operator/feature-flags';
import { t } from '#core/texts/translations';
import { RadioOptions } from '#design/fields/radio-options';
import { Icon } from '#design/icons/icon';
import type { PaymentType } from '../../payment/payment-state';
import styles from './ways-to-pay.module.css';

interface Props {
  value: PaymentType | undefined;
  onChange: (type: PaymentType) => void;
}

const ways = [
  { value: 'P24WebView', label: 'p24Payment', icon: 'bankCard' },
  { value: 'GooglePay', label: 'googlePayPayment', icon: 'phonePayment' },
  { value: 'Blik', label: 'blikPayment', icon: 'paymentCode' },
] as const;

/** For those who test the app. */
const testCodes =
  'Blik 777770 - 777779 zatrzyma aplikację po rejestracji płatności i bilet zostanie zakupiony po ponownym uruchomieniu aplikacji. Jeśli aplikacja zostanie uruchomiona zbyt późno (15 min na zakup), zostaną zwrócone środki. (komunikat niewidoczny na Prod)';

export function TestCodes() {
  return environment.name === 'Prod' ? null : <p>{testCodes}</p>;
}

export function WaysToPay({ value, onChange }: Props) {
  const hasGooglePay = useFlag('googlePayEnabled');
  const hasCo2 = useFlag('compensationCo2');
  const offered = ways.filter((way) => way.value !== 'GooglePay' || hasGooglePay);
  return (
    <RadioOptions
      label={t('paymentMethod')}
      look="tiles"
      isRequired
      options={offered.map((way) => ({
        value: way.value,
        label: (
          <span className={styles.way}>
            <span>
              {way.value === 'Blik' && hasCo2 && <Icon name="carbonLeaf" />}
              <Icon name={way.icon} />
            </span>
            {t(way.label)}
          </span>
        ),
      }))}
      value={value}
      // A second tap on the chosen way doesn't take it back.
      onChange={(type) => type && onChange(type)}
    />
  );
}
