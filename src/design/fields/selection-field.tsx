import { type ReactNode, useId } from 'react';
import { t } from '#core/texts/translations';
import { useOpening } from '#design/feedback/opening';
import { Icon } from '#design/icons/icon';
import { VisuallyHidden } from '#design/visually-hidden';
import { FieldRemark } from './field-remark';
import { type ErrorOptions, useFieldError } from './form';
import styles from './selection-field.module.css';

interface Props extends Pick<ErrorOptions, 'error'> {
  /** Tells a screen reader what is chosen here. */
  label: string;
  /** What is chosen. */
  children: ReactNode;
  isDisabled?: boolean;
  /** What is wrong with the choice. The form around it says so once it is sent, and isn't sent before. */
  problem?: string | undefined;
  /** Opens the list to choose from. The field counts as open until that is closed. */
  onOpen: () => Promise<unknown>;
}

/** Shows what was chosen from a list, and opens the list. */
export function SelectionField({ label, children, isDisabled, problem, error, onOpen }: Props) {
  const { isOpen, open } = useOpening(onOpen);
  const errorId = useId();
  const { shownError, register } = useFieldError(problem, { error, checksEarly: false });
  return (
    <div className={styles.field}>
      <button
        type="button"
        ref={register}
        disabled={isDisabled}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        aria-description={t('sHintToChange')}
        aria-describedby={shownError && errorId}
        data-invalid={shownError && true}
        onClick={open}
      >
        <VisuallyHidden>{label}</VisuallyHidden>
        {children}
        <Icon name="down" />
      </button>
      <FieldRemark id={errorId} error={shownError} />
    </div>
  );
}
