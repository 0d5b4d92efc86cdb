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

/** A train fills up until it sets out, and the same train at the same minute is always as full. */
export function occupancyOf(train: Train, now: number): readonly Occupancy[] {
  const start = train.calls[0]?.departure ?? now;
  const minute = Math.floor(now / 60_000) * 60_000;
  const daysLeft = Math.max(0, start - minute) / day;
  const soldByNow = daysToHalf / (daysToHalf + daysLeft);
  const wanted = (crowd[warsawTimeOf(start).dayOfWeek - 1] ?? 1) * (0.3 + 0.65 * popularity(train, start));
  return (seats[train.category] ?? []).map((places, index) => {
    const blocked = Math.round(places / 50);
    const share = Math.min(1, wanted * soldByNow);
    return {
      travelClass: index === 0 ? 1 : 2,
      places,
      blocked,
      reserved: Math.floor((places - blocked) * share),
    };
  });
}

/** From 0 to 1: looks like chance, and stays the same for a train and its day. */
function popularity({ number }: Train, start: number): number {
  return createHash('sha256').update(`${number} ${start}`).digest().readUInt32BE() / 2 ** 32;
}
