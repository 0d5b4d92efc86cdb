interface DeviceNotification {
  readonly id: number;
  readonly title: string;
  readonly body: string;
  /** Comes back when the traveller taps the notification. */
  readonly payload: string;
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
export async function notify({ id, title, body, payload }: DeviceNotification): Promise<void> {
  const registration = await navigator.serviceWorker?.getRegistration();
  if (!registration) throw new Error('Notifications need the installed app');
  await registration.showNotification(title, { body, data: payload, tag: String(id), icon: '/icon-192.png' });
}

/** Calls the listener with the payload of each notification that is tapped: see `public/notification-tap.js`. */
export function onNotificationTap(listener: (payload: string) => void): void {
  navigator.serviceWorker?.addEventListener('message', ({ data }) => {
    if (typeof data?.tappedNotification === 'string') listener(data.tappedNotification);
  });
}
