// Part of the service worker: brings the app to the front and tells it which notification was tapped.
addEventListener('notificationclick', (event) => {
  event.notification.close();
  event.waitUntil(
    clients.matchAll({ type: 'window' }).then(async ([window]) => {
      if (!window) return clients.openWindow('/');
      window.postMessage({ tappedNotification: event.notification.data });
      return window.focus();
    }),
  );
});
