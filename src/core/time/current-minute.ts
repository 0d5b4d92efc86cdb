import { useSyncExternalStore } from 'react';
import { fromMillisecondsSinceEpoch, type VxcDateTime } from './warsaw-time';

const minute = 60_000;

/** A timer may be done a little too early for the clock. */
const margin = 50;

/** The present minute, for views. While one is on screen, it is drawn anew as time goes on. */
export function useCurrentMinute(): VxcDateTime {
  const minutes = useSyncExternalStore(everyMinute, () => Math.floor(Date.now() / minute));
  return fromMillisecondsSinceEpoch(minutes * minute);
}

/** Calls the listener just after each full minute; the answer ends that. */
export function everyMinute(listener: () => void): () => void {
  let timer: ReturnType<typeof setTimeout>;
  const waitForNext = () => {
    timer = setTimeout(
      () => {
        listener();
        waitForNext();
      },
      minute - (Date.now() % minute) + margin,
    );
  };
  waitForNext();
  return () => clearTimeout(timer);
}
