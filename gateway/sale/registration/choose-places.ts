import { compartmentOf } from '../../availability/free-places.ts';
import { locationOf } from '../../rolling-stock/place-location.ts';
import type { TrainPlace } from '../../rolling-stock/train-sets.ts';

/** What somebody would like, by the operator's codes; 0 is no wish. */
export interface PlaceWish {
  readonly type: number;
  readonly location: number;
  /** The very place that is wanted. */
  readonly place?: TrainPlace | undefined;
  /** The one to sit beside. */
  readonly neighbour?: TrainPlace | undefined;
}

const [wheelchair, bicycle, carer] = [6, 24, 53];

/** Nobody else gets them, and nothing else will do for those who ask for them. */
const dedicated = [wheelchair, bicycle, carer];

/** Quiet zones, family zones and business compartments: only for those who ask, unless nothing else is left. */
const special = [4, 5, 51, 52];

/** What is worse than any distance within a train. */
const penalties = { otherType: 1_000_000, otherLocation: 300_000, special: 100_000 };

const seat = 1;

/** Carriages are drawn some thousand units long at most. */
const carriageLength = 3000;

/** From so many places a party tries to sit together. */
const tries = 40;

/** The free places nearest to what a party wishes, close together; none where there aren't enough for all of it. */
export function choosePlaces(
  free: readonly TrainPlace[],
  wishes: readonly PlaceWish[],
): readonly TrainPlace[] {
  const [first, ...others] = wishes;
  if (!first) return [];
  const [best] = ranked(free, first)
    .slice(0, others.length > 0 ? tries : 1)
    .flatMap((start) => seatParty(free, start, others))
    .toSorted((one, other) => one.cost - other.cost);
  return best?.places ?? [];
}

/** What a party needs and can't have on a train, such as room for its bicycles. */
export function missingPlaces(
  free: readonly TrainPlace[],
  wishes: readonly PlaceWish[],
): 'noBicyclePlace' | 'tooFewBicyclePlaces' | 'noWheelchairPlace' | undefined {
  const missing = dedicated.find((type) => {
    const wished = wishes.filter((wish) => wish.type === type);
    return free.filter((place) => place.type === type).length < wished.length;
  });
  if (missing === undefined) return undefined;
  if (missing !== bicycle) return 'noWheelchairPlace';
  return free.some(({ type }) => type === bicycle) ? 'tooFewBicyclePlaces' : 'noBicyclePlace';
}

interface Choice {
  readonly place: TrainPlace;
  readonly cost: number;
}

/** Each traveller takes the best place beside the one before. */
function seatParty(free: readonly TrainPlace[], start: Choice, others: readonly PlaceWish[]) {
  const places = [start.place];
  let { cost } = start;
  for (const wish of others) {
    const left = free.filter((place) => !places.includes(place));
    const [next] = ranked(left, wish, places.at(-1));
    if (!next) return [];
    places.push(next.place);
    cost += next.cost;
  }
  return [{ places, cost }];
}

/** The best one comes first. */
function ranked(free: readonly TrainPlace[], wish: PlaceWish, companion?: TrainPlace): readonly Choice[] {
  return free
    .map((place) => ({ place, cost: costOf(place, wish, companion) }))
    .filter(({ cost }) => cost < Number.POSITIVE_INFINITY)
    .toSorted((one, other) => one.cost - other.cost);
}

function costOf(place: TrainPlace, wish: PlaceWish, companion: TrainPlace | undefined): number {
  const { type, location } = wish;
  if (place === wish.place) return 0;
  const isForOthers = type !== place.type && (dedicated.includes(type) || dedicated.includes(place.type));
  if (isForOthers || place === wish.neighbour) return Number.POSITIVE_INFINITY;
  const wanted = wish.place ?? wish.neighbour;
  return (
    (type !== 0 && type !== place.type ? penalties.otherType : 0) +
    (type === 0 && !wanted && special.includes(place.type) ? penalties.special : 0) +
    (location !== 0 && location !== locationOf(place) ? penalties.otherLocation : 0) +
    (wanted ? distance(place, wanted) : 0) +
    (companion ? distance(place, companion) : 0)
  );
}

/** For berths, the next compartment is as far away as the next carriage. */
function distance(one: TrainPlace, other: TrainPlace): number {
  const carriages = Math.abs(one.carriage - other.carriage);
  const walls = one.kind !== seat && compartmentOf(one) !== compartmentOf(other) ? 1 : 0;
  return (carriages + walls) * carriageLength + Math.abs(one.x - other.x) + Math.abs(one.y - other.y);
}
