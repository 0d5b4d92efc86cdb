import { type Place, placeOf, places } from '#core/navigation/routes';
import { goTo } from '#core/navigation/screens';
import { notify, onNotificationTap } from '#platform/notifications';

export interface NotificationMessage {
  readonly title: string;
  readonly body: string;
  /** Tells the message from others. Of two with the same, a tap runs what the first one wanted. */
  readonly payload: string;
  /** Where a tap leads, also if the app was closed meanwhile. Without it the app only comes to the front. */
  readonly place?: Place;
  readonly onTap?: () => void;
}

/** Nothing that an earlier run of the app has shown has the same number: it would be replaced without a sound. */
let lastId = Date.now();
const waiting = new Map<string, NotificationMessage>();

/** Has a tap lead to its place whichever run of the app has shown the notification. */
export function followNotifications(): void {
  onNotificationTap((payload, place) => {
    waiting.get(payload)?.onTap?.();
    waiting.delete(payload);
    if (place) goTo(placeOf(place));
  });
}

export async function showNotification({ title, body, ...message }: NotificationMessage): Promise<void> {
  const { payload, place } = message;
  if (!waiting.has(payload)) waiting.set(payload, { title, body, ...message });
  lastId += 1;
  await notify({ id: lastId, title, body, payload, place, places: ['/', ...places] });
}
