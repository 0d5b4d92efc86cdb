import { Temporal } from 'temporal-polyfill';
import type { Language } from '../language.ts';
import { stations } from '../reference/stations.ts';
import type { Ticket, TicketSection } from '../sale/ticket.ts';

/** As the app writes it, in grosze or in euro cents: "1234,50 zł". */
export function amountText(amount: number, currency = 'zł'): string {
  return `${(amount / 100).toFixed(2).replace('.', ',')}\u00a0${currency}`;
}

/** "8%", in German with a space. */
export function percentText(percent: number, language: Language): string {
  return `${percent}${language === 'de' ? '\u00a0' : ''}%`;
}

const locales: Readonly<Record<Language, string>> = { pl: 'pl', en: 'en-GB', de: 'de', uk: 'uk' };

/** "czwartek, 31 grudnia 2026", of a time as the sale service writes it. */
export function dayText(time: string, language: Language): string {
  const day = Temporal.PlainDate.from(time.slice(0, 10));
  return day.toLocaleString(locales[language], { dateStyle: 'full' });
}

/** "31 grudnia 2026" */
export function dateText(day: Temporal.PlainDate, language: Language): string {
  return day.toLocaleString(locales[language], { dateStyle: 'long' });
}

/** "31.12.2026" */
export function shortDay(time: string): string {
  return time.slice(0, 10).split('-').reverse().join('.');
}

/** "31.12.2026 – 30.01.2027" */
export function validityText({ waznoscBiletuOd, waznoscBiletuDo }: Ticket): string {
  return `${shortDay(waznoscBiletuOd)} – ${shortDay(waznoscBiletuDo)}`;
}

/** The day on which something happened, of its time in milliseconds. */
export function dayInWarsaw(time: number): string {
  const happened = Temporal.Instant.fromEpochMilliseconds(time).toZonedDateTimeISO('Europe/Warsaw');
  return shortDay(happened.toString());
}

/** "08:17" */
export function clockText(time: string): string {
  return time.slice(11, 16);
}

/** "07:16 +1", where a train arrives on the next day. */
export function arrivalText({ wyjazdData, przyjazdData }: TicketSection): string {
  const [departure, arrival] = [wyjazdData, przyjazdData].map((time) =>
    Temporal.PlainDate.from(time.slice(0, 10)),
  );
  const days = departure && arrival ? departure.until(arrival).days : 0;
  return `${clockText(przyjazdData)}${days > 0 ? ` +${days}` : ''}`;
}

/** The name of a station, by its short code or its EVA code. */
export function stationName(code: number): string {
  return stations.entries.find(({ kod, kodEVA }) => kod === code || kodEVA === code)?.nazwa ?? String(code);
}
