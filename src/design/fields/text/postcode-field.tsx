/*
 * A text field that brings a postcode into the form 00-950 while it is typed, and leaves a foreign
 * one as it is.
 */
import { maskText } from './input-mask';
import { TextField, type TextFieldProps } from './text-field';

interface Props extends Omit<TextFieldProps, 'format' | 'inputMode' | 'autoComplete'> {
  /** Every country writes them its own way. */
  isForeign?: boolean;
}

/**
 * Passes over all but digits and stops after five: "00 950 Warszawa 12" becomes "00-950".
 */
const format = (text: string) => maskText('##-###', text);

export function PostcodeField({ isForeign = false, ...props }: Props) {
  return (
    <TextField
      {...props}
      autoComplete="postal-code"
      inputMode={isForeign ? 'text' : 'numeric'}
      format={isForeign ? undefined : format}
    />
  );
}
