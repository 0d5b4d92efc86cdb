import { type FocusEvent, useState } from 'react';
import { t } from '#core/texts/translations';
import { formatDate, type VxcDateTime } from '#core/time/warsaw-time';
import { pickDate } from '#design/calendar/pick-date';
import { useOpening } from '#design/feedback/opening';
import { IconButton } from '#design/icons/icon-button';
import { TextField, type TextFieldProps } from './text-field';
import { ageSuffixText, maskDate, parseDottedDate } from './typed-date';

interface Props extends Omit<TextFieldProps, 'format' | 'inputMode' | 'trailing' | 'onFocus' | 'onBlur'> {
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
  const begin = ({ currentTarget: input }: FocusEvent<HTMLInputElement>) => {
    setIsTyping(true);
    // What is typed now replaces the date. A tap places the caret after the focus has come.
    setTimeout(() => input.select());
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
      trailing={
        !isDisabled && <IconButton icon="calendar" label={t('sCalendarViewSelectDate')} onPress={pick} />
      }
    />
  );
}
