/** Waits no longer once the app comes back to the front or to a network, as there may be news then. */
export function pauseUntilNews(milliseconds: number): Promise<void> {
  return new Promise((resolve) => {
    const over = new AbortController();
    const { signal } = over;
    const end = () => {
      clearTimeout(timer);
      over.abort();
      resolve();
    };
    const timer = setTimeout(end, milliseconds);
    addEventListener('visibilitychange', () => document.hidden || end(), { signal });
    addEventListener('online', end, { signal });
  });
}
