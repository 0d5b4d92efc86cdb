import type { Connection } from '#records/connections/connection';
import { type StationCode, stationCode } from '#records/stations/station-code';
import type { SeasonTravel } from '#travel/travel';

const anyStation: StationCode = stationCode('ibnr', 0);

/** A season ticket is sold as a way from station to station on no train, or from nowhere to nowhere where it is for any route. */
export function seasonConnection(
  { route, departure }: Pick<SeasonTravel, 'route' | 'departure'>,
  distanceKm: number,
): Connection {
  const times = { departure, arrival: departure, durationMinutes: 0 };
  return {
    ...times,
    changeMinutes: 0,
    legs: [
      {
        ...times,
        fromStation: route.fromStation?.code ?? anyStation,
        toStation: route.toStation?.code ?? anyStation,
        fromMetastation: 0,
        toMetastation: 0,
        trainNumber: 0,
        category: '',
        trainName: '',
        remarks: [],
        placeKinds: [],
        placeTypes: [],
        seatMapKind: 'noGrm',
        passengerNotes: [],
        distanceKm,
        compartmentGenders: ['any'],
      },
    ],
  };
}
