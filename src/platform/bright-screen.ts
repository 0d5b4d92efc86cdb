/**
 * Keeps the screen from dimming and going dark until the answer is called. Whoever leaves the app gives it back meanwhile.
 * No browser lets a page make the screen brighter than the traveller has set it.
 */
export function keepScreenBright(onFailure: (failure: unknown) => void): () => void {
  const { wakeLock } = navigator as { wakeLock?: WakeLock };
  if (!wakeLock) return () => undefined;
  let isOver = false;
  let held: WakeLockSentinel | undefined;
  const hold = async () => {
    if (document.hidden) return;
    try {
      const lock = await wakeLock.request('screen');
      if (isOver) await lock.release();
      else held = lock;
    } catch (failure) {
      onFailure(failure);
    }
  };
  document.addEventListener('visibilitychange', hold);
  void hold();
  return () => {
    isOver = true;
    document.removeEventListener('visibilitychange', hold);
    void held?.release();
  };
}
