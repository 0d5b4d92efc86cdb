import { type ReactNode, useId } from 'react';
import { t } from '#core/texts/translations';
import { useOpening } from '#design/feedback/opening';
import { Icon } from '#design/icons/icon';
import { VisuallyHidden } from '#design/visually-hidden';
import { FieldRemark } from './field-remark';
import styles from './selection-field.module.css';

interface Props {
  /** Tells a screen reader what is chosen here. */
  label: string;
  /** What is chosen. */
  children: ReactNode;
  isDisabled?: boolean;
  /** What is wrong with the choice. */
  error?: string | undefined;
  /** Opens the list to choose from. The field counts as open until that is closed. */
  onOpen: () => Promise<unknown>;
}

/** Shows what was chosen from a list, and opens the list. */
export function SelectionField({ label, children, isDisabled, error, onOpen }: Props) {
  const { isOpen, open } = useOpening(onOpen);
  const errorId = useId();
  return (
    <div className={styles.field}>
      <button
        type="button"
        disabled={isDisabled}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        aria-description={t('sHintToChange')}
        aria-describedby={error && errorId}
        data-invalid={error && true}
        onClick={open}
      >
        <VisuallyHidden>{label}</VisuallyHidden>
        {children}
        <Icon name="down" />
      </button>
      <FieldRemark id={errorId} error={error} />
    </div>
  );
}
