import { useEffect, useState } from 'react';
import { pinLength } from '../core/session/pin';
import { t } from '../core/texts/translations';
import { Button } from '../design/button';
import styles from './pin-pad.module.css';

const keys = ['1', '2', '3', '4', '5', '6', '7', '8', '9', '0'];
/** How long the last dot is seen before the code is taken, in milliseconds. */
const pause = 300;

interface Props {
  title: string;
  /** Receives each code of four digits; the pad is empty again by then. */
  onComplete: (code: string) => void;
}

export function PinPad({ title, onComplete }: Props) {
  const [code, setCode] = useState('');
  const press = (digit: string) => {
    if (code.length === pinLength) return;
    const entered = code + digit;
    setCode(entered);
    if (entered.length < pinLength) return;
    setTimeout(() => {
      setCode('');
      onComplete(entered);
    }, pause);
  };
  const erase = () => setCode(code.slice(0, -1));
  useEffect(() => {
    const type = ({ key }: KeyboardEvent) => {
      if (keys.includes(key)) press(key);
      if (key === 'Backspace') erase();
    };
    addEventListener('keydown', type);
    return () => removeEventListener('keydown', type);
  });

  return (
    <div className={styles.pad}>
      <h2>{title}</h2>
      <p className={styles.dots} role="status" aria-label={t('sDigitsEntered', { count: code.length })}>
        {[1, 2, 3, 4].map((place) => (
          <span key={place} data-filled={place <= code.length || undefined} />
        ))}
      </p>
      <div className={styles.keys}>
        {keys.map((digit) => (
          <Button key={digit} variant="secondary" onPress={() => press(digit)}>
            {digit}
          </Button>
        ))}
        {code !== '' && (
          <Button variant="quiet" aria-label={t('sDeleteDigit')} onPress={erase}>
            <svg viewBox="0 0 24 24" aria-hidden="true">
              <path d="M9 5h11v14H9l-6-7zM12 9.5l5 5M17 9.5l-5 5" />
            </svg>
          </Button>
        )}
      </div>
    </div>
  );
}
