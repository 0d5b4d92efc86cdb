interface DeviceNotification {
  readonly id: number;
  readonly title: string;
  readonly body: string;
  /** Comes back when the traveller taps the notification. */
  readonly payload: string;
  /** The address that a tap leads to. */
  readonly place?: string | undefined;
  /** All addresses at which the app may be open. */
  readonly places: readonly string[];
}

/** Whether the traveller lets the app show notifications, as far as the device has any. */
export function mayNotify(): boolean {
  return 'Notification' in globalThis && Notification.permission === 'granted';
}

/** Asks the traveller, where they haven't decided yet, and answers whether they agree. */
export async function askToNotify(): Promise<boolean> {
  if ('Notification' in globalThis) await Notification.requestPermission();
  return mayNotify();
}

/** Shows a notification of the device. The app's service worker does it, as a phone's browser lets nobody else. */
export async function notify({ id, title, body, place, ...tap }: DeviceNotification): Promise<void> {
  if (!(await navigator.serviceWorker?.getRegistration())) {
    throw new Error('Notifications need the installed app');
  }
  // On the first day it may still be on its way to the phone.
  const registration = await navigator.serviceWorker.ready;
  const data = { ...tap, place: place ?? '' };
  await registration.showNotification(title, { body, data, tag: String(id), icon: '/icon-192.png' });
}

/** Calls the listener with the payload of each notification that is tapped, and where it leads: see `public/notification-tap.js`. */
export function onNotificationTap(listener: (payload: string, place: string) => void): void {
  navigator.serviceWorker?.addEventListener('message', ({ data }) => {
    if (typeof data?.tappedNotification === 'string') listener(data.tappedNotification, data.place);
  });
}
