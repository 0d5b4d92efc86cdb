import { compartments } from '#records/trains/place';
import type { SeatPreference, Travel } from '#travel/travel';
import { fillsCompartment } from './compartments';
import { arePicked, countOwnSeats, ownSeats } from './party-seats';

/** What another party has to do without, by the text that tells it. */
export type LostSeats =
  | 'lastSeatGivenUp'
  | 'certainSeatLost'
  | 'compartmentLost'
  | 'fewerBerthsLost'
  | 'seatLocationLost'
  | 'berthLocationLost';

/** What of the seats in the same trains was given up because more people travel by now, or fewer. */
export function lostSeats(before: Travel, after: Travel): readonly LostSeats[] {
  const travellers = countOwnSeats(before.passengers);
  if (travellers === countOwnSeats(after.passengers)) return [];
  return before.seatPreferences.flatMap((seats, train) => {
    const lost = lostOnTrain(ownSeats(seats), ownSeats(after.seatPreferences[train]), travellers);
    return lost ? [lost] : [];
  });
}

function lostOnTrain(
  before: readonly SeatPreference[],
  after: readonly SeatPreference[],
  travellers: number,
): LostSeats | undefined {
  const [wish] = before;
  const [left] = after;
  if (!wish || !left) return undefined;
  if (arePicked(before)) return after.length < before.length ? 'lastSeatGivenUp' : undefined;
  if (compartments[wish.placeType] && left.placeType !== wish.placeType) return 'compartmentLost';
  if (wish.seatType === 'selected' && left.seatType !== 'selected') return 'certainSeatLost';
  if (before.length < travellers && after.length !== before.length) return 'fewerBerthsLost';
  if (wish.location === 0 || left.location > 0) return undefined;
  if (!compartments[wish.placeType]) return 'seatLocationLost';
  // Who has the compartment to themselves lies where they like.
  return fillsCompartment(wish.placeType, after.length) ? undefined : 'berthLocationLost';
}
