import * as v from 'valibot';
import { request } from '#core/gateway/request';
import type { ConnectionLeg } from '#records/connections/connection';

const answer = v.pipe(
  v.object({ available: v.nullish(v.boolean(), false) }),
  v.transform(({ available }) => available),
);

const seatMapAvailabilityKey = 'seatMapAvailability';

/** In milliseconds. After that the traveller chooses without a map. */
const patience = 5_000;

/** The question whether a train has a seat map on its day, as `useQuery` takes it. */
export function seatMapAvailabilityQuestion({
  trainNumber,
  departure,
}: Pick<ConnectionLeg, 'trainNumber' | 'departure'>) {
  const day = departure.toPlainDate().toString().replaceAll('-', '');
  const path = `/available/${trainNumber}/${day}`;
  return {
    queryKey: [seatMapAvailabilityKey, trainNumber, day],
    queryFn: ({ signal }: { signal: AbortSignal }) => {
      const patient = AbortSignal.any([signal, AbortSignal.timeout(patience)]);
      return request({ service: 'seatMaps', path, signal: patient }, answer);
    },
  };
}
