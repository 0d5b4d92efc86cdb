import { useSyncExternalStore } from 'react';
import { onClockChange, serviceTime } from './service-clock';
import { fromMillisecondsSinceEpoch, type VxcDateTime } from './warsaw-time';

const minute = 60_000;

/** A timer may be done a little too early for the clock. */
const margin = 50;

/** The present minute, for views. While one is on screen, it is drawn anew as time goes on. */
export function useCurrentMinute(): VxcDateTime {
  return atMinute(useSyncExternalStore(everyMinute, minutesNow));
}

/** The same for what a tap does, so that it refuses nothing that the view still offers. */
export function currentMinute(): VxcDateTime {
  return atMinute(minutesNow());
}

function minutesNow(): number {
  return Math.floor(serviceTime() / minute);
}

function atMinute(minutes: number): VxcDateTime {
  return fromMillisecondsSinceEpoch(minutes * minute);
}

/**
 * Calls the listener just after each full minute, when the time turns out to be another one, and when the app comes back to the
 * front: while a phone sleeps its timers rest, too. The answer ends that.
 */
export function everyMinute(listener: () => void): () => void {
  let timer: ReturnType<typeof setTimeout>;
  const waitForNext = () => {
    timer = setTimeout(tell, minute - (serviceTime() % minute) + margin);
  };
  const tell = () => {
    clearTimeout(timer);
    listener();
    waitForNext();
  };
  waitForNext();
  const ignoreClock = onClockChange(tell);
  const over = new AbortController();
  addEventListener('visibilitychange', tell, { signal: over.signal });
  return () => {
    clearTimeout(timer);
    ignoreClock();
    over.abort();
  };
}
