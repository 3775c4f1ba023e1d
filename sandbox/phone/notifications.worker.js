// The phone's side of push messages. The sandbox adds this to the app's service worker, and `notifications.js` tells it each
// second where to ask for them.
addEventListener('message', (asked) => {
  const { mailbox } = asked.data ?? {};
  if (!mailbox) return;
  const receive = async () => {
    const messages = await fetch(mailbox, { method: 'POST' }).then((response) => response.json());
    for (const message of messages) {
      const event = new PushEvent('push', { data: JSON.stringify(message) });
      // An event that no browser has sent can't keep the worker alive; the one that asked for it can.
      event.waitUntil = (work) => asked.waitUntil(work);
      dispatchEvent(event);
    }
  };
  asked.waitUntil(receive().catch(() => {}));
});
