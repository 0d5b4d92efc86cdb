import * as v from 'valibot';
import { readAnswer } from '#core/gateway/http-client';
import { requestText } from '#core/gateway/request';
import { logBanner, logLine, logRule } from '#core/reports/log';
import type { VxcDateTime } from '#core/time/warsaw-time';
import { inTurns } from '#core/turns';
import type { ConnectionLeg } from '#records/connections/connection';
import { listOf } from '#records/services/read-values';
import { whole } from '#records/services/reference-values';
import { epaCodeOf } from '#store/station-directory';

const textOrUnknown = v.nullish(v.string(), 'UNKNOWN');

const trainPlaces = v.pipe(
  v.object({
    noOfAllSpots: whole,
    noOfAvailableSpots: whole,
    noOfBlockedSpots: whole,
    noOfReservedSpots: whole,
    trainClass: textOrUnknown,
    type: textOrUnknown,
  }),
  v.transform((answer) => ({
    /** "CLASS_1" or "CLASS_2". */
    trainClass: answer.trainClass,
    all: answer.noOfAllSpots,
    /** Those that nobody can reserve. */
    blocked: answer.noOfBlockedSpots,
    reserved: answer.noOfReservedSpots,
  })),
  v.readonly(),
);

/** The places of one class and kind on a train. */
export type TrainPlaces = v.InferOutput<typeof trainPlaces>;

const availability = v.pipe(
  v.object({
    CLASS1: listOf(trainPlaces),
    CLASS2: listOf(trainPlaces),
    serviceType: textOrUnknown,
    availabilityPercent: v.nullish(v.number()),
  }),
  v.transform((answer): readonly TrainPlaces[] => [...answer.CLASS1, ...answer.CLASS2]),
);

const inTurn = inTurns(100);

/** Begins the key of every question for the places of a train. */
export const availabilityKey = 'availability';

/** The question how many places of a train are taken, as `useQuery` takes it. The answer stays until all are asked anew. */
export function availabilityQuestion(leg: ConnectionLeg) {
  const train = [
    leg.category.toUpperCase(),
    String(leg.trainNumber),
    localTimeText(leg.departure),
    localTimeText(leg.arrival),
  ];
  const load = async (signal: AbortSignal) => {
    logBanner('AVAILABILITY');
    logLine(`Load availability for ${leg.category} ${leg.trainNumber}`);
    logRule();
    const stations = [await epaCodeOf(leg.fromStation), await epaCodeOf(leg.toStation)];
    const path = ['/frequency', ...[...train, ...stations].map(encodeURIComponent)].join('/');
    const answer = await requestText({ service: 'availability', path, signal });
    return readAnswer(answer || '{}', availability);
  };
  return {
    queryKey: [availabilityKey, ...train, leg.fromStation, leg.toStation],
    queryFn: ({ signal }: { signal: AbortSignal }) => inTurn(() => load(signal), signal),
    staleTime: Number.POSITIVE_INFINITY,
    gcTime: Number.POSITIVE_INFINITY,
  };
}

function localTimeText(time: VxcDateTime): string {
  return time.toPlainDateTime().toString({ smallestUnit: 'second' });
}
