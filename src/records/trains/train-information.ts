import type { VxcDateTime } from '#core/time/warsaw-time';
import type { LocalizedNames } from '#records/services/localized-names';
import type { StationCode } from '#records/stations/station-code';

/** What the operator says of one train on one day, such as a changed route. */
export interface TrainInformation {
  readonly id?: number | undefined;
  readonly trainNumber: number;
  readonly stationFromCode: StationCode;
  readonly stationToCode: StationCode;
  readonly validFrom: VxcDateTime | undefined;
  readonly validTo: VxcDateTime | undefined;
  readonly date: VxcDateTime;
  readonly message: LocalizedNames;
}
