// A partner's service. It has a button for each thing that it can ask the app for, and says what the app answers.

const log = Object.assign(document.createElement('ol'), { className: 'log' });
log.setAttribute('aria-live', 'polite');

function say(text) {
  log.append(Object.assign(document.createElement('li'), { textContent: text }));
  log.lastChild.scrollIntoView({ block: 'nearest' });
}

/**
 * The members stand beside the action in the message, not under `params` as the assistant sends
 * them.
 */
const ask = (action, members) => ZefBridge.postMessage(JSON.stringify({ action, ...members }));

// What `payload` is depends on the action: an object for the app's configuration, the text of the
// message for a code.
ZefBridge.onMessage = (payload, action) => {
  if (action === 'APP_CONFIG') {
    const files = payload.pdfSupport ? 'با PDF' : 'بدون PDF';
    say(`نسخهٔ Zef ${payload.version} است، ${files}.`);
  }
  // Takes what follows the marker, so a message ending in "code: 1234" gives 1234.
  if (action === 'OTP') say(`کد از پیامک رسید: ${payload.split('code: ')[1]}`);
  if (action === 'BACK_PRESSED') say('دکمهٔ بازگشت زده شد. این صفحه با «بستن» بسته می‌شود.');
};

/** Draws a list of so many offers as a picture. */
function picture(offers) {
  // Each offer takes 140 pixels: a box of 120 and a gap of 20. Six offers make a picture 840 high.
  const height = offers * 140;
  const canvas = Object.assign(document.createElement('canvas'), { width: 800, height });
  const pen = canvas.getContext('2d');
  // A canvas starts out transparent, so the white ground has to be painted before the boxes.
  pen.fillStyle = '#ffffff';
  pen.fillRect(0, 0, 800, height);
  pen.direction = 'rtl';
  pen.font = '36px Vazirmatn';
  for (let number = 1; number <= offers; number++) {
    // The first box starts at 10 and the second at 150, which leaves 10 pixels free above the
    // first and below the last.
    const top = number * 140 - 130;
    pen.fillStyle = '#efedf9';
    pen.fillRect(40, top, 720, 120);
    pen.fillStyle = '#5b4bb7';
    // With the direction set to right-to-left, 720 is where the text starts on the right, 40
    // pixels inside the box.
    pen.fillText(`پیشنهاد ${number.toLocaleString('fa')}`, 720, top + 72);
  }
  return canvas.toDataURL('image/png');
}

/**
 * The dark page has one more part in its path: `/services/201/dark` has to become
 * `/services/201/code`.
 */
const code = () => fetch(`${location.pathname.replace(/\/dark$/, '')}/code`, { method: 'POST' });

/**
 * The outer keys are the headings of the sections and the inner ones the labels of their buttons,
 * drawn in this order.
 */
const parts = {
  'کد پیامکی': {
    'خواندن کد از پیامک': () => ask('START_OTP'),
    'دیگر نخوان': () => ask('STOP_OTP'),
    'برایم کد بفرست': () => code().then(() => say('کد فرستاده شد.')),
  },
  اشتراک‌گذاری: {
    تصویر: () => ask('DOWNLOAD_IMAGE', { base64: picture(6) }),
    // Without its type, as some partners send it.
    'تصویر بلند': () =>
      ask('DOWNLOAD_IMAGE', { base64: picture(42).split(',')[1], height: 2400, listPdf: Array(42).fill('پیشنهاد') }),
  },
  Zef: {
    کمک: () => ask('OPEN_HELP'),
    بستن: () => ask('CLOSE'),
  },
};

for (const [title, buttons] of Object.entries(parts)) {
  const section = document.createElement('section');
  const row = Object.assign(document.createElement('div'), { className: 'buttons' });
  for (const [textContent, onclick] of Object.entries(buttons)) {
    row.append(Object.assign(document.createElement('button'), { textContent, onclick }));
  }
  section.append(Object.assign(document.createElement('h2'), { textContent: title }), row);
  document.body.append(section);
}
const other = location.pathname.includes('201') ? ['202', 'رفتن به فانوس'] : ['201', 'رفتن به کاروان'];
/**
 * Only the id is replaced, so a dark page leads to the other partner's dark page.
 */
const link = { className: 'button', textContent: other[1], href: location.pathname.replace(/20\d/, other[0]) };
document.body.append(Object.assign(document.createElement('a'), link), log);
