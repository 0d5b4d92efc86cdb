import * as v from 'valibot';
import { listOf, wholeNumber } from '#records/services/read-values';
import { isKnown, type StationCode, stationCode } from '#records/stations/station-code';

const anything = v.optional(v.unknown());

/** A place on the way. Its number is a text at times, and at times stands where its name should. */
function placeOf(number: unknown, name: unknown): StationCode {
  const value = [number, name].map(wholeIn).find((whole) => whole !== undefined);
  return stationCode('eva', value);
}

function wholeIn(value: unknown): number | undefined {
  if (typeof value === 'string') return /^\s*\d+\s*$/.test(value) ? Number(value) : undefined;
  return Number.isInteger(value) ? Number(value) : undefined;
}

const seasonRoute = v.pipe(
  v.object({
    numerStacji1: anything,
    numerStacji2: anything,
    numerStacji3: anything,
    numerStacji4: anything,
    nazwaStacji1: anything,
    nazwaStacji2: anything,
    nazwaStacji3: anything,
    nazwaStacji4: anything,
    kilometry: wholeNumber,
    trasaBezposredna: v.nullish(v.unknown(), 1),
  }),
  v.transform((answer) => ({
    /** What tells it from the other routes between the same stations. */
    places: [
      placeOf(answer.numerStacji1, answer.nazwaStacji1),
      placeOf(answer.numerStacji2, answer.nazwaStacji2),
      placeOf(answer.numerStacji3, answer.nazwaStacji3),
      placeOf(answer.numerStacji4, answer.nazwaStacji4),
    ].filter(isKnown) as readonly StationCode[],
    distanceKm: answer.kilometry,
    /** Whether there is a train that needs no change. */
    isDirect: answer.trasaBezposredna === 1,
  })),
);

/** A way by which a season ticket can lead from one station to another. */
export type SeasonRoute = Readonly<v.InferOutput<typeof seasonRoute>>;

export const foundSeasonRoutes = v.pipe(
  v.object({ trasaPrzejezduBiletuOkresowego: listOf(seasonRoute) }),
  v.transform((answer): readonly SeasonRoute[] => answer.trasaPrzejezduBiletuOkresowego),
);

/** Season tickets are sold for routes of so many kilometres at most. */
export const longestSeasonRoute = 240;
