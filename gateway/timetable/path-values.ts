import * as v from 'valibot';
import { stations } from '../reference/stations.ts';

/** A number in the path of a call. */
export const numberInPath = v.pipe(v.string(), v.digits(), v.transform(Number));

/** A station in the path of a call, by one of its codes. It gives the code of the timetable; 0 is no station. */
export function stationInPath(kind: 'kodEPA' | 'kodEVA') {
  return v.pipe(
    numberInPath,
    v.transform((code) => stations.entries.find((station) => station[kind] === code)),
    v.transform((found) => (found ? found.kod || found.kodEVA : 0)),
  );
}
