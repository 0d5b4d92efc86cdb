import { notify, onNotificationTap } from '#platform/notifications';

export interface NotificationMessage {
  readonly title: string;
  readonly body: string;
  /** Tells the message from others. Of two with the same, a tap runs what the first one wanted. */
  readonly payload: string;
  readonly onTap: () => void;
}

let lastId = 0;
const waiting = new Map<string, NotificationMessage>();

export async function showNotification(message: NotificationMessage): Promise<void> {
  if (lastId === 0) onNotificationTap(tapped);
  if (!waiting.has(message.payload)) waiting.set(message.payload, message);
  lastId += 1;
  await notify({ id: lastId, title: message.title, body: message.body, payload: message.payload });
}

function tapped(payload: string): void {
  waiting.get(payload)?.onTap();
  waiting.delete(payload);
}
