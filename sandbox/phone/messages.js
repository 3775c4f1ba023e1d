// A desktop browser receives no text messages. This fills in the web standard by which apps get codes from them.

/** Text messages older than this were there before the app waited for one. */
const fresh = 15_000;
let lastOffered = 0;

globalThis.OTPCredential ??= function OTPCredential() {};

const getCredential = navigator.credentials.get.bind(navigator.credentials);
navigator.credentials.get = (options) => (options?.otp ? nextCode(options.signal) : getCredential(options));

/** One-time codes from SMS: waits for a message with a code and asks the person whether the app may have it. */
async function nextCode(signal) {
  for (;;) {
    const messages = await fetch('/sandbox/sms').then(
      (response) => response.json(),
      () => [],
    );
    signal?.throwIfAborted();
    const message = messages.find(
      ({ at, text }) => at > lastOffered && Date.now() - at < fresh && text.includes('code: '),
    );
    if (message) {
      lastOffered = message.at;
      return offer(message.text, signal);
    }
    await new Promise((resolve) => setTimeout(resolve, 300));
  }
}

function offer(text, signal) {
  const [said, code] = text.split('\ncode: ');
  const notice = document.createElement('div');
  notice.dir = 'rtl';
  notice.dataset.testid = 'sms';
  notice.style.cssText = `position: fixed; z-index: 2147483647; inset: 8px 0 auto; margin: auto; width: min(calc(100% - 16px), 414px);
    display: flex; gap: 8px; align-items: center; box-sizing: border-box; padding: 10px 14px; border-radius: 18px;
    background: #26302c; color: #fff; box-shadow: 0 6px 24px #0006; font: 14px/1.7 'Vazirmatn-FD-Regular', system-ui, sans-serif;`;

  const message = document.createElement('span');
  message.style.cssText = 'flex: 1; white-space: pre-line;';
  message.textContent = `${said}\n${code}`;
  const button = (label, colour) => {
    const made = document.createElement('button');
    made.textContent = label;
    made.style.cssText = `min-width: 44px; min-height: 44px; padding: 0 10px; border: 0; background: none; color: ${colour}; font: inherit; font-weight: 600; cursor: pointer;`;
    return made;
  };
  const allow = button('وارد کن', '#4be3ae');
  const deny = button('نه', '#c9d3ce');
  notice.append(message, allow, deny);
  document.body.append(notice);

  return new Promise((resolve, reject) => {
    allow.onclick = () => resolve({ type: 'otp', id: '', code });
    deny.onclick = () => reject(new DOMException('The code was not given', 'NotAllowedError'));
    signal?.addEventListener('abort', () => reject(signal.reason));
  }).finally(() => notice.remove());
}
