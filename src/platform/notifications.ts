interface DeviceNotification {
  readonly id: number;
  readonly title: string;
  readonly body: string;
  /** Comes back when the traveller taps the notification. */
  readonly payload: string;
}

/** Shows a notification of the device. The app's service worker does it, as a phone's browser lets nobody else. */
export async function notify({ id, title, body, payload }: DeviceNotification): Promise<void> {
  const registration = await navigator.serviceWorker?.getRegistration();
  if (!registration) throw new Error('Notifications need the installed app');
  if (Notification.permission === 'default') await Notification.requestPermission();
  await registration.showNotification(title, { body, data: payload, tag: String(id), icon: '/icon-192.png' });
}

/** Calls the listener with the payload of each notification that is tapped: see `public/notification-tap.js`. */
export function onNotificationTap(listener: (payload: string) => void): void {
  navigator.serviceWorker?.addEventListener('message', ({ data }) => {
    if (typeof data?.tappedNotification === 'string') listener(data.tappedNotification);
  });
}
