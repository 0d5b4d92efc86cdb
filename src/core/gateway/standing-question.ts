import { logException } from '#core/reports/log';
import { isOffline, untilOnline } from './gateway-state';
import { pauseUntilNews } from './pause-until-news';

const shortestPause = 5_000;
const longestPause = 300_000;

/**
 * A question that is asked again from time to time, and whose answer is taken by `take`. The function that comes back asks it
 * anew: an asking that still runs is given up, so only the newest one counts. One that fails is repeated until it succeeds,
 * after a pause that grows, or as soon as there may be news; the promise settles with the first attempt.
 */
export function standingQuestion<Answer>(
  ask: (signal: AbortSignal) => Promise<Answer>,
  take: (answer: Answer) => unknown = () => {},
): () => Promise<void> {
  let newest = new AbortController();

  async function attempt(signal: AbortSignal, pause: number): Promise<void> {
    try {
      const answer = await ask(signal);
      if (!signal.aborted) await take(answer);
    } catch (error) {
      if (signal.aborted) return;
      logException(error);
      void rest(pause).then(() => {
        if (!signal.aborted) void attempt(signal, Math.min(2 * pause, longestPause));
      });
    }
  }

  return () => {
    newest.abort();
    newest = new AbortController();
    return attempt(newest.signal, shortestPause);
  };
}

/** Without a way to the gateway, one check asks for everybody whether it is back. */
function rest(pause: number): Promise<void> {
  return isOffline() ? untilOnline() : pauseUntilNews(pause);
}
