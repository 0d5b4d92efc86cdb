import type { StoreApi } from 'zustand';
import type { ConnectionLeg, GrmType } from '#records/connections/connection';
import { placeTypeCodes } from '#records/trains/place';
import type { DrawnPlace, HeldSeat } from '#seatmap/data/seat-map-source';
import { bikePlacesIn, countOwnSeats } from '#travel/seats/party-seats';
import { bikePlacesFor } from '#travel/seats/train-seats';
import { anySeat, type SeatPreference, type Travel } from '#travel/travel';
import { isAskedEachTime, questionAbout } from './special-places';

/** Whose seats are chosen, and on which train. */
export interface SeatsWanted {
  readonly leg: ConnectionLeg;
  /** Which service draws the train. */
  readonly kind: Exclude<GrmType, 'noGrm'>;
  readonly travelKind: Travel['kind'];
  readonly travelClass: number;
  /** How many travellers take a seat of their own. */
  readonly seats: number;
  /** How many of them may bring a bicycle. */
  readonly bicycles: number;
  /** How many places for bicycles are needed among theirs. */
  readonly bicyclesNeeded: number;
  /** Whether the bicycles come along in any case, as in an exchange. */
  readonly keepsBicycles: boolean;
  /** The seats on the train that the party gives back for these. */
  readonly held: readonly HeldSeat[];
}

/** How many places a party takes on a train, and how many of them a bicycle needs. */
export function placesNeeded(
  travel: Travel,
): Pick<SeatsWanted, 'seats' | 'bicyclesNeeded' | 'keepsBicycles'> {
  return {
    seats: countOwnSeats(travel.passengers),
    bicyclesNeeded: bikePlacesFor(travel),
    keepsBicycles: travel.isExchange,
  };
}

/** What is chosen on the map. It outlives the screen, which the back gesture closes at once. */
export interface SeatChoice {
  /** In the order in which they were chosen. All lie in one carriage. */
  readonly seats: readonly SeatPreference[];
  /** The same when the map was opened. */
  readonly before: readonly SeatPreference[];
  /** What is special about places, where the traveller has said that it suits them. */
  readonly agreed: readonly number[];
}

export type SeatChoiceStore = StoreApi<SeatChoice>;

export function choiceOf(picked: readonly SeatPreference[]): SeatChoice {
  return { seats: picked, before: picked, agreed: [] };
}

/** What the traveller has to say yes to before a place is theirs. */
export type Question = 'otherCarriage' | 'specialPlace';

/** What a tap on a place leads to. */
export type Step =
  | { readonly kind: 'ask'; readonly question: Question }
  | { readonly kind: 'refuse'; readonly reason: 'grmEnoughSeats' | 'grmNoMoreBikes' }
  | { readonly kind: 'change'; readonly choice: SeatChoice };

/** Finds the next step of a tap, once the traveller has said yes to some questions. */
export function stepOf(
  choice: SeatChoice,
  carriage: number,
  place: DrawnPlace,
  { seats: needed, bicycles, bicyclesNeeded }: Pick<SeatsWanted, 'seats' | 'bicycles' | 'bicyclesNeeded'>,
  answered: readonly Question[] = [],
): Step {
  const here = choice.seats.filter((seat) => seat.carriage === carriage);
  const others = here.filter(({ seat }) => seat !== place.number);
  if (others.length < here.length) return { kind: 'change', choice: { ...choice, seats: others } };

  if (here.length >= needed) return { kind: 'refuse', reason: 'grmEnoughSeats' };
  const isForBicycle = ({ placeType }: Pick<SeatPreference, 'placeType'>) =>
    placeType === placeTypeCodes.bicycle;
  if (isForBicycle(place) && here.filter(isForBicycle).length >= bicycles) {
    return { kind: 'refuse', reason: 'grmNoMoreBikes' };
  }

  const startsAnew = here.length < choice.seats.length;
  if (startsAnew && !answered.includes('otherCarriage')) return { kind: 'ask', question: 'otherCarriage' };
  // Who has to bring a bicycle needn't be asked whether they do.
  const isExpected = isForBicycle(place) && bicyclesNeeded > 0;
  const isSpecial =
    !isExpected && questionAbout(place) !== undefined && !choice.agreed.includes(place.special);
  if (isSpecial && !answered.includes('specialPlace')) return { kind: 'ask', question: 'specialPlace' };

  const { number: seat, placeType, description } = place;
  const picked: SeatPreference = { ...anySeat, seatType: 'selected', placeType, carriage, seat, description };
  const agreed = isSpecial && !isAskedEachTime(place) ? [...choice.agreed, place.special] : choice.agreed;
  return { kind: 'change', choice: { ...choice, seats: [...here, picked], agreed } };
}

/** Takes out the seats that can't be had any more. That is no change of the traveller's. */
export function withoutGone(choice: SeatChoice, gone: readonly SeatPreference[]): SeatChoice {
  const isLeft = (seat: SeatPreference) => !gone.includes(seat);
  return { ...choice, seats: choice.seats.filter(isLeft), before: choice.before.filter(isLeft) };
}

/** Whether the seats that are still to be chosen all have to be beside a bicycle, or one that is chosen has. */
export function lacksBikePlace(
  { seats }: Pick<SeatChoice, 'seats'>,
  wanted: Pick<SeatsWanted, 'seats' | 'bicyclesNeeded'>,
): boolean {
  const missing = wanted.bicyclesNeeded - bikePlacesIn(seats);
  return missing > 0 && wanted.seats - seats.length <= missing;
}

/** Whether leaving the map would lose seats that the traveller has just chosen there. */
export function wouldLose({ seats, before }: SeatChoice): boolean {
  const isIn = (list: readonly SeatPreference[]) => (wanted: SeatPreference) =>
    list.some(({ carriage, seat }) => carriage === wanted.carriage && seat === wanted.seat);
  return seats.length > 0 && !(seats.every(isIn(before)) && before.every(isIn(seats)));
}
