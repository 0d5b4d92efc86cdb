import { type ReactNode, useId } from 'react';
import styles from './checkbox.module.css';
import { FieldRemark } from './field-remark';
import { useFieldError } from './form';

interface Props {
  isSelected: boolean;
  onChange: (isSelected: boolean) => void;
  isDisabled?: boolean;
  /** What is wrong with leaving it as it is. The form around it says so once it is sent, and isn't sent before. */
  problem?: string | undefined;
  /** The label, which may hold a link. */
  children: ReactNode;
}

export function Checkbox({ isSelected, onChange, isDisabled, problem, children }: Props) {
  const id = useId();
  const { shownError, register } = useFieldError(problem, { checksEarly: false });
  return (
    <div>
      <label className={styles.row}>
        <input
          type="checkbox"
          ref={register}
          checked={isSelected}
          disabled={isDisabled}
          aria-invalid={Boolean(shownError)}
          aria-describedby={shownError && id}
          onChange={(event) => onChange(event.target.checked)}
        />
        <span>{children}</span>
      </label>
      <FieldRemark id={id} error={shownError} />
    </div>
  );
}
