import { maskText } from './input-mask';
import { TextField, type TextFieldProps } from './text-field';

interface Props extends Omit<TextFieldProps, 'format' | 'inputMode' | 'autoComplete' | 'maxLength'> {
  /** The tax number of another country. */
  isForeign?: boolean;
}

const format = (text: string) => maskText('###-###-##-##', text);

export function VatField({ isForeign = false, ...props }: Props) {
  return (
    <TextField
      {...props}
      // Spelled out, as a screen reader takes its parts for numbers.
      aria-label={`${props.label} ${[...props.value].join(' ')}`.trim()}
      autoComplete="off"
      inputMode={isForeign ? 'text' : 'numeric'}
      format={isForeign ? undefined : format}
    />
  );
}
