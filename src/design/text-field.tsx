import { FieldError } from 'react-aria-components/FieldError';
import { Input } from 'react-aria-components/Input';
import { Label } from 'react-aria-components/Label';
import { TextField as AriaTextField, type TextFieldProps } from 'react-aria-components/TextField';
import styles from './text-field.module.css';

interface Props extends TextFieldProps {
  label: string;
  /** What is wrong with the entry. */
  error?: string | undefined;
}

export function TextField({ label, error, ...props }: Props) {
  return (
    <AriaTextField {...props} className={styles.field ?? ''} isInvalid={Boolean(error)}>
      <Label>{label}</Label>
      <Input />
      <FieldError>{error}</FieldError>
    </AriaTextField>
  );
}
