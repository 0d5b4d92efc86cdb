import { isBefore, minutesBetween, type VxcDateTime } from '#core/time/warsaw-time';
import type { TrainStop } from '#records/tickets/train-stop';
import type { TrainRoute } from './train-route';

/** When a train leaves the first stop, or reaches one of the others. */
export interface StopTime {
  readonly stop: TrainStop;
  readonly planned: VxcDateTime | undefined;
  readonly real: VxcDateTime | undefined;
  /** In minutes; less than 0 where the train comes early. */
  readonly delay: number;
}

export function stopTimes({ from, between, to }: TrainRoute): readonly StopTime[] {
  return [
    stopTime(from, from.plannedDeparture, from.departure),
    ...[...between, to].map((stop) =>
      stopTime(stop, stop.plannedArrival ?? stop.plannedDeparture, stop.arrival ?? stop.departure),
    ),
  ];
}

function stopTime(stop: TrainStop, planned = stop.departure, real?: VxcDateTime): StopTime {
  return { stop, planned, real, delay: planned && real ? minutesBetween(planned, real) : 0 };
}

/** How many of the stops are behind the train. Nobody knows where it is who only knows the plan. */
export function reachedStops({ times }: TrainRoute, stops: readonly StopTime[], now: VxcDateTime): number {
  if (times !== 'current') return 0;
  return stops.findLastIndex(({ real }) => real && !isBefore(now, real)) + 1;
}

/** Whether the traveller has left a train, as late as it is. */
export function hasArrived({ to }: Pick<TrainRoute, 'to'>, now: VxcDateTime): boolean {
  return to.arrival !== undefined && isBefore(to.arrival, now);
}

/** How many minutes there are to change from one train to the next, as late as both are. */
export function minutesToChange(
  { to }: Pick<TrainRoute, 'to'>,
  { from }: Pick<TrainRoute, 'from'>,
): number | undefined {
  return to.arrival && from.departure && minutesBetween(to.arrival, from.departure);
}
