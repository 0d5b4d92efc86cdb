import type { ReactNode } from 'react';
import { Button } from '#design/button';
import { SheetFrame } from '#design/feedback/sheet-frame';
import { OptionList, type OptionListProps, type OptionValue } from './option-list';

interface Props<Value extends OptionValue> extends OptionListProps<Value> {
  title: string;
  /** Further choices and messages, below the list. */
  children?: ReactNode;
  buttonText: string;
  /** Called when the traveller leaves the sheet without its button. */
  onClose: () => void;
}

/** A sheet to choose one of many options in. */
export function ChoiceSheet<Value extends OptionValue>({
  title,
  children,
  buttonText,
  onClose,
  ...list
}: Props<Value>) {
  const footer = (
    <>
      {children}
      <Button onPress={list.onConfirm} isDisabled={list.value === undefined}>
        {buttonText}
      </Button>
    </>
  );
  return (
    <SheetFrame title={title} onClose={onClose} footer={footer}>
      <OptionList {...list} />
    </SheetFrame>
  );
}
