// Part of the service worker: brings the app to the front, or opens it, where a tapped notification leads.
addEventListener('notificationclick', (event) => {
  const { payload, place, places } = event.notification.data;
  event.notification.close();
  event.waitUntil(
    clients.matchAll({ type: 'window', includeUncontrolled: true }).then((windows) => {
      // Other pages lie at the app's address, too, such as the bank's.
      const app = windows.find(({ url }) => places.includes(new URL(url).pathname));
      if (!app) return clients.openWindow(place || '/');
      app.postMessage({ tappedNotification: payload, place });
      return app.focus();
    }),
  );
});
