import { Fragment, type ReactNode, useId } from 'react';
import { t } from '#core/texts/translations';
import { FieldRemark } from './field-remark';
import { type ErrorOptions, useFieldError } from './form';
import styles from './radio-options.module.css';

interface RadioOption<Value> {
  readonly value: Value;
  readonly label: ReactNode;
  /** What else has to be told once this is chosen. It stands below the option. */
  readonly details?: ReactNode;
}

interface Props<Value> extends ErrorOptions {
  label: string;
  /** The page says already what is chosen here, so only a screen reader needs the label. */
  hidesLabel?: boolean;
  options: readonly RadioOption<Value>[];
  value: Value | undefined;
  /** Pressing the chosen option again takes the choice back. */
  onChange: (value: Value | undefined) => void;
  isRequired?: boolean;
  isDisabled?: boolean;
  /** Short ones fit beside one another, and those with a picture lie on tiles. */
  look?: 'list' | 'row' | 'tiles';
}

export function RadioOptions<Value extends string | number>({
  label,
  hidesLabel = false,
  options,
  value,
  onChange,
  isRequired = false,
  isDisabled,
  look = 'list',
  ...errorOptions
}: Props<Value>) {
  const id = useId();
  const problem = isRequired && value === undefined ? t('validationRadio') : undefined;
  const { shownError, register } = useFieldError(problem, errorOptions);
  return (
    <fieldset
      className={`${styles.group} ${styles[look] ?? ''}`}
      disabled={isDisabled}
      aria-label={hidesLabel ? label : undefined}
      data-invalid={Boolean(shownError)}
      aria-describedby={shownError && id}
    >
      {!hidesLabel && <legend>{label}</legend>}
      {options.map((option, place) => {
        const isChosen = option.value === value;
        return (
          <Fragment key={option.value}>
            <label className={styles.option}>
              <input
                type="radio"
                name={`${id}-choice`}
                ref={place === 0 ? register : undefined}
                checked={isChosen}
                required={isRequired}
                onChange={() => onChange(option.value)}
                onClick={() => isChosen && onChange(undefined)}
              />
              <span>{option.label}</span>
            </label>
            {isChosen && option.details && <div className={styles.details}>{option.details}</div>}
          </Fragment>
        );
      })}
      <FieldRemark id={id} error={shownError} />
    </fieldset>
  );
}
