import { Temporal } from 'temporal-polyfill';
import * as v from 'valibot';

/** Reads "2027-01-13 08:17:00", also with a T between day and time. It is Warsaw time. */
export const localTime = v.pipe(
  v.string(),
  v.regex(/^\d{4}-\d\d-\d\d[T ]\d\d:\d\d:\d\d$/, 'must be a date and time'),
  v.rawTransform<string, Temporal.PlainDateTime>(({ dataset, addIssue, NEVER }) => {
    try {
      return Temporal.PlainDateTime.from(dataset.value, { overflow: 'reject' });
    } catch {
      addIssue({ message: 'must be a day of the calendar' });
      return NEVER;
    }
  }),
);
