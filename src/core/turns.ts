/**
 * Lets work be done one after the other, with a pause of so many milliseconds after each, so that a long list of small
 * questions doesn't reach the gateway at once.
 */
export function inTurns(pause: number) {
  let free: Promise<unknown> = Promise.resolve();
  return <Result>(work: () => Promise<Result>, signal?: AbortSignal): Promise<Result> => {
    const turn = free.then(() => {
      signal?.throwIfAborted();
      return work();
    });
    // Whoever has gone in the meantime keeps nobody waiting.
    const rest = () => !signal?.aborted && new Promise((resolve) => setTimeout(resolve, pause));
    free = turn.then(rest, rest);
    return turn;
  };
}
