import { ApiError } from '#core/gateway/api-error';
import { requestText } from '#core/gateway/request';
import { formatApiDay, formatApiMinute, type VxcDateTime } from '#core/time/warsaw-time';

interface Call<Answer> {
  /** What logs call its failure. */
  failure: string;
  path: string;
  read: (text: string) => Answer;
  timeout?: number;
  signal: AbortSignal;
}

/** Asks one of the services that know the seats of a train. */
export async function askSeatMaps<Answer>({ failure, read, ...call }: Call<Answer>): Promise<Answer> {
  try {
    return read(await requestText({ service: 'seatMaps', ...call }));
  } catch (error) {
    if (error instanceof ApiError) error.message = `${failure}: ${error.message}`;
    throw error;
  }
}

/** How long answers are kept that hardly change while somebody chooses places: an hour. */
export const lasting = { staleTime: Number.POSITIVE_INFINITY, gcTime: 3_600_000 };

/** A path in which every value is encoded, so that none can lead elsewhere. */
export function pathOf(words: TemplateStringsArray, ...values: readonly (string | number)[]): string {
  return String.raw({ raw: words }, ...values.map(encodeURIComponent));
}

/** The day as their paths have it: 20240305. */
export function dayInPath(time: VxcDateTime): string {
  return formatApiDay(time).replace(/\D/g, '');
}

/** 202403050740 */
export function minuteInPath(time: VxcDateTime): string {
  return formatApiMinute(time).replace(/\D/g, '');
}
