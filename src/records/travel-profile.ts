import type { StationCode } from './stations/station-code';

/** A search that a traveller has kept under a name. */
export interface TravelProfile {
  readonly id?: number | undefined;
  readonly userId: number;
  readonly name: string;
  readonly stationFrom: StationCode;
  readonly stationTo: StationCode;
  /** An unknown one where the journey goes there directly. */
  readonly intermediateStation: StationCode;
  /** How long to stay there. */
  readonly stopMinutes: number;
  /** A discount code for each passenger. */
  readonly adultDiscounts: readonly number[];
  readonly childrenDiscounts: readonly number[];
  readonly filters: readonly string[];
  /** The company whose employees travel at a discount, 0 without one. */
  readonly railwayCompanyCode: number;
}
