import { useEffect, useEffectEvent, useState } from 'react';
import { Button as Key } from 'react-aria-components/Button';
import { usePageKeys } from '#account/page-keys';
import { pinLength } from '#core/session/pin';
import { t } from '#core/texts/translations';
import { announce } from '#design/feedback/announce';
import { Icon } from '#design/icons/icon';
import styles from './pin-pad.module.css';

const digits = ['1', '2', '3', '4', '5', '6', '7', '8', '9', '0'];
const places = Array.from({ length: pinLength }, (_, place) => place);
/** How long the last dot is seen before the code is taken, in milliseconds. */
const pause = 300;

interface Props {
  title: string;
  hint?: string | undefined;
  /** Receives each whole code and answers whether it was the right one. The pad is empty again by then. */
  onComplete: (code: string) => boolean | Promise<boolean>;
}

export function PinPad({ title, hint, onComplete }: Props) {
  const [code, setCode] = useState('');
  const [isRefused, setIsRefused] = useState(false);

  const change = (entered: string) => {
    if (entered.length > pinLength) return;
    setCode(entered);
    setIsRefused(false);
    announce(t('sDigitsEntered', { count: entered.length }));
  };
  const erase = () => change(code.slice(0, -1));
  usePageKeys((key) => {
    if (digits.includes(key)) change(code + key);
    if (key === 'Backspace') erase();
  });

  const complete = useEffectEvent(async () => {
    setCode('');
    if (!(await onComplete(code))) setIsRefused(true);
  });
  useEffect(() => {
    if (code.length < pinLength) return;
    const timer = setTimeout(complete, pause);
    return () => clearTimeout(timer);
  }, [code]);

  return (
    <div className={styles.pad}>
      <div className={styles.entry}>
        <h2>{title}</h2>
        {hint && <p>{hint}</p>}
        <p
          className={styles.dots}
          data-refused={isRefused || undefined}
          role="img"
          aria-label={t('sDigitsEntered', { count: code.length })}
        >
          {places.map((place) => (
            <span key={place} data-filled={place < code.length || undefined} />
          ))}
        </p>
      </div>
      <div className={styles.keys}>
        {digits.map((digit) => (
          <Key key={digit} onPress={() => change(code + digit)}>
            {digit}
          </Key>
        ))}
        {code !== '' && (
          <Key aria-label={t('sDeleteDigit')} onPress={erase}>
            <Icon name="backspace" />
          </Key>
        )}
      </div>
    </div>
  );
}
