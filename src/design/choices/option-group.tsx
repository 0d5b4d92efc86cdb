import { openDialog } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { SelectionField } from '#design/fields/selection-field';
import { type ChosenValue, chosenOptions, type Option, type OptionValue } from './option';
import styles from './option-group.module.css';
import { OptionTitle } from './option-title';

interface Props<Value extends OptionValue> {
  title: string;
  options: readonly Option<Value>[];
  /** Each of several has a line of its own. */
  value: ChosenValue<Value>;
  onChange: (value: Value) => void;
  /** On the button that takes the choice over. */
  buttonText?: string;
  isSearchable?: boolean;
  /** What is wrong with the choice, as that of a `SelectionField`. */
  problem?: string | undefined;
}

/** Lets the traveller choose one of several options in a sheet. */
export function OptionGroup<Value extends OptionValue>({ value, onChange, problem, ...sheet }: Props<Value>) {
  const chosen = chosenOptions(sheet.options, value);
  const open = async () => {
    const { OptionSheet } = await import('./option-sheet');
    const changed = await openDialog<Value>((answer) => (
      <OptionSheet {...sheet} value={value} answer={answer} />
    ));
    if (changed !== undefined) onChange(changed);
  };
  return (
    <SelectionField label={sheet.title} problem={problem} onOpen={open}>
      {chosen.length > 0 ? (
        <span className={styles.chosen}>
          {chosen.map(({ value: one, title, leading }) => (
            <OptionTitle key={one} title={title} leading={leading} />
          ))}
        </span>
      ) : (
        <OptionTitle title={t('chooseDots')} />
      )}
    </SelectionField>
  );
}
