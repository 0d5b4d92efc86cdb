import { fromTo } from '#core/texts/from-to';
import { formatDateOfYear, formatShortDate } from '#core/time/date-texts';
import { formatHourMinute, type VxcDateTime } from '#core/time/warsaw-time';
import type { Ticket } from '#records/tickets/ticket';

/** From when until when a season ticket is valid. Where that is in two years, both are told. */
export function periodText(ticket: Ticket): string {
  const ends = [ticket.validFrom, ticket.validTo].flatMap((time) => time ?? []);
  const isExact = !isForWholeDays(ticket);
  const isInOneYear = ends.every(({ year }) => year === ends[0]?.year);
  const dateOf = (time: VxcDateTime) => (isInOneYear ? formatShortDate(time) : formatDateOfYear(time));
  return fromTo(...ends.map((time) => dateOf(time) + (isExact ? `, ${formatHourMinute(time)}` : '')));
}

/** Whether a season ticket is valid from midnight to midnight, so that nobody has to know the hours. */
export function isForWholeDays({ validFrom, validTo }: Ticket): boolean {
  return [validFrom, validTo].map((time) => time && formatHourMinute(time)).join() === '00:00,23:59';
}
