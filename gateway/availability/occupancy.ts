import { createHash } from 'node:crypto';
import type { CarriagePlace } from '../rolling-stock/carriage-plan.ts';
import { trainSetOf } from '../rolling-stock/train-sets.ts';
import { type Train, warsawTimeOf } from '../timetable/trains.ts';

/** The seats of one class, the couchettes, or the beds. */
export interface Occupancy {
  kind: number;
  travelClass: number;
  places: number;
  /** Kept free for those who can't do without: nobody else can reserve them. */
  blocked: number;
  reserved: number;
}

type Group = Pick<CarriagePlace, 'kind' | 'travelClass'>;

const groups: readonly Group[] = [
  { kind: 1, travelClass: 1 },
  { kind: 1, travelClass: 2 },
  { kind: 2, travelClass: 2 },
  { kind: 3, travelClass: 2 },
];

const [wheelchair, companion] = [6, 53];

/** From Monday to Sunday: how many travel, next to an ordinary day. */
const crowd = [1, 0.95, 0.95, 1, 1.2, 0.9, 1.2];

const day = 86_400_000;

/** A week before it sets out, a train has half of its travellers. */
const daysToHalf = 7;

/** Of the couchettes and beds of a night train, next to its seats. */
const demandForBerths = 1.3;

/** The places of a train, of which the same number is taken for everybody who asks in the same minute. */
export function occupancyOf(train: Train, now: number): readonly Occupancy[] {
  const all = trainSetOf(train)?.places ?? [];
  return groups.flatMap(({ kind, travelClass }) => {
    const places = all.filter((place) => place.kind === kind && place.travelClass === travelClass);
    if (places.length === 0) return [];
    const blocked = places.filter(isBlocked).length;
    const share = Math.min(1, demandFor(train, now, kind));
    const reserved = Math.floor((places.length - blocked) * share);
    return { kind, travelClass, places: places.length, blocked, reserved };
  });
}

export function isBlocked({ type }: CarriagePlace): boolean {
  return type === wheelchair || type === companion;
}

/** Which part of the places of a kind and class is taken: 1 is all of them. Who lies at night sits in the other trains. */
export function takenShare(
  train: Train,
  { kind, travelClass }: { kind: number; travelClass: number },
  now: number,
): number | undefined {
  const ofClass = occupancyOf(train, now).filter((occupancy) => occupancy.travelClass === travelClass);
  const taken = ofClass.find((occupancy) => occupancy.kind === kind) ?? ofClass[0];
  return taken && taken.reserved / (taken.places - taken.blocked);
}

/** How many want a place by now, next to those that there are. A train fills up until it sets out. */
function demandFor(train: Train, now: number, kind: number): number {
  const start = train.calls[0]?.departure ?? now;
  const minute = Math.floor(now / 60_000) * 60_000;
  const daysLeft = Math.max(0, start - minute) / day;
  const soldByNow = daysToHalf / (daysToHalf + daysLeft);
  const ofDay = crowd[warsawTimeOf(start).dayOfWeek - 1] ?? 1;
  const ofKind = kind === 1 ? 1 : demandForBerths;
  return ofKind * soldByNow * ofDay * (0.3 + 0.65 * chance(`${train.number} ${start} ${kind}`));
}

/** From 0 to 1: looks like chance, and is always the same for the same text. */
export function chance(text: string): number {
  return createHash('sha256').update(text).digest().readUInt32BE() / 2 ** 32;
}
