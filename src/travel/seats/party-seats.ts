import { childSharedPlaceCodes } from '#records/sale-codes';
import { compartments, placeTypeCodes } from '#records/trains/place';
import type { AnyPassenger } from '#travel/party/passenger';
import { anySeat, type SeatPreference, type Travel } from '#travel/travel';
import { fillsCompartment } from './compartments';

type Party = readonly AnyPassenger[];

function hasOwnSeat({ sharedPlace }: Party[number]): boolean {
  return childSharedPlaceCodes[sharedPlace] === 0;
}

/** How many travellers take a seat of their own, and not that of an adult. */
export function countOwnSeats(party: Party): number {
  return party.filter(hasOwnSeat).length;
}

/** The places that a party takes in one train. The sale also hears of those who share one. */
export function seatsOfParty(own: readonly SeatPreference[], party: Party): readonly SeatPreference[] {
  const shared = party.filter((passenger) => !hasOwnSeat(passenger));
  return [...own, ...shared.map(() => ({ ...anySeat, seatType: 'shared' }) as const)];
}

/** The same wish for everybody who takes a seat of their own. */
export function sameForAll(wish: SeatPreference, party: Party): readonly SeatPreference[] {
  return seatsOfParty(Array<SeatPreference>(countOwnSeats(party)).fill(wish), party);
}

export function ownSeats(seats: readonly SeatPreference[] = []): readonly SeatPreference[] {
  return seats.filter(({ seatType }) => seatType !== 'shared');
}

/** Whether the seats were picked on the map of the train, one for each traveller. */
export function arePicked(seats: readonly SeatPreference[]): boolean {
  return seats.some(({ description }) => description !== undefined);
}

export function bikePlacesIn(seats: readonly SeatPreference[]): number {
  return seats.filter(({ placeType }) => placeType === placeTypeCodes.bicycle).length;
}

/** How another party sits in the trains of a travel: as far as it can, as it was chosen before. */
export function seatsFor(
  { passengers: before, seatPreferences }: Travel,
  party: Party,
): Travel['seatPreferences'] {
  return seatPreferences.map((seats) => {
    const own = ownSeats(seats);
    const [wish = anySeat] = own;
    // Nobody has said who sits where, so whoever leaves takes the seat that was picked last.
    if (arePicked(own)) return seatsOfParty(own.slice(0, countOwnSeats(party)), party);
    const berths = berthsFor(own.length, before, party);
    return seatsOfParty(Array<SeatPreference>(berths).fill(fittingWish(wish, berths)), party);
  });
}

/** A family may have chosen to take fewer berths than it has travellers. */
function berthsFor(chosen: number, before: Party, party: Party): number {
  const [least, most] = berthRange(party);
  const isChosen = chosen < countOwnSeats(before);
  return isChosen && chosen >= least && chosen <= most ? chosen : most;
}

/** How many berths a party can take: children may share one with an adult. */
export function berthRange(party: Party): readonly [least: number, most: number] {
  const adults = party.filter(({ age }) => age === 'adult');
  const most = countOwnSeats(party);
  return [Math.min(most, Math.max(1, countOwnSeats(adults))), most];
}

/** From so many on, the sale service no longer asks where they would like to sit or to lie: it would part them. */
const tooManyForLocation = 3;

/** Whether so many can say where they would like to sit, or to lie in their compartment. */
export function canChooseLocation(placeType: number, travellers: number): boolean {
  return (
    travellers < tooManyForLocation && !(compartments[placeType] && fillsCompartment(placeType, travellers))
  );
}

/** What is left of a wish when so many have it. */
function fittingWish(wish: SeatPreference, travellers: number): SeatPreference {
  const { placeType } = wish;
  const compartment = compartments[placeType];
  if (compartment && compartment.berths < travellers) return anySeat;
  // Only somebody who travels alone can name their place.
  const isNameless = wish.seatType === 'selected' && travellers !== 1;
  const placed = isNameless ? { ...wish, seatType: 'default' as const, carriage: 0, seat: 0 } : wish;
  const isShared = compartment && !fillsCompartment(placeType, travellers);
  return {
    ...placed,
    location: canChooseLocation(placeType, travellers) ? placed.location : 0,
    // Only who shares a compartment with others says with whom.
    gender: isShared ? placed.gender : 'any',
  };
}
