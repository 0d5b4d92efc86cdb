import { environment } from '#core/environment';
import { isFlagEnabled } from '#core/operator/feature-flags';
import { t } from '#core/texts/translations';
import { RadioOptions } from '#design/fields/radio-options';
import { Icon } from '#design/icons/icon';
import { type Way, type WayToPay, wayNames, waysToPay } from '#sale/payment/ways-to-pay';
import styles from './ways-to-pay.module.css';

interface Props {
  value: WayToPay | undefined;
  onChange: (type: WayToPay) => void;
}

/** For those who test the app. */
const testCodes =
  'Blik 777770 - 777779 zatrzyma aplikację po rejestracji płatności i bilet zostanie zakupiony po ponownym uruchomieniu aplikacji. Jeśli aplikacja zostanie uruchomiona zbyt późno (15 min na zakup), zostaną zwrócone środki. (komunikat niewidoczny na Prod)';

export function TestCodes() {
  return environment.name === 'Prod' ? null : <p>{testCodes}</p>;
}

export function WaysToPay({ value, onChange }: Props) {
  return (
    <RadioOptions
      label={t('paymentMethod')}
      look="tiles"
      isRequired
      options={wayNames.flatMap((name) => {
        const { offer } = waysToPay[name];
        if (!offer || (offer.flag && !isFlagEnabled(offer.flag))) return [];
        return { value: name, label: <Offer {...offer} /> };
      })}
      value={value}
      // A second tap on the chosen way doesn't take it back.
      onChange={(type) => type && onChange(type)}
    />
  );
}

function Offer({ label, icon }: Required<Way>['offer']) {
  return (
    <span className={styles.way}>
      <Icon name={icon} />
      {t(label)}
    </span>
  );
}
