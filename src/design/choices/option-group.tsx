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
  isRequired?: boolean;
}

/** Lets the traveller choose one of several options in a sheet. */
export function OptionGroup<Value extends OptionValue>({
  value,
  onChange,
  isRequired = false,
  ...sheet
}: Props<Value>) {
  const chosen = sheet.options.find((option) => option.value === value);
  const open = async () => {
    const { OptionSheet } = await import('./option-sheet');
    const changed = await openDialog<Value>((answer) => (
      <OptionSheet {...sheet} value={value} answer={answer} />
    ));
    if (changed !== undefined) onChange(changed);
  };
  return (
    <SelectionField
      label={sheet.title}
      problem={isRequired && !chosen ? t('validationRadio') : undefined}
      onOpen={open}
    >
      <OptionTitle title={chosen?.title ?? t('chooseDots')} leading={chosen?.leading} />
    </SelectionField>
  );
}
