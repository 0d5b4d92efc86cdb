import { t } from '#core/texts/translations';
import { TextField } from '#design/fields/text/text-field';
import { validateName, validateNameAndSurname } from '#design/fields/text/validators';
import { Icon } from '#design/icons/icon';
import { validatePayer } from './missing-for-payment';
import styles from './payer-field.module.css';

interface Props {
  value: string;
  onChange: (name: string) => void;
  isFixed: boolean;
}

/** Whose name stands on the tickets. */
export function PayerField({ value, onChange, isFixed }: Props) {
  return (
    <div className={styles.payer}>
      <TextField
        label={t('nameAndSurnameTraveler')}
        value={value}
        onChange={onChange}
        maxLength={64}
        autoComplete="name"
        isDisabled={isFixed}
        validate={isFixed ? undefined : validatePayer}
        checksEarly
        // The account may hold a name in letters that no ticket can show.
        hint={isFixed || !validateName(value) ? undefined : validateNameAndSurname(value)}
      />
      {!isFixed && (
        <ul>
          <li>
            <Icon name="x" />
            {t('paymentTip1')}
          </li>
          <li>
            <Icon name="check" />
            {t('paymentTip2')}
          </li>
        </ul>
      )}
    </div>
  );
}
