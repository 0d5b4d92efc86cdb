import * as v from 'valibot';
import { localTime } from '../local-time.ts';
import { stations } from '../reference/stations.ts';

/** A number in the path of a call. */
export const numberInPath = v.pipe(v.string(), v.digits(), v.transform(Number));

type CodeKind = 'kodEPA' | 'kodEVA';

/** The code by which the timetable knows a station that another code names; 0 is no station. */
export function timetableCode(kind: CodeKind, code: number): number {
  const found = stations.entries.find((station) => station[kind] === code);
  return found ? found.kod || found.kodEVA : 0;
}

/** A station in the path of a call, by one of its codes. It gives the code of the timetable. */
export function stationInPath(kind: CodeKind) {
  return v.pipe(
    numberInPath,
    v.transform((code) => timetableCode(kind, code)),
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
