import * as v from 'valibot';
import { wholeNumber } from './services/read-values';
import { text, whole } from './services/reference-values';
import { type StationCode, stationCodeOf } from './stations/station-code';

/** A journey that a traveller has kept under a name, to make it again. */
export interface TravelProfile {
  /** 0 until the account service has stored it. */
  readonly id: number;
  readonly name: string;
  readonly stationFrom: StationCode;
  readonly stationTo: StationCode;
  /** Where the way leads through, and for how long one stays there. */
  readonly stop: { readonly station: StationCode; readonly minutes: number } | undefined;
  readonly travellers: readonly ProfileTraveller[];
  /** What the trains should offer, in the words of the service. */
  readonly filters: readonly string[];
}

export interface ProfileTraveller {
  readonly age: 'adult' | 'child';
  readonly discountCode: number;
  /** The employer of railway staff, 0 without one. */
  readonly railwayCompanyCode: number;
}

/** What the service keeps where there is no stop, and means where it names no time for one. */
const usualStop = 15;

const needed = v.pipe(wholeNumber, v.minValue(1));
const station = v.pipe(needed, v.transform(stationCodeOf));

const traveller = v.pipe(
  v.object({ type: text, code: needed, railwayCompanyCode: whole }),
  v.transform(
    ({ type, code, railwayCompanyCode }): ProfileTraveller => ({
      age: type.toUpperCase() === 'CHILD' ? 'child' : 'adult',
      discountCode: code,
      railwayCompanyCode,
    }),
  ),
);

export const travelProfile = v.pipe(
  v.object({
    id: whole,
    name: v.pipe(v.string(), v.nonEmpty()),
    stationFrom: station,
    stationTo: station,
    intermediateStation: whole,
    stopMinutes: v.nullish(v.pipe(wholeNumber, v.minValue(0)), usualStop),
    discounts: v.array(traveller),
    filters: v.array(v.object({ filter: v.string() })),
  }),
  v.transform(
    ({ intermediateStation, stopMinutes, discounts, filters, ...profile }): TravelProfile => ({
      ...profile,
      stop:
        intermediateStation > 0
          ? { station: stationCodeOf(intermediateStation), minutes: stopMinutes }
          : undefined,
      travellers: discounts,
      filters: filters.map(({ filter }) => filter),
    }),
  ),
);

/** A profile as the account service takes it. */
export function travelProfileRequest(profile: TravelProfile) {
  const { id, name, stationFrom, stationTo, stop, travellers, filters } = profile;
  return {
    id: id || null,
    name,
    stationFrom: stationFrom.value,
    stationTo: stationTo.value,
    intermediateStation: stop?.station.value ?? 0,
    stopMinutes: stop?.minutes ?? usualStop,
    discounts: travellers.map(({ age, discountCode, railwayCompanyCode }) => ({
      type: age.toUpperCase(),
      code: discountCode,
      railwayCompanyCode,
      railwayId: null,
    })),
    filters: filters.map((filter) => ({ filter })),
  };
}
