// Browsers take push messages only from push services on the internet. This fills in the web standard, and has the app's
// service worker fetch the messages of the sandbox, in `notifications.worker.js`.

/** The address at which this phone asks for its messages. */
const subscriptionKey = 'practice-phone-subscription';

const subscriptionTo = (endpoint) => ({
  endpoint,
  toJSON: () => ({ endpoint, expirationTime: null }),
  async unsubscribe() {
    localStorage.removeItem(subscriptionKey);
    return true;
  },
});

if (globalThis.PushManager) {
  PushManager.prototype.getSubscription = async () => {
    const endpoint = localStorage.getItem(subscriptionKey);
    return endpoint && subscriptionTo(endpoint);
  };
  PushManager.prototype.subscribe = async () => {
    if (Notification.permission !== 'granted') throw new DOMException('Notifications are off', 'NotAllowedError');
    const endpoint = `${location.origin}/sandbox/push/${crypto.randomUUID()}`;
    localStorage.setItem(subscriptionKey, endpoint);
    return subscriptionTo(endpoint);
  };
  setInterval(() => void fetchPushMessages().catch(() => {}), 1000);
}

/**
 * Every open page does this, the sandbox's own as well. Each message is given out once, so a page that is just being closed
 * must not take it.
 */
async function fetchPushMessages() {
  const mailbox = localStorage.getItem(subscriptionKey);
  if (mailbox) (await navigator.serviceWorker.ready).active.postMessage({ mailbox });
}
