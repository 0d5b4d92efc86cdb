import * as v from 'valibot';
import { isWithin, minutesBetween, type VxcDateTime } from '#core/time/warsaw-time';
import { optionalDate, wholeNumber, wholeOr } from './services/read-values';
import { text, whole } from './services/reference-values';

const version = v.nullish(v.string(), '0.0.1');
/** A time limit in whole minutes. */
const minutes = wholeOr(5);

/** What the operator publishes for the app: its own data, the versions that may run, breaks and time limits. */
export const appConfiguration = v.object({
  operatorName: text,
  operatorAdress: text,
  operatorPostCode: text,
  operatorCity: text,
  operatorNip: text,
  operatorRegon: text,
  operatorContact: text,
  operatorUnit: text,
  operatorLocalization: text,
  /** The code of the station that is offered first. */
  defaultStation: whole,
  services: whole,
  minimumVersion: version,
  currentVersion: version,
  currentVersionRemarks: text,
  appStop: v.nullish(v.boolean(), false),
  appStopReason: text,
  /** Nobody goes by these two: until when a ticket can be returned is fixed in `ticket-rules.ts`. */
  cancelTicketTime: minutes,
  cancelReservationTime: minutes,
  buyTicketTime: minutes,
  buyReservationTime: minutes,
  technicalBreakFrom: optionalDate,
  technicalBreakTo: optionalDate,
  tradeBreakFrom: optionalDate,
  tradeBreakTo: optionalDate,
  /** Grams of CO2 for each passenger and kilometre. */
  carbonFootprintCarBase: v.nullish(wholeNumber, 102),
  carbonFootprintTrainBase: v.nullish(wholeNumber, 28),
  carbonFootprintAirplaneBase: v.nullish(wholeNumber, 244),
});

export type AppConfiguration = v.InferOutput<typeof appConfiguration>;

/** What counts before any configuration has been read. */
export const defaultConfiguration: AppConfiguration = v.parse(appConfiguration, {});

export type BreakKind = 'trade' | 'technical';

export interface SaleBreak {
  readonly from: VxcDateTime;
  readonly to: VxcDateTime;
  readonly active: boolean;
  /** It begins in less than five minutes, but not in less than four: the minute in which travellers are warned. */
  readonly close: boolean;
}

/** The break of tonight, as published or, where nothing was, by its usual times. */
export function saleBreak(configuration: AppConfiguration, kind: BreakKind, now: VxcDateTime): SaleBreak {
  const usual = usualBreak(kind, now);
  const from = configuration[`${kind}BreakFrom`] ?? usual.from;
  const to = configuration[`${kind}BreakTo`] ?? usual.to;
  return { from, to, active: isWithin(now, from, to), close: minutesBetween(now, from) === 4 };
}

/** 23:45 to 00:30; the technical one takes until 01:00 in the last night of a month. After midnight it is last night's. */
function usualBreak(kind: BreakKind, now: VxcDateTime): { from: VxcDateTime; to: VxcDateTime } {
  const evening = now.hour < 1 ? now.subtract({ days: 1 }) : now;
  const from = evening.withPlainTime('23:45');
  const long = kind === 'technical' && evening.day === evening.daysInMonth;
  return { from, to: evening.add({ days: 1 }).withPlainTime(long ? '01:00' : '00:30') };
}
