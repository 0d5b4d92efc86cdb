import type { ReactNode } from 'react';

export type OptionValue = string | number;

export interface Option<Value extends OptionValue> {
  readonly value: Value;
  /** An option without one is left out. */
  readonly title: string;
  readonly subtitle?: string;
  /** A flag or an icon. */
  readonly leading?: ReactNode;
}

/** One value, or several that one takes the place of as soon as it is chosen. */
export type ChosenValue<Value extends OptionValue> = Value | readonly Value[] | undefined;

/** In the order of the values. Those without an option are left out. */
export function chosenOptions<Value extends OptionValue>(
  options: readonly Option<Value>[],
  value: ChosenValue<Value>,
): readonly Option<Value>[] {
  const values = typeof value === 'object' ? value : [value];
  return values.flatMap((one) => options.find((option) => option.value === one) ?? []);
}
