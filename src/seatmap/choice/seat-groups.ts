/*
 * Groups seats of the same place type and description, with the numbers in a group ascending and
 * the groups in the order of their first seats.
 */
import { isSameValue } from '#core/same-value';
import type { SeatPreference } from '#travel/travel';

export interface SeatGroup extends Pick<SeatPreference, 'placeType' | 'description'> {
  readonly numbers: readonly number[];
}

/** The chosen seats by what is special about them. */
export function seatGroups(seats: readonly SeatPreference[]): readonly SeatGroup[] {
  const groups: SeatGroup[] = [];
  for (const { placeType, description, seat } of seats) {
    const place = groups.findIndex((group) =>
      isSameValue([group.placeType, group.description], [placeType, description]),
    );
    const numbers = [...(groups[place]?.numbers ?? []), seat].toSorted((one, other) => one - other);
    // Without a match place is -1, and splicing at the end appends; a match is replaced where it
    // stands.
    groups.splice(place < 0 ? groups.length : place, 1, { placeType, description, numbers });
  }
  return groups;
}
