/*
 * Keeps a new choice to itself until the button or Enter in the list confirms it, and only then
 * passes it to `answer`. Closing the sheet answers with nothing, which `OptionGroup` takes as no
 * change.
 */
import { useState } from 'react';
import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { SheetFrame } from '#design/feedback/sheet-frame';
import type { ChosenValue, Option, OptionValue } from './option';
import { OptionList } from './option-list';

interface Props<Value extends OptionValue> {
  title: string;
  options: readonly Option<Value>[];
  value: ChosenValue<Value>;
  buttonText?: string | undefined;
  isSearchable?: boolean | undefined;
  answer: Answer<Value>;
}

/** A sheet to choose one of many options in. Answers the one that is newly chosen when its button is pressed. */
export function OptionSheet<Value extends OptionValue>({
  title,
  value,
  answer,
  buttonText = t('ok'),
  ...list
}: Props<Value>) {
  // Starts undefined even if `value` is set. Whoever confirms the old choice thus answers
  // undefined, and `onChange` of `OptionGroup` isn't called; the list shows `value` until
  // something is picked.
  const [chosen, setChosen] = useState<Value>();
  const choose = () => answer(chosen);
  return (
    <SheetFrame
      title={title}
      onClose={() => answer()}
      footer={
        <Button onPress={choose} isDisabled={chosen === undefined && value === undefined}>
          {buttonText}
        </Button>
      }
    >
      <OptionList {...list} value={chosen ?? value} onChange={setChosen} onConfirm={choose} />
    </SheetFrame>
  );
}
