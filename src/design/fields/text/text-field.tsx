import {
  type ChangeEvent,
  type ComponentProps,
  type FocusEvent,
  type KeyboardEvent,
  type ReactNode,
  useId,
} from 'react';
import { flushSync } from 'react-dom';
import { FieldRemark } from '#design/fields/field-remark';
import { type ErrorOptions, useFieldError } from '#design/fields/form';
import { retype } from './input-mask';
import styles from './text-field.module.css';
import type { Validator } from './validators';

type Native = Pick<
  ComponentProps<'input'>,
  | 'type'
  | 'inputMode'
  | 'enterKeyHint'
  | 'autoComplete'
  | 'autoCapitalize'
  | 'autoCorrect'
  | 'autoFocus'
  | 'spellCheck'
  | 'maxLength'
  | 'aria-label'
  | 'onFocus'
  | 'onBlur'
  | 'onKeyDown'
  | 'onPointerDown'
  | 'onClick'
>;

export interface TextFieldProps extends Native, ErrorOptions {
  label: string;
  value: string;
  onChange: (text: string) => void;
  validate?: Validator | undefined;
  /** How to fill it in. Unlike a placeholder it stays in view. */
  hint?: string | undefined;
  /** Stands in the field behind the text: a button, a unit. */
  trailing?: ReactNode;
  /** Brings what is typed into its usual form: the hyphen of a postcode, the points of a date. */
  format?: ((text: string) => string) | undefined;
  /** Blanks at the ends belong to the text. Otherwise they go when the field is left: nobody sees or means them. */
  keepsBlanks?: boolean;
  /** With more than one line the text can hold line breaks. */
  lines?: number;
  isRequired?: boolean;
  isDisabled?: boolean;
}

type Control = HTMLInputElement & HTMLTextAreaElement;

export function TextField({
  label,
  value,
  onChange,
  validate,
  error,
  checksEarly,
  hint,
  trailing,
  format,
  keepsBlanks = false,
  lines = 1,
  isRequired = false,
  isDisabled = false,
  maxLength = 9_999,
  onBlur,
  onKeyDown,
  ...native
}: TextFieldProps) {
  const id = useId();
  const { shownError, register, noteChange, noteLeaving } = useFieldError(validate?.(value), {
    error,
    checksEarly,
  });

  const change = ({ currentTarget: control }: ChangeEvent<Control>) => {
    noteChange();
    if (!format) return onChange(control.value);
    const caret = control.selectionStart ?? control.value.length;
    const entry = retype(format, value, { text: control.value, caret });
    flushSync(() => onChange(entry.text));
    control.setSelectionRange(entry.caret, entry.caret);
  };
  const tidy = () => {
    const tidied = format ? format(value) : value.trim();
    if (tidied !== value && !keepsBlanks) onChange(tidied);
  };
  const leave = (event: FocusEvent<Control>) => {
    tidy();
    noteLeaving();
    onBlur?.(event);
  };
  const press = (event: KeyboardEvent<Control>) => {
    // The form is sent before the field is left.
    if (event.key === 'Enter' && lines === 1) tidy();
    onKeyDown?.(event);
  };

  const Input = (lines > 1 ? 'textarea' : 'input') as 'input';
  return (
    <div className={styles.field} data-invalid={shownError === undefined ? undefined : true}>
      <label htmlFor={id}>{label}</label>
      <div className={styles.box}>
        <Input
          {...native}
          {...(lines > 1 && { rows: lines })}
          id={id}
          className={styles.control}
          ref={register}
          value={value}
          maxLength={format ? undefined : maxLength}
          disabled={isDisabled}
          aria-required={isRequired || undefined}
          aria-invalid={shownError !== undefined}
          aria-describedby={shownError || hint ? `${id}-remark` : undefined}
          onChange={change}
          onBlur={leave}
          onKeyDown={press}
        />
        {trailing}
      </div>
      <FieldRemark id={`${id}-remark`} error={shownError} hint={hint} />
    </div>
  );
}
