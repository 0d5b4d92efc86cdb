import type { Connection, ConnectionLeg } from '#records/connections/connection';

/** How many midnights the journey passes. */
export function daysUnderway({ departure, arrival }: Connection): number {
  return departure.toPlainDate().until(arrival.toPlainDate()).days;
}

/** Marks a station that the sale service chose in the place of another one in the city. */
const chosenByService = 2;

export function isOtherStation(metastation: ConnectionLeg['fromMetastation']): boolean {
  return metastation === chosenByService;
}

export function hasOtherStation({ legs }: Connection): boolean {
  return legs.some((leg) => isOtherStation(leg.fromMetastation) || isOtherStation(leg.toMetastation));
}

/** Whether a place must be reserved ("RP") or can be ("RR"). */
export function reservationRemark({ remarks }: ConnectionLeg): 'RP' | 'RR' | undefined {
  return (['RP', 'RR'] as const).find((code) => remarks.includes(code));
}

/** Where one can lie down: in couchettes ("LW") and beds ("SW"). With a change it depends on the train, so it isn't told. */
export function berthRemarks({ legs: [leg, ...others] }: Connection): readonly ('LW' | 'SW')[] {
  return others.length > 0 ? [] : (['LW', 'SW'] as const).filter((code) => leg?.remarks.includes(code));
}
