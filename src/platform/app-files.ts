/**
 * Keeps the app's own files on the device, so that it starts without a network. A new version is fetched beside them and
 * takes over when the app is next started, never under an open one.
 */
export async function keepAppFiles(): Promise<void> {
  if (import.meta.env.DEV || !('serviceWorker' in navigator)) return;
  await navigator.serviceWorker.register('/sw.js');
}

/** Lets a version that lies ready take over, and starts it. Whether there was one. */
export async function startNewVersion(): Promise<boolean> {
  const registration = await navigator.serviceWorker?.getRegistration();
  if (!registration?.waiting) return false;
  navigator.serviceWorker.addEventListener('controllerchange', () => location.reload(), { once: true });
  registration.waiting.postMessage({ type: 'SKIP_WAITING' });
  return true;
}
