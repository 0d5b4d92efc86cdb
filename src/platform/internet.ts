/** Whether the device reaches the internet. It may have a network without that, so the server that the app came from is asked. */
export async function hasInternet(): Promise<boolean> {
  if (!navigator.onLine) return false;
  try {
    await fetch('/', { method: 'HEAD', cache: 'no-store', signal: AbortSignal.timeout(3_000) });
    return true;
  } catch {
    return false;
  }
}
