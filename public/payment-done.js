// The payment operator's pages lead here. It tells the app how they ended and makes room for it again.
new BroadcastChannel('payment').postMessage(Object.fromEntries(new URLSearchParams(location.hash.slice(1))));
close();
// A window that the app didn't open stays. The app has left it for the payment, so it begins here again.
if (!closed) location.replace('/');
