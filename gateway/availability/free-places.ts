import { type TrainPlace, trainSetOf } from '../rolling-stock/train-sets.ts';
import type { Train } from '../timetable/trains.ts';
import { chance, isBlocked, occupancyOf } from './occupancy.ts';

const minutesToBuy = 4;

/** What is taken beside the places that fill by themselves, by the key of each. */
export type TakenPlaces = Set<string>;

export function placeKey(
  train: Train,
  { carriage, number }: Pick<TrainPlace, 'carriage' | 'number'>,
): string {
  return `${dayOf(train)} ${carriage} ${number}`;
}

/**
 * Those that can be booked by now. While a train fills, none comes back but what somebody was just buying and left. Whoever asks can have
 * their own ones again.
 */
export function freePlaces(
  train: Train,
  now: number,
  taken: TakenPlaces,
  own: readonly string[] = [],
): readonly TrainPlace[] {
  const places = trainSetOf(train)?.places ?? [];
  const unavailable = new Set([
    ...reservedPlaces(train, places, now),
    ...placesBeingBought(train, places, now),
  ]);
  return places.filter((place) => {
    const key = placeKey(train, place);
    return own.includes(key) || !(unavailable.has(place) || taken.has(key));
  });
}

function reservedPlaces(train: Train, places: readonly TrainPlace[], now: number): TrainPlace[] {
  return occupancyOf(train, now).flatMap(({ kind, travelClass, reserved }) => {
    return places
      .filter((place) => place.kind === kind && place.travelClass === travelClass && !isBlocked(place))
      .map((place) => ({ place, turn: turnOf(train, place) }))
      .sort((one, other) => one.turn - other.turn)
      .slice(0, reserved)
      .map(({ place }) => place);
  });
}

/**
 * From 0 to 1: when a place is reserved. Friends take seats beside each other. The one beside somebody who travels alone
 * goes later, but before the last pairs.
 */
function turnOf(train: Train, place: TrainPlace): number {
  const turn = chance(`${dayOf(train)} ${neighbourhoodOf(place)}`);
  const isLeftAtFirst = turn < 0.75 && chance(placeKey(train, place)) < 0.4;
  return isLeftAtFirst ? 0.3 + 0.6 * turn : turn;
}

/** In each carriage somebody is about to buy, and thinks it over for some minutes. */
function placesBeingBought(train: Train, places: readonly TrainPlace[], now: number): TrainPlace[] {
  const minutes = Math.floor(now / 60_000);
  return (trainSetOf(train)?.carriages ?? []).flatMap(({ number }) => {
    const inCarriage = places.filter((place) => place.carriage === number && !isBlocked(place));
    const buyer = Math.floor((minutes + number) / minutesToBuy);
    const wanted = inCarriage[Math.floor(inCarriage.length * chance(`${dayOf(train)} ${number} ${buyer}`))];
    return inCarriage.filter((place) => wanted && neighbourhoodOf(place) === neighbourhoodOf(wanted));
  });
}

/** Seats beside each other, or the berths of a compartment. */
function neighbourhoodOf({ kind, carriage, number, x, y }: TrainPlace): string {
  return kind === 1 ? `${carriage} ${x} ${Math.floor(y / 100)}` : `${carriage} ${compartmentOf({ number })}`;
}

/** Berths are numbered by their compartments. */
export function compartmentOf({ number }: Pick<TrainPlace, 'number'>): number {
  return Math.floor(number / 10);
}

function dayOf({ number, calls }: Train): string {
  return `${number} ${calls[0]?.departure}`;
}
