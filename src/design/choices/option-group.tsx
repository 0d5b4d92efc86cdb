import { openDialog } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { SelectionField } from '#design/fields/selection-field';
import type { Option, OptionValue } from './option-list';
import { OptionTitle } from './option-title';

interface Props<Value extends OptionValue> {
  title: string;
  options: readonly Option<Value>[];
  value: Value | undefined;
  onChange: (value: Value) => void;
  /** On the button that takes the choice over. */
  buttonText?: string;
  isSearchable?: boolean;
  /** What is wrong with the choice, as that of a `SelectionField`. */
  problem?: string | undefined;
}

/** Lets the traveller choose one of several options in a sheet. */
export function OptionGroup<Value extends OptionValue>({ value, onChange, problem, ...sheet }: Props<Value>) {
  const chosen = sheet.options.find((option) => option.value === value);
  const open = async () => {
    const { OptionSheet } = await import('./option-sheet');
    const changed = await openDialog<Value>((answer) => (
      <OptionSheet {...sheet} value={value} answer={answer} />
    ));
    if (changed !== undefined) onChange(changed);
  };
  return (
    <SelectionField label={sheet.title} problem={problem} onOpen={open}>
      <OptionTitle title={chosen?.title ?? t('chooseDots')} leading={chosen?.leading} />
    </SelectionField>
  );
}
