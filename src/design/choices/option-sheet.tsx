import { useState } from 'react';
import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { ChoiceSheet } from './choice-sheet';
import type { Option, OptionValue } from './option-list';

interface Props<Value extends OptionValue> {
  title: string;
  options: readonly Option<Value>[];
  value: Value | undefined;
  buttonText?: string | undefined;
  isSearchable?: boolean | undefined;
  answer: Answer<Value>;
}

/** Answers the option that is chosen when its button is pressed. */
export function OptionSheet<Value extends OptionValue>({
  value,
  answer,
  buttonText = t('ok'),
  ...list
}: Props<Value>) {
  const [chosen, setChosen] = useState(value);
  return (
    <ChoiceSheet
      {...list}
      value={chosen}
      onChange={setChosen}
      buttonText={buttonText}
      onConfirm={() => answer(chosen)}
      onClose={() => answer()}
    />
  );
}
