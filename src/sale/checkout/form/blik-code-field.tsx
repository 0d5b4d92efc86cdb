import { useRef } from 'react';
import { t } from '#core/texts/translations';
import { maskText } from '#design/fields/text/input-mask';
import { TextField } from '#design/fields/text/text-field';
import styles from './blik-code-field.module.css';
import { digitsOf, isBlikCode } from './missing-for-payment';

interface Props {
  /** As it is typed, with a gap after three digits. */
  value: string;
  onChange: (text: string) => void;
}

const format = (text: string) => maskText('### ###', text);

const validate = (text: string) => (isBlikCode(digitsOf(text)) ? undefined : t('errBlikCode'));

/** The code that the traveller copies from their bank's app. */
export function BlikCodeField({ value, onChange }: Props) {
  const wasComplete = useRef(false);
  const frame = useRef<HTMLDivElement>(null);
  const change = (text: string) => {
    onChange(text);
    if (wasComplete.current || !isBlikCode(digitsOf(text))) return;
    // Closes the keyboard of a phone, which hides the button. Whoever corrects a digit then keeps it.
    wasComplete.current = true;
    if (matchMedia('(pointer: coarse)').matches) queueMicrotask(() => frame.current?.focus());
  };
  return (
    <div ref={frame} className={styles.code} tabIndex={-1}>
      <TextField
        label={t('blikCodePaymentEnterBlik')}
        value={value}
        onChange={change}
        format={format}
        validate={validate}
        checksEarly
        inputMode="numeric"
        autoComplete="one-time-code"
        autoFocus
      />
    </div>
  );
}
