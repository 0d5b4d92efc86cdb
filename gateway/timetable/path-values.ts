import * as v from 'valibot';
import { localTime } from '../local-time.ts';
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

/** "202701130817" in the path of a call. */
export const minuteInPath = v.pipe(
  v.string(),
  v.regex(/^\d{12}$/),
  v.transform((text) => text.replace(/(....)(..)(..)(..)(..)/, '$1-$2-$3 $4:$5:00')),
  localTime,
);

/** "20270113" in the path of a call. */
export const dayInPath = v.pipe(
  v.string(),
  v.transform((day) => `${day}0000`),
  minuteInPath,
  v.transform((time) => time.toPlainDate()),
);
