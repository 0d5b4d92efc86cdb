import { type FocusEvent, useRef, useState } from 'react';
import { t } from '#core/texts/translations';
import { formatDate, type VxcDateTime } from '#core/time/warsaw-time';
import { pickDate } from '#design/calendar/pick-date';
import { useOpening } from '#design/feedback/opening';
import { IconButton } from '#design/icons/icon-button';
import { TextField, type TextFieldProps } from './text-field';
import { ageSuffixText, maskDate, parseDottedDate } from './typed-date';

interface Props
  extends Omit<
    TextFieldProps,
    'format' | 'inputMode' | 'trailing' | 'onFocus' | 'onBlur' | 'onPointerDown' | 'onClick'
  > {
  /** The first and the last day that the calendar offers. What is typed is up to `validate`. */
  from: VxcDateTime;
  to: VxcDateTime;
  /** Shows behind a birth date how old that makes the traveller on this day. */
  ageOn?: VxcDateTime | undefined;
}

/** A date that is typed, or chosen in a calendar: 05.03.2024. `parseDottedDate` reads it. */
export function DateTextField({ from, to, ageOn, ...props }: Props) {
  const { label, value, onChange, isDisabled } = props;
  const [isTyping, setIsTyping] = useState(false);
  const tapGivesFocus = useRef(false);
  /** What is typed next replaces the date. */
  const begin = ({ currentTarget: input }: FocusEvent<HTMLInputElement>) => {
    setIsTyping(true);
    // The age has gone by then.
    queueMicrotask(() => input.select());
  };
  const { open: pick } = useOpening(async () => {
    const date = await pickDate({ title: label, value: parseDottedDate(value), from, to });
    if (date) onChange(formatDate(date));
  });
  return (
    <TextField
      {...props}
      value={ageOn && !isTyping ? ageSuffixText(value, ageOn) : value}
      inputMode="numeric"
      format={maskDate}
      onFocus={begin}
      onBlur={() => setIsTyping(false)}
      // A tap places the caret after the focus has come, which would leave nothing selected.
      onPointerDown={({ currentTarget: input }) => {
        tapGivesFocus.current = document.activeElement !== input;
      }}
      onClick={({ currentTarget: input }) => tapGivesFocus.current && input.select()}
      trailing={
        !isDisabled && <IconButton icon="calendar" label={t('sCalendarViewSelectDate')} onPress={pick} />
      }
    />
  );
}
