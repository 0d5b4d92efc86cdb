import { useSyncExternalStore } from 'react';
import { fromMillisecondsSinceEpoch, type VxcDateTime } from './warsaw-time';

const minute = 60_000;

/** The present minute, for views. While one is on screen, it is drawn anew as time goes on. */
export function useCurrentMinute(): VxcDateTime {
  const minutes = useSyncExternalStore(everyMinute, () => Math.floor(Date.now() / minute));
  return fromMillisecondsSinceEpoch(minutes * minute);
}

function everyMinute(look: () => void): () => void {
  let timer: ReturnType<typeof setTimeout>;
  const waitForNext = () => {
    timer = setTimeout(
      () => {
        look();
        waitForNext();
      },
      minute - (Date.now() % minute),
    );
  };
  waitForNext();
  return () => clearTimeout(timer);
}
