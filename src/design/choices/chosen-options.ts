import type { Option, OptionValue } from './option-list';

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
