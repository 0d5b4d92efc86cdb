import { createHash } from 'node:crypto';
import type { Category } from '../timetable/lines.ts';
import { type Train, warsawTimeOf } from '../timetable/trains.ts';

/** The seats of one class. */
export interface Occupancy {
  travelClass: 1 | 2;
  places: number;
  /** Kept free for those who can't do without: nobody can reserve them. */
  blocked: number;
  reserved: number;
}

/** In first and in second class. Nobody reserves a place on a bus. */
const seats: Record<Category, readonly [number, number] | undefined> = {
  VXA: [57, 345],
  VXB: [60, 294],
  VXC: [54, 400],
  VXD: [54, 320],
  ZKA: undefined,
};

/** From Monday to Sunday: how many travel, next to an ordinary day. */
const crowd = [1, 0.95, 0.95, 1, 1.2, 0.9, 1.2];

const day = 86_400_000;

/** A week before it sets out, a train has half of its travellers. */
const daysToHalf = 7;

/** Of the couchettes and beds of a night train, next to its seats. */
const demandForBerths = 1.3;

/** The seats of a train, of which the same ones are taken for everybody who asks in the same minute. */
export function occupancyOf(train: Train, now: number): readonly Occupancy[] {
  const share = Math.min(1, demandFor(train, now));
  return (seats[train.category] ?? []).map((places, index) => {
    const blocked = Math.round(places / 50);
    return {
      travelClass: index === 0 ? 1 : 2,
      places,
      blocked,
      reserved: Math.floor((places - blocked) * share),
    };
  });
}

/** Which part of the places of a kind and class is taken: 1 is all of them. Who lies at night sits in the other trains. */
export function takenShare(
  train: Train,
  { kind, travelClass }: { kind: number; travelClass: number },
  now: number,
): number | undefined {
  if (kind > 1 && train.hasBerths) return Math.min(1, demandForBerths * demandFor(train, now, kind));
  const ofClass = occupancyOf(train, now).find((occupancy) => occupancy.travelClass === travelClass);
  return ofClass && ofClass.reserved / (ofClass.places - ofClass.blocked);
}

/** How many want a place by now, next to those that there are. A train fills up until it sets out. */
function demandFor(train: Train, now: number, kind = 1): number {
  const start = train.calls[0]?.departure ?? now;
  const minute = Math.floor(now / 60_000) * 60_000;
  const daysLeft = Math.max(0, start - minute) / day;
  const soldByNow = daysToHalf / (daysToHalf + daysLeft);
  const ofDay = crowd[warsawTimeOf(start).dayOfWeek - 1] ?? 1;
  return soldByNow * ofDay * (0.3 + 0.65 * popularity(`${train.number} ${start} ${kind}`));
}

/** From 0 to 1: looks like chance, and stays the same for a train and its day. */
function popularity(trainAndDay: string): number {
  return createHash('sha256').update(trainAndDay).digest().readUInt32BE() / 2 ** 32;
}
