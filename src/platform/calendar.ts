import { saveFile } from './files';

export interface CalendarEntry {
  /** The same entry, added again, takes the place of the first one. */
  readonly id: string;
  readonly start: Temporal.ZonedDateTime;
  readonly end: Temporal.ZonedDateTime;
  readonly title: string;
  readonly description: string;
  readonly place: string;
}

/** Gives entries to the calendar of the device, as a file that it opens. */
export function addToCalendar(entries: readonly CalendarEntry[], name: string): void {
  saveFile(
    new File([calendarFile(entries, Temporal.Now.instant())], `${name}.ics`, { type: 'text/calendar' }),
  );
}

/** Its times are in UTC: every calendar shows them on its own clock, also in the night when the clocks go back. */
export function calendarFile(entries: readonly CalendarEntry[], written: Temporal.Instant): string {
  const lines = [
    'BEGIN:VCALENDAR',
    'VERSION:2.0',
    'PRODID:-//Kolvena//Passenger app//PL',
    'METHOD:PUBLISH',
    ...entries.flatMap(({ id, start, end, title, description, place }) => [
      'BEGIN:VEVENT',
      `UID:${id}@kolvena`,
      `DTSTAMP:${utc(written)}`,
      `DTSTART:${utc(start.toInstant())}`,
      `DTEND:${utc(end.toInstant())}`,
      `SUMMARY:${escaped(title)}`,
      `DESCRIPTION:${escaped(description)}`,
      `LOCATION:${escaped(place)}`,
      'TRANSP:OPAQUE',
      'END:VEVENT',
    ]),
    'END:VCALENDAR',
  ];
  return lines.map((line) => `${folded(line)}\r\n`).join('');
}

function utc(time: Temporal.Instant): string {
  return time.toString({ smallestUnit: 'second' }).replace(/[-:]/g, '');
}

function escaped(text: string): string {
  return text.replace(/[\\;,]/g, '\\$&').replace(/\r?\n/g, '\\n');
}

/** A line may have 75 bytes. No letter of our languages needs more than three. */
function folded(line: string): string {
  return line.replace(/.{24}(?=.)/gu, '$&\r\n ');
}
