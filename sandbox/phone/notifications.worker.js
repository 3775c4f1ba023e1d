// The phone's side of push messages. The sandbox adds this to the app's service worker, and `notifications.js` hands it the messages.
addEventListener('message', (received) => {
  const { pushed } = received.data ?? {};
  if (!pushed) return;
  const event = new PushEvent('push', { data: JSON.stringify(pushed) });
  // An event that no browser has sent can't keep the worker alive; the one that brought it can.
  event.waitUntil = (work) => received.waitUntil(work);
  dispatchEvent(event);
});
