import { type FocusEvent, useState } from 'react';
import { t } from '#core/texts/translations';
import styles from './password-field.module.css';
import { TextField, type TextFieldProps } from './text-field';

type Fixed = 'type' | 'trailing' | 'format' | 'lines' | 'keepsBlanks' | 'onBlur';

interface Props extends Omit<TextFieldProps, Fixed> {
  /** Which password it is, for password managers. */
  autoComplete?: 'current-password' | 'new-password';
  /** The field is left together with its button. */
  onLeave?: () => void;
}

/**
 * The text can be shown while it is typed. Once the field has been left, only emptying it brings that back: whoever picks
 * up the phone later can't read the password.
 */
export function PasswordField({ onChange, onLeave, autoComplete = 'current-password', ...props }: Props) {
  const [isShown, setIsShown] = useState(false);
  const [canShow, setCanShow] = useState(true);
  const change = (text: string) => {
    if (text === '') setCanShow(true);
    onChange(text);
  };
  const leave = ({ currentTarget, relatedTarget }: FocusEvent) => {
    if (currentTarget.parentElement?.contains(relatedTarget)) return;
    setIsShown(false);
    setCanShow(props.value === '');
    onLeave?.();
  };
  const toggle = (
    <button
      type="button"
      className={styles.toggle}
      aria-label={t('sInputPasswordShow')}
      aria-pressed={isShown}
      disabled={props.isDisabled}
      // Keeps the focus in the field, and so the keyboard on the screen.
      onPointerDown={(event) => event.preventDefault()}
      onMouseDown={(event) => event.preventDefault()}
      onClick={() => setIsShown(!isShown)}
      onBlur={leave}
    >
      <svg viewBox="0 0 24 24" aria-hidden="true">
        <path d="M2 12s3.6-6.5 10-6.5S22 12 22 12s-3.6 6.5-10 6.5S2 12 2 12z" />
        <circle cx="12" cy="12" r="3" />
        {isShown && <path d="M4 4l16 16" />}
      </svg>
    </button>
  );
  return (
    <TextField
      {...props}
      type={isShown ? 'text' : 'password'}
      autoComplete={autoComplete}
      autoCapitalize="none"
      autoCorrect="off"
      spellCheck={false}
      keepsBlanks
      onChange={change}
      onBlur={leave}
      trailing={canShow && toggle}
    />
  );
}
