import { now, type VxcDateTime } from './warsaw-time';

type Day = Pick<VxcDateTime, 'year' | 'month' | 'day'>;

/** The completed years of a life. Who was born on 29 February grows older on 1 March of the years without that day. */
export function ageInYears(birth: Day, reference: Day = now()): number {
  const isBirthdayAhead =
    reference.month < birth.month || (reference.month === birth.month && reference.day < birth.day);
  return reference.year - birth.year - (isBirthdayAhead ? 1 : 0);
}
