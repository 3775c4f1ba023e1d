// Browsers take push messages only from push services on the internet. This fills in the web standard, and hands the
// messages of the sandbox to the app's service worker, where `notifications.worker.js` receives them.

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

/** Every open page does this, the sandbox's own as well. Each message is given out once. */
async function fetchPushMessages() {
  const endpoint = localStorage.getItem(subscriptionKey);
  if (!endpoint) return;
  const messages = await fetch(endpoint, { method: 'POST' }).then((response) => response.json());
  const { active } = await navigator.serviceWorker.ready;
  for (const pushed of messages) active.postMessage({ pushed });
}
