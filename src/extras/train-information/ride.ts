import type { VxcDateTime } from '#core/time/warsaw-time';
import type { StationCode } from '#records/stations/station-code';
import type { TicketSection } from '#records/tickets/ticket-section';

/** A train as somebody rides it. */
export interface Ride {
  readonly trainNumber: number;
  readonly departure: VxcDateTime;
  readonly fromStation: StationCode;
  readonly toStation: StationCode;
}

/** The train of a ticket; nothing where the ticket doesn't say which one it is, or when it leaves. */
export function rideOf(section: TicketSection): Ride | undefined {
  const { trainNo, dateStart, stationFromCode, stationToCode } = section;
  if (!dateStart || trainNo === 0) return undefined;
  return {
    trainNumber: trainNo,
    departure: dateStart,
    fromStation: stationFromCode,
    toStation: stationToCode,
  };
}
