/** The time, and waiting for it. */
export interface Clock {
  /** In milliseconds since 1970. */
  readonly now: () => number;
  readonly wait: (milliseconds: number) => Promise<void>;
}

/** Waits no longer once the app comes back to the front or to a network, as there may be news then. */
export const deviceClock: Clock = {
  now: Date.now,
  wait: (milliseconds) =>
    new Promise((resolve) => {
      const over = new AbortController();
      const { signal } = over;
      const end = () => {
        clearTimeout(timer);
        over.abort();
        resolve();
      };
      const timer = setTimeout(end, milliseconds);
      document.addEventListener('visibilitychange', () => document.hidden || end(), { signal });
      addEventListener('online', end, { signal });
    }),
};
