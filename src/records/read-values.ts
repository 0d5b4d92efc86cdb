import * as v from 'valibot';
import { parseServiceDate } from '../core/time/warsaw-time';

/** Building stones of the readers: each says what an absent or unreadable field counts as. */
export function textOr(absent: string) {
  return v.fallback(v.string(), absent);
}

export function wholeOr(absent: number) {
  return v.fallback(v.pipe(v.number(), v.integer()), absent);
}

export function flagOr(absent: boolean) {
  return v.fallback(v.boolean(), absent);
}

/** A date text of the services; `undefined` where there is none that can be read. */
export const optionalDate = v.fallback(
  v.optional(
    v.pipe(
      v.string(),
      v.rawTransform(({ dataset, addIssue, NEVER }) => {
        try {
          return parseServiceDate(dataset.value);
        } catch {
          addIssue({ message: 'not a date' });
          return NEVER;
        }
      }),
    ),
  ),
  undefined,
);
