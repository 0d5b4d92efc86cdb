import { warsawTimeOf } from '../timetable/trains.ts';
import { dateTimeText } from '../warsaw-time.ts';

/** As the sale service writes a time that is told in milliseconds. */
export function timeText(milliseconds: number): string {
  return dateTimeText(warsawTimeOf(milliseconds).toPlainDateTime());
}
