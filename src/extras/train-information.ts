import * as v from 'valibot';
import { request } from '#core/gateway/request';
import type { ConnectionLeg } from '#records/connections/connection';
import type { LocalizedNames } from '#records/services/localized-names';
import { listOf, serviceLanguage } from '#records/services/read-values';
import { text } from '#records/services/reference-values';
import type { StationCode } from '#records/stations/station-code';
import { stationDirectory } from '#store/station-directory';

const notice = v.pipe(
  v.object({ information: listOf(v.object({ language: serviceLanguage, message: text })) }),
  v.transform(({ information }): LocalizedNames => {
    return information.map(({ language, message }) => ({ language, text: message }));
  }),
);

const notices = v.pipe(
  v.object({ trainInformation: v.array(notice) }),
  v.transform(({ trainInformation }) => trainInformation),
);

const trainInformationKey = 'trainInformation';
const hour = 3_600_000;

/** The question what the operator has to say about a train between two stations on its day, as `useQuery` takes it. */
export function trainInformationQuestion({ trainNumber, departure, fromStation, toStation }: ConnectionLeg) {
  const day = departure.toPlainDate().toString();
  return {
    queryKey: [trainInformationKey, trainNumber, day, fromStation, toStation],
    queryFn: async ({ signal }: { signal: AbortSignal }) => {
      const stations = [await evaCodeOf(fromStation), await evaCodeOf(toStation)];
      const path = ['/train-information', ...stations, day, trainNumber].join('/');
      return request({ service: 'configuration', path, signal }, notices);
    },
    // It is asked early, and still known when the traveller has made all their choices.
    staleTime: hour,
    gcTime: hour,
  };
}

async function evaCodeOf(code: StationCode): Promise<number> {
  const station = (await stationDirectory()).find(code);
  if (!station) throw new Error(`No station ${code.value}`);
  return station.evaCode.value;
}
