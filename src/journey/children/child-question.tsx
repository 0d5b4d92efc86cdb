import type { ReactNode } from 'react';
import { InfoCard } from '#design/cards/info-card';
import { RadioOptions } from '#design/fields/radio-options';

interface Props<Value extends string> {
  label: string;
  options: readonly { readonly value: Value; readonly label: string; readonly details?: ReactNode }[];
  value: Value | 'none';
  onChange: (value: Value | 'none') => void;
}

/** A question that needs an answer. */
export function ChildQuestion<Value extends string>({ value, onChange, ...question }: Props<Value>) {
  return (
    <InfoCard>
      <RadioOptions
        {...question}
        value={value === 'none' ? undefined : value}
        onChange={(chosen) => onChange(chosen ?? 'none')}
        isRequired
      />
    </InfoCard>
  );
}
