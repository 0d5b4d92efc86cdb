import { type ReactNode, useState } from 'react';
import { Button as AriaButton, type ButtonProps, type PressEvent } from 'react-aria-components/Button';
import { VisuallyHidden } from 'react-aria-components/VisuallyHidden';
import { useNavigation } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import styles from './button.module.css';
import { LoadingDots } from './feedback/loading-dots';

export interface Missing {
  readonly text: string;
  readonly leadThere: () => void;
}

interface Props extends Omit<ButtonProps, 'children' | 'onPress'> {
  children: ReactNode;
  /** One `primary` button a page leads on; the others step back. */
  variant?: 'primary' | 'secondary' | 'quiet';
  /** When it returns a promise, the button is busy until that settles, and can't be pressed again. */
  onPress?: (event: PressEvent) => unknown;
  /** Stands in the place of the label while the button is busy. */
  busyText?: string;
  /** Says in the place of the label why the button can't be pressed. */
  disabledText?: string | undefined;
  /** What the traveller has to do first, if anything. The button looks disabled and names it; pressing it leads there. */
  missing?: Missing | false | undefined;
  /** What pressing it does, for those who ask their screen reader. */
  hint?: string;
}

export function Button({
  variant = 'primary',
  onPress,
  busyText,
  disabledText,
  missing,
  hint,
  isPending = false,
  children,
  ...props
}: Props) {
  // Behind a dialog or a screen that it has opened, it is the traveller who is waited for.
  const depth = useNavigation(({ screens }) => screens.length);
  const [runningAt, setRunningAt] = useState<number>();
  const busy = isPending || runningAt === depth;
  const reason = missing ? missing.text : props.isDisabled && disabledText;
  const press = async (event: PressEvent) => {
    if (missing) return missing.leadThere();
    const work = onPress?.(event);
    if (!(work instanceof Promise)) return;
    setRunningAt(depth);
    try {
      await work;
    } finally {
      setRunningAt(undefined);
    }
  };
  return (
    <AriaButton
      {...props}
      className={`${styles.button} ${styles[variant]}`}
      isPending={busy}
      onPress={press}
      render={(button) => (
        <button
          {...button}
          {...(missing && {
            type: 'button',
            'aria-disabled': true,
            'data-disabled': true,
            'data-missing': true,
          })}
          aria-description={missing ? t('sHintToGoThere') : hint}
        />
      )}
    >
      <span className={styles.label}>
        {reason ? (
          <>
            {reason} <VisuallyHidden elementType="span">{children}</VisuallyHidden>
          </>
        ) : (
          (busy && busyText) || children
        )}
        {busy && (
          <span className={styles.busy}>
            {!busyText && <VisuallyHidden elementType="span"> {t('pleaseWait')}</VisuallyHidden>}
            <LoadingDots />
          </span>
        )}
      </span>
    </AriaButton>
  );
}
