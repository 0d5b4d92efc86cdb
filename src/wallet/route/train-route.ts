import * as v from 'valibot';
import { postSale } from '#core/gateway/sale-api';
import { formatApiMinute, fromPhoneClock, type VxcDateTime } from '#core/time/warsaw-time';
import { useQueries } from '#core/use-queries';
import { isKnown, isSameStation, type StationCode } from '#records/stations/station-code';
import type { TicketSection } from '#records/tickets/ticket-section';
import { type TrainStop, trainStop } from '#records/tickets/train-stop';
import { stationDirectory } from '#store/station-directory';
import { useStationName } from '#store/use-station-name';
import type { TicketWay } from '#tickets/ticket-ways';
import { knownRoute, noteRoute, type Stops } from './known-routes';

/** Where a train of a ticket stops, and when. */
export interface TrainRoute extends Stops {
  /**
   * `current`: platforms, tracks and real times are those of this minute; `former`: they are those of `knownAt`; `planned`: there
   * is only what the ticket says. `awaited`: either of these, but an answer may come at any moment.
   */
  readonly times: 'current' | 'former' | 'awaited' | 'planned';
  readonly knownAt?: VxcDateTime;
  /** It is being asked for, and nothing has ever been told of it. */
  readonly isUnheard?: boolean;
}

/** Begins the keys of what is asked about trains. */
export const trainRouteKey = 'pobierzTrasePrzejazdu';

/** For so many milliseconds an answer counts. A new one is asked for before they are over, if need be several times. */
const lifetime = 60_000;
const pause = 45_000;
const repetitions = 3;

/** The trains of a way as they run now, in their order. While they are in view, they are asked for anew every minute. */
export function useTrainRoutes(way: TicketWay): readonly TrainRoute[] {
  const nameOf = useStationName();
  const answers = useQueries(way.map(routeQuestion));
  return way.map((section, place) => {
    const { data, isStale = true, isEnabled, isSuccess, isFetched, failureCount } = answers[place] ?? {};
    if (data && !isStale) return { ...data, times: 'current' };
    const known = data ?? ownStops(section, nameOf);
    if (isEnabled && failureCount === 0 && (isSuccess || !isFetched)) {
      return { ...known, times: 'awaited', isUnheard: !data };
    }
    const { dataUpdatedAt = 0 } = answers[place] ?? {};
    return data
      ? { ...known, times: 'former', knownAt: fromPhoneClock(dataUpdatedAt) }
      : { ...known, times: 'planned' };
  });
}

function routeQuestion(section: TicketSection) {
  const { trainNo, stationFromCode, stationToCode, dateStart } = section;
  const departure = dateStart && formatApiMinute(dateStart);
  const ride = [trainNo, stationFromCode.value, stationToCode.value, departure];
  const name = ride.join();
  return {
    queryKey: [trainRouteKey, ...ride],
    queryFn: async ({ signal }: { signal: AbortSignal }) => {
      const stops = await fetchTrainRoute(section, signal);
      noteRoute(name, stops);
      return stops;
    },
    initialData: () => knownRoute(name)?.stops,
    initialDataUpdatedAt: () => knownRoute(name)?.at,
    enabled: departure !== undefined,
    staleTime: lifetime,
    refetchInterval: pause,
    retry: repetitions,
    retryDelay: (lifetime - pause) / repetitions,
  };
}

const answer = v.object({ trasePrzejezdu: v.object({ trasaPrzejazdu: v.array(trainStop) }) });

/** Asks where a train stops for those who ride it as the ticket says. */
export async function fetchTrainRoute(
  { trainNo, stationFromCode, stationToCode, dateStart }: TicketSection,
  signal?: AbortSignal,
): Promise<Stops> {
  const { find } = await stationDirectory();
  const [from, to] = [find(stationFromCode)?.evaCode, find(stationToCode)?.evaCode];
  if (!dateStart || !from || !to) throw new Error(`Train ${trainNo} without its stations or its departure`);
  const request = {
    metoda: trainRouteKey,
    dataWyjazdu: formatApiMinute(dateStart),
    stacjaWyjazdu: from.value,
    stacjaPrzyjazdu: to.value,
    numerPociagu: trainNo,
  } as const;
  const { trasePrzejezdu } = await postSale(request, answer, { signal, timeout: lifetime - pause });
  const stops = stopsBetween(trasePrzejezdu.trasaPrzejazdu, from, to);
  if (!stops) throw new Error(`The route of train ${trainNo} lacks the stations of the ticket`);
  return stops;
}

/** The answer may tell the whole way of the train, and also points at which it only passes. */
function stopsBetween(route: readonly TrainStop[], from: StationCode, to: StationCode): Stops | undefined {
  const start = route.findIndex(({ stationCode }) => isSameStation(stationCode, from));
  const way = start < 0 ? [] : route.slice(start);
  const end = way.findIndex(({ stationCode }) => isSameStation(stationCode, to));
  const [boarding, alighting] = [way[0], way[end]];
  if (!boarding?.departure || !alighting?.arrival) return undefined;
  return { from: boarding, between: way.slice(1, end).filter(isStop), to: alighting };
}

function isStop({ stationType, stationCode, arrival, departure }: TrainStop): boolean {
  return stationType === 'TRAIN_STATION' && isKnown(stationCode) && Boolean(arrival ?? departure);
}

/** What the ticket itself knows, without any network. */
function ownStops(
  { stationFromCode, stationToCode, dateStart, dateEnd }: TicketSection,
  nameOf: (code: StationCode) => string,
): Stops {
  const stop = (stationCode: StationCode, times: Partial<TrainStop>): TrainStop => ({
    stationName: nameOf(stationCode),
    stationCode,
    stationType: '',
    platform: '',
    track: '',
    plannedArrival: undefined,
    plannedDeparture: undefined,
    arrival: undefined,
    departure: undefined,
    ...times,
  });
  return {
    from: stop(stationFromCode, { plannedDeparture: dateStart, departure: dateStart }),
    between: [],
    to: stop(stationToCode, { plannedArrival: dateEnd, arrival: dateEnd }),
  };
}
