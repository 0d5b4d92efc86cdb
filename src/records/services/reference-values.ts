import * as v from 'valibot';
import type { VxcDateTime } from '#core/time/warsaw-time';
import type { SalePeriod } from '#records/offers/sale-period';
import type { LocalizedNames } from './localized-names';
import { listOf, optionalDate, wholeNumber } from './read-values';

/**
 * Building stones for what the operator publishes. Unlike elsewhere, a value of the wrong kind fails the whole answer: the app
 * then keeps what it has, which beats wrong prices and dates.
 */
export const whole = v.nullish(wholeNumber, 0);
export const wholeNumbers = v.pipe(listOf(wholeNumber), v.readonly());

/** The number by which the operator knows something, which its tables write as a text at times. */
export const codeNumber = v.union([
  wholeNumber,
  v.pipe(v.string(), v.regex(/^\s*\d+\s*$/), v.transform(Number), wholeNumber),
]);
export const code = v.nullish(codeNumber, 0);

export const text = v.nullish(v.string(), '');

export const requiredDate = v.pipe(
  v.string(),
  v.transform((written) => v.parse(optionalDate, written)),
  v.rawTransform(({ dataset, addIssue, NEVER }): VxcDateTime => {
    if (dataset.value) return dataset.value;
    addIssue({ expected: 'a date' });
    return NEVER;
  }),
);

/** When an entry was last changed at the operator. */
export const updatedOn = v.pipe(
  v.nullish(requiredDate),
  v.transform((date) => date ?? undefined),
);

/** One of the values by its number: the first one is 0. */
export function numbered<const Value extends string>(values: readonly Value[], absent: Value) {
  return v.pipe(
    v.nullish(v.picklist([...values.keys()]), values.indexOf(absent)),
    v.transform((number) => values[number] as Value),
  );
}

/** The list `opisy` has an entry for each language. It is read once for every text that the entries hold. */
export function textsOf<const Name extends string>(
  texts: Readonly<Record<Name, v.GenericSchema<unknown, LocalizedNames>>>,
) {
  const reader: v.GenericSchema<object, Readonly<Record<Name, LocalizedNames>>> = v.object(texts);
  return v.pipe(
    v.array(v.looseObject({ jezyk: v.string() })),
    v.transform((entries): object => Object.fromEntries(Object.keys(texts).map((name) => [name, entries]))),
    reader,
  );
}

/** The period between two dates; none where one of them is missing. */
export function periodBetween(from?: VxcDateTime, to?: VxcDateTime): readonly SalePeriod[] {
  return from && to ? [{ from, to }] : [];
}
