import { ApiError } from '#core/gateway/api-error';
import { requestText } from '#core/gateway/request';
import { formatApiDay, formatApiMinute, type VxcDateTime } from '#core/time/warsaw-time';

interface Call<Answer> {
  /** What logs call its failure. */
  failure: string;
  /** What its path is made of. */
  path: readonly (string | number)[];
  read: (text: string) => Answer;
  timeout?: number;
  signal: AbortSignal;
}

/** Asks one of the services that know the seats of a train. */
export async function askSeatMaps<Answer>({ failure, path, read, ...call }: Call<Answer>): Promise<Answer> {
  try {
    const encoded = ['', ...path].map(encodeURIComponent).join('/');
    return read(await requestText({ service: 'seatMaps', path: encoded, ...call }));
  } catch (error) {
    if (error instanceof ApiError) error.message = `${failure}: ${error.message}`;
    throw error;
  }
}

/** How long answers are kept that hardly change while somebody chooses places: an hour. */
export const lasting = { staleTime: Number.POSITIVE_INFINITY, gcTime: 3_600_000 };

/** The day as their paths have it: 20240305. */
export function dayInPath(time: VxcDateTime): string {
  return formatApiDay(time).replace(/\D/g, '');
}

/** 202403050740 */
export function minuteInPath(time: VxcDateTime): string {
  return formatApiMinute(time).replace(/\D/g, '');
}
