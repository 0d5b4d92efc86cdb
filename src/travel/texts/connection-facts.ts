import { minutesBetween } from '#core/time/warsaw-time';
import { type Connection, type ConnectionLeg, isMissable } from '#records/connections/connection';
import type { Station } from '#records/stations/station';
import { isSameStation, type StationCode } from '#records/stations/station-code';
import type { TravelRoute } from '#travel/travel';

/** How many minutes there are for each change. */
export function changeMinutes({ legs }: Connection): readonly number[] {
  return legs
    .slice(1)
    .map(({ departure }, place) => minutesBetween(legs[place]?.arrival ?? departure, departure));
}

export function canMissChange(connection: Connection): boolean {
  return changeMinutes(connection).some(isMissable);
}

/** Marks a station that the sale service chose in the place of another one in the city. */
const chosenByService = 2;

export function isOtherStation(metastation: ConnectionLeg['fromMetastation']): boolean {
  return metastation === chosenByService;
}

/** The stations of a connection that were chosen so. */
export function otherStations({ legs }: Connection): readonly StationCode[] {
  return legs.flatMap((leg) => [
    ...(isOtherStation(leg.fromMetastation) ? [leg.fromStation] : []),
    ...(isOtherStation(leg.toMetastation) ? [leg.toStation] : []),
  ]);
}

export function hasOtherStation(connection: Connection): boolean {
  return otherStations(connection).length > 0;
}

/** Whether a connection begins and ends at the very stations that were asked for. */
export function runsAsAsked({ legs }: Connection, { fromStation, toStation }: TravelRoute): boolean {
  const isAt = (asked: Station | undefined, code: StationCode | undefined) =>
    !asked || (code !== undefined && isSameStation(asked.code, code));
  return isAt(fromStation, legs.at(0)?.fromStation) && isAt(toStation, legs.at(-1)?.toStation);
}

/** Whether a place must be reserved ("RP") or can be ("RR"). */
export function reservationRemark({ remarks }: ConnectionLeg): 'RP' | 'RR' | undefined {
  return (['RP', 'RR'] as const).find((code) => remarks.includes(code));
}

/** Where one can lie down: in couchettes ("LW") and beds ("SW"). With a change it depends on the train, so it isn't told. */
export function berthRemarks({ legs: [leg, ...others] }: Connection): readonly ('LW' | 'SW')[] {
  return others.length > 0 ? [] : (['LW', 'SW'] as const).filter((code) => leg?.remarks.includes(code));
}
