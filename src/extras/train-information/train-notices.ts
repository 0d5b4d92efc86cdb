import * as v from 'valibot';
import { eventBusFire } from '#core/event-bus';
import { request } from '#core/gateway/request';
import { logBlue, logException, logGreen, logRed } from '#core/reports/log';
import { isSameDay } from '#core/time/calendar-day';
import { now, startOfDay } from '#core/time/warsaw-time';
import { type LocalizedNames, polishText } from '#records/services/localized-names';
import { listOf, serviceLanguage } from '#records/services/read-values';
import { requiredDate, text } from '#records/services/reference-values';
import { isSameStation } from '#records/stations/station-code';
import type { TrainInformation } from '#records/trains/train-information';
import { below } from '#store/conditions';
import { database } from '#store/connection/database';
import { type StationDirectory, stationDirectory } from '#store/station-directory';
import { find, remove, save } from '#store/table';
import { trainInformation } from '#store/tables/traveller-tables';
import type { Ride } from './ride';

const notice = v.pipe(
  v.object({
    validFrom: requiredDate,
    validTo: requiredDate,
    information: listOf(v.object({ language: serviceLanguage, message: text })),
  }),
  v.transform(({ validFrom, validTo, information }) => ({
    validFrom,
    validTo,
    message: information.map(({ language, message }) => ({ language, text: message })),
  })),
);

const answer = v.object({ trainInformation: v.array(notice) });

const hour = 3_600_000;

/**
 * The question what the operator has to say about a train between two stations on its day, as `useQuery` takes it. The answer also
 * takes the place of what the phone has kept of it.
 */
export function newestNoticesQuestion(ride: Ride) {
  return {
    queryKey: ['newestTrainInformation', ...nameOf(ride)],
    queryFn: async ({ signal }: { signal: AbortSignal }): Promise<readonly LocalizedNames[]> => {
      const place = placeOf(ride, await stationDirectory());
      if (!place) throw new Error(`Train ${ride.trainNumber} without its stations`);
      const { trainNumber, stationFromCode, stationToCode, date } = place;
      const stations = [stationFromCode.value, stationToCode.value];
      const about = `${stations.join('-')}, train: ${trainNumber}, date: ${date.toPlainDate()}`;
      logBlue(`Updating train information: ${about}`);
      const path = ['/train-information', ...stations, date.toPlainDate(), trainNumber].join('/');
      const told = await request({ service: 'configuration', path, signal }, answer).catch(fail);
      // Whoever is about to buy wants to hear it also where nothing can be kept.
      await keep(place, told.trainInformation, about).catch(fail).catch(logException);
      return told.trainInformation.map(({ message }) => message);
    },
    gcTime: hour,
  };
}

function fail(reason: unknown): never {
  logRed('- failed');
  throw reason;
}

/** What the phone has kept of that, of all that it keeps. */
export function keptNotices(
  ride: Ride,
  kept: readonly TrainInformation[],
  directory: StationDirectory,
): readonly LocalizedNames[] {
  const place = placeOf(ride, directory);
  if (!place) return [];
  const isAboutRide = ({ trainNumber, stationFromCode, stationToCode, date }: TrainInformation) =>
    trainNumber === place.trainNumber &&
    isSameStation(stationFromCode, place.stationFromCode) &&
    isSameStation(stationToCode, place.stationToCode) &&
    isSameDay(date, place.date);
  return kept.filter(isAboutRide).map(({ message }) => message);
}

function nameOf({ trainNumber, departure, fromStation, toStation }: Ride) {
  return [trainNumber, departure.toPlainDate().toString(), fromStation.value, toStation.value];
}

type Place = Pick<TrainInformation, 'trainNumber' | 'stationFromCode' | 'stationToCode' | 'date'>;

/** By what the notices on a train are found: its day is the one on which the traveller gets on. */
function placeOf(ride: Ride, { find }: StationDirectory): Place | undefined {
  const { trainNumber, departure, fromStation, toStation } = ride;
  const [from, to] = [find(fromStation), find(toStation)];
  return (
    from &&
    to && {
      trainNumber,
      stationFromCode: from.evaCode,
      stationToCode: to.evaCode,
      date: startOfDay(departure),
    }
  );
}

async function keep(
  place: Place,
  notices: readonly v.InferOutput<typeof notice>[],
  about: string,
): Promise<void> {
  // Trains that left yesterday may still be on their way.
  const yesterday = startOfDay(now()).subtract({ days: 1 });
  await database.transaction(async (connection) => {
    await remove(trainInformation, { date: below(yesterday) }, connection);
    const old = await find(trainInformation, place, connection);
    if (old.length > 0) logBlue('- Deleting old information');
    await remove(trainInformation, place, connection);
    for (const each of notices) {
      logBlue(`- Storing: TrainInformation: ${about}, message: ${polishText(each.message)}`);
      await save(trainInformation, { ...place, ...each }, connection);
    }
  });
  logGreen('- OK');
  eventBusFire('TableReplacedEvent', trainInformation.name);
}
