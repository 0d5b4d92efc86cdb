import type { ReactNode } from 'react';
import { sessionOfNow, useSession } from '#core/session/session-store';
import { type Answer, openScreen } from './screens';

/**
 * Opens a screen that belongs to the signed-in traveller. It closes without an answer, and with it all that was opened from
 * it, as soon as their session ends: a form that one traveller has left open can't change what is the next one's.
 */
export function openOwnScreen<T>(draw: (answer: Answer<T>) => ReactNode): Promise<T | undefined> {
  return openScreenWhile(sessionOfNow(), draw);
}

/** The same for a screen that closes once it is no longer theirs, by whatever tells that of the session. */
export async function openScreenWhile<T>(
  isTheirs: () => boolean,
  draw: (answer: Answer<T>) => ReactNode,
): Promise<T | undefined> {
  let close: Answer<T> = () => {};
  const stop = useSession.subscribe(() => {
    if (!isTheirs()) close();
  });
  const answered = await openScreen<T>((answer) => {
    close = answer;
    return draw(answer);
  });
  stop();
  return answered;
}
