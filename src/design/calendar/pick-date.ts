import { now, type VxcDateTime } from '#core/time/warsaw-time';
import { pickTravelDates } from './pick-travel-dates';

interface Question {
  title: string;
  /** The day as it is now; today when there is none. */
  value?: VxcDateTime | undefined;
  /** The first and the last day that can be chosen. */
  from: VxcDateTime;
  to: VxcDateTime;
}

/** Lets the traveller choose one day in a sheet, and gives its midnight. Nothing when the sheet is left. */
export async function pickDate({
  title,
  value = now(),
  from,
  to,
}: Question): Promise<VxcDateTime | undefined> {
  const picked = await pickTravelDates({
    title,
    firstDate: value,
    firstSelectableDay: from,
    lastSelectableDay: to,
  });
  return picked?.firstDate;
}
