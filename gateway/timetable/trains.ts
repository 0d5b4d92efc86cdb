import { Temporal } from 'temporal-polyfill';
import { type Category, type Line, lines } from './lines.ts';

/** A train on one day: the day on which it leaves its first stop. */
export interface Train {
  number: number;
  category: Category;
  name: string;
  hasBerths: boolean;
  calls: readonly Call[];
}

/** A train at one of its stops. Times are milliseconds since 1970, so a change of the clock makes no ride longer. */
export interface Call {
  station: number;
  kilometre: number;
  arrival: number;
  departure: number;
}

/** What a traveller rides of one train. */
export interface Ride {
  train: Train;
  from: Call;
  to: Call;
}

const minute = 60_000;

const kilometresPerHour: Record<Category, number> = { VXA: 135, VXB: 115, VXC: 100, VXD: 85, ZKA: 50 };

/** What braking and gathering speed cost between two stops. */
const minutesLostBetweenStops = 2;

const minutesAtStop = 2;

/** Many trains set out at the same time, and to convert it takes longer than all the rest of a train. */
const startTimes = new Set(lines.flatMap(({ departures }) => departures.map(({ time }) => time)));

const departuresByTrain = new Map(
  lines.flatMap((line) => line.departures.map((departure) => [departure.trainNumber, { line, departure }])),
);

const trainsByDay = new Map<string, readonly Train[]>();

/** The trains of a day never change, and every search needs those of three days. */
export function trainsOn(day: Temporal.PlainDate): readonly Train[] {
  const known = trainsByDay.get(day.toString());
  if (known) return known;
  const starts = new Map(Array.from(startTimes, (time) => [time, startOn(day, time)]));
  const trains = lines.flatMap((line) =>
    line.departures
      .filter(({ weekdays }) => weekdays.includes(day.dayOfWeek))
      .map(({ trainNumber, time }) => trainOf(line, trainNumber, starts.get(time) ?? 0)),
  );
  trainsByDay.set(day.toString(), trains);
  return trains;
}

/** A night train is found by the evening on which it sets out, wherever the traveller gets on. */
export function findTrain(number: number, day: Temporal.PlainDate): Train | undefined {
  const found = departuresByTrain.get(number);
  if (!found?.departure.weekdays.includes(day.dayOfWeek)) return undefined;
  return trainOf(found.line, number, startOn(day, found.departure.time));
}

function startOn(day: Temporal.PlainDate, plainTime: string): number {
  return day.toZonedDateTime({ timeZone: 'Europe/Warsaw', plainTime }).epochMilliseconds;
}

/** A ticket tells when the traveller gets on. */
export function findRide(
  trainNumber: number,
  departure: Temporal.PlainDateTime,
  stations: readonly [from: number, to: number],
): Ride | undefined {
  const ride = findRideOn(departure.toPlainDate(), trainNumber, stations);
  return ride && warsawTimeOf(ride.from.departure).toPlainDateTime().equals(departure) ? ride : undefined;
}

/** The day is that on which the traveller gets on. A night train may have set out on the day before. */
export function findRideOn(
  day: Temporal.PlainDate,
  trainNumber: number,
  [from, to]: readonly [from: number, to: number],
): Ride | undefined {
  for (const start of [day, day.subtract({ days: 1 })]) {
    const train = findTrain(trainNumber, start);
    const boarding = train?.calls.find(({ station }) => station === from);
    const alighting = train?.calls.find(({ station }) => station === to);
    if (!train || !boarding || !alighting || alighting.arrival <= boarding.departure) continue;
    if (warsawTimeOf(boarding.departure).toPlainDate().equals(day)) {
      return { train, from: boarding, to: alighting };
    }
  }
  return undefined;
}

/** Stations in Poland have codes of up to four digits. */
const firstCodeAbroad = 10_000;

export function isPolish(station: number): boolean {
  return station < firstCodeAbroad;
}

export function isAbroad({ from, to }: Ride): boolean {
  return !isPolish(from.station) || !isPolish(to.station);
}

export function warsawTimeOf(milliseconds: number): Temporal.ZonedDateTime {
  return Temporal.Instant.fromEpochMilliseconds(milliseconds).toZonedDateTimeISO('Europe/Warsaw');
}

function trainOf({ category, name, hasBerths, stops }: Line, number: number, start: number): Train {
  let departure = start;
  const calls = stops.map(({ station, kilometre }, index) => {
    const before = stops[index - 1];
    const arrival = before ? departure + minutesFor(kilometre - before.kilometre, category) * minute : start;
    departure = before ? arrival + minutesAtStop * minute : start;
    return { station, kilometre, arrival, departure };
  });
  return { number, category, name, hasBerths, calls };
}

function minutesFor(kilometres: number, category: Category): number {
  return Math.round((kilometres / kilometresPerHour[category]) * 60) + minutesLostBetweenStops;
}
