import { type ComponentProps, type ReactNode, useEffect, useRef, useState } from 'react';
import { useNavigation } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import styles from './button.module.css';
import { announce } from './feedback/announce';
import { LoadingDots } from './feedback/loading-dots';
import { VisuallyHidden } from './visually-hidden';

export interface Missing {
  readonly text: string;
  readonly leadThere: () => void;
}

interface Props extends Pick<ComponentProps<'button'>, 'type' | 'autoFocus' | 'aria-label'> {
  children: ReactNode;
  /** One `primary` button a page leads on; the others step back. */
  variant?: 'primary' | 'secondary' | 'quiet';
  /** When it returns a promise, the button is busy until that settles, and can't be pressed again. */
  onPress?: () => unknown;
  isDisabled?: boolean;
  /** Whether it is busy with something that it hasn't begun itself. */
  isPending?: boolean;
  /** Stands in the place of the label while the button is busy. */
  busyText?: string;
  /** Says in the place of the label why the button can't be pressed. */
  disabledText?: string | undefined;
  /** What the traveller has to do first, if anything. The button names it, and pressing it leads there. */
  missing?: Missing | false | undefined;
  /** What pressing it does, for those who ask their screen reader. */
  hint?: string;
}

/** It is no button of React Aria: the first page needs it, and would carry all that code with it. */
export function Button({
  variant = 'primary',
  type = 'button',
  onPress,
  isDisabled = false,
  isPending = false,
  busyText,
  disabledText,
  missing,
  hint,
  children,
  ...props
}: Props) {
  // Behind a dialog or a screen that it has opened, it is the traveller who is waited for.
  const depth = useNavigation(({ screens }) => screens.length);
  const [runningAt, setRunningAt] = useState<number>();
  const busy = isPending || runningAt === depth;
  const reason = missing ? missing.text : isDisabled && disabledText;
  const press = async () => {
    if (busy) return;
    if (missing) return missing.leadThere();
    const work = onPress?.();
    if (!(work instanceof Promise)) return;
    setRunningAt(depth);
    try {
      await work;
    } finally {
      setRunningAt(undefined);
    }
  };
  const button = useRef<HTMLButtonElement>(null);
  useEffect(() => {
    if (busy && document.activeElement === button.current) announce(busyText ?? t('pleaseWait'));
  }, [busy, busyText]);
  return (
    <button
      {...props}
      ref={button}
      // The Enter key in a text field doesn't send a form by a button that rests.
      type={busy || missing ? 'button' : type}
      className={`${styles.button} ${styles[variant]}`}
      disabled={isDisabled}
      aria-disabled={busy}
      data-missing={Boolean(missing)}
      aria-description={missing ? t('sHintToGoThere') : hint}
      onClick={press}
    >
      <span className={styles.label}>
        {reason ? (
          <>
            {reason} {reason !== children && <VisuallyHidden>{children}</VisuallyHidden>}
          </>
        ) : (
          (busy && busyText) || children
        )}
        {busy && (
          <span className={styles.busy}>
            {!busyText && <VisuallyHidden> {t('pleaseWait')}</VisuallyHidden>}
            <LoadingDots />
          </span>
        )}
      </span>
    </button>
  );
}
