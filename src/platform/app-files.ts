import { hasInternet } from './internet';

/**
 * Keeps the app's own files on the device, so that it starts without a network. A new version is fetched beside them and
 * takes over when the app is next started, never under an open one.
 */
export async function keepAppFiles(): Promise<void> {
  if (import.meta.env.DEV || !('serviceWorker' in navigator)) return;
  await navigator.serviceWorker.register('/sw.js');
}

/**
 * Settles when the app's own files can be had: from the device or, until they lie there, from the internet. To ask for one of
 * them in vain would be final, as the browser then refuses it until the next start.
 */
export async function untilFilesInReach(): Promise<void> {
  while (!navigator.serviceWorker?.controller && !(await hasInternet())) {
    await new Promise((resolve) => setTimeout(resolve, 1_000));
  }
}

/** Fetches the newest version. Answers how to start it, or nothing where it is the one that runs. */
export async function fetchNewVersion(): Promise<(() => Promise<void>) | undefined> {
  const registration = await navigator.serviceWorker?.getRegistration();
  await registration?.update();
  const worker = registration?.installing ?? registration?.waiting;
  if (!worker) return (await isOutdated()) ? reload : undefined;
  await reached(worker, 'installed');
  return async () => {
    worker.postMessage({ type: 'SKIP_WAITING' });
    await reached(worker, 'activated');
    await reload();
  };
}

/** Never settles, so that whoever waits for it shows that something happens until the page is gone. */
function reload(): Promise<void> {
  location.reload();
  return new Promise(() => {});
}

const stages: readonly ServiceWorkerState[] = ['installing', 'installed', 'activating', 'activated'];

/** Settles when the worker has come so far. Rejects when it is given up, as when one of its files can't be fetched. */
function reached(worker: ServiceWorker, stage: ServiceWorkerState): Promise<void> {
  return new Promise((resolve, reject) => {
    const look = () => {
      if (worker.state === 'redundant') reject(new Error('The new version could not be fetched'));
      else if (stages.indexOf(worker.state) >= stages.indexOf(stage)) resolve();
    };
    worker.addEventListener('statechange', look);
    look();
  });
}

/** Whether a fresh start would begin with another script than this one did. */
async function isOutdated(): Promise<boolean> {
  const page = await (await fetch('/', { cache: 'no-store' })).text();
  const script = document.querySelector('script[type="module"][src]')?.getAttribute('src');
  return !page.includes(`src="${script}"`);
}
