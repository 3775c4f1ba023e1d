/**
 * Draws the sandbox's control page from the server's JSON and sends back what is changed on it.
 * Each `show` function fetches one part and replaces that part of the page, and all of them run
 * once on loading. After that the messages are asked for each second, and people and shop whenever
 * the window gets the focus. The listeners post single changes through `ask`, the one way to the
 * server.
 */
const byId = (id) => document.getElementById(id);

/**
 * `content` may be a text, an element or a list of both, and `flat` brings them into one form.
 * `append` adds strings as text, so markup in a name or message is shown and not interpreted.
 */
function element(name, content = '', className = '') {
  const made = document.createElement(name);
  made.className = className;
  made.append(...[content].flat());
  return made;
}

/**
 * Without a body it is a GET. An empty object counts as a body, so `ask('month', {})` posts. The
 * status isn't looked at: a refusal comes back as JSON like any answer, and callers that care read
 * `errorCode`.
 */
async function ask(path, body) {
  const options = body && {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(body),
  };
  const response = await fetch(`/sandbox/${path}`, options);
  return response.json();
}

/** A number that a tap copies. */
function number(text) {
  const button = element('button', text, 'number copy');
  button.type = 'button';
  button.title = 'کپی';
  button.addEventListener('click', async () => {
    await navigator.clipboard.writeText(text);
    button.textContent = 'کپی شد';
    // Restores from `text` and not from the button, so a second tap within the 900 ms doesn't
    // leave the notice standing.
    setTimeout(() => (button.textContent = text), 900);
  });
  return button;
}

/**
 * The time of the latest message drawn, 0 while there is none. It lets the poll skip redrawing.
 */
let newest = 0;

async function showMessages() {
  const messages = await ask('sms');
  byId('no-messages').hidden = messages.length > 0;
  const latest = messages[0]?.at ?? 0;
  // Redrawing each second would replace a button while somebody taps it. This relies on the server
  // listing the newest message first.
  if (latest === newest) return;
  newest = latest;
  byId('messages').replaceChildren(
    ...messages.map(({ to, text, at }) => {
      // A text such as "Hello\ncode: 12345" gives "Hello" and "12345", and the code gets a button
      // to copy it. Without that line `code` is `undefined` and no button is made.
      const [said, code] = text.split('\ncode: ');
      const time = new Date(at).toLocaleTimeString('fa-IR', { hour: '2-digit', minute: '2-digit' });
      const head = element('div', [element('span', to, 'number'), element('span', time)], 'quiet');
      return element('li', [head, element('p', said), ...(code ? [number(code)] : [])]);
    }),
  );
}

function depositCard({ bank, number: deposit, iban, cards }, isOwn) {
  // The card's secrets are shown for users of the app only; for others the numbers are enough to
  // send money to. `expires` has the year first: "0712" is month 12 of year 07.
  const rows = [
    ['سپرده', number(deposit)],
    ['شبا', number(iban)],
    ...cards.flatMap(({ pan, cvv2, expires }) => [
      ['کارت', number(pan)],
      ...(isOwn
        ? [
            ['CVV2', cvv2],
            ['انقضا', `ماه ${expires.slice(2)}، سال ${expires.slice(0, 2)}`],
          ]
        : []),
    ]),
  ];
  const pairs = rows.flatMap(([term, value]) => [element('dt', term, 'quiet'), element('dd', value)]);
  return element('div', [element('h3', `بانک ${bank}`), element('dl', pairs)], 'deposit');
}

async function showPeople() {
  // Replacing the list would close every entry, so the open ones are remembered by national ID and
  // opened again below.
  const open = [...document.querySelectorAll('details[open]')].map(({ id }) => id);
  const people = await ask('people');
  byId('people').replaceChildren(
    ...people.map(({ nationalId, name, isUser, deposits }) => {
      // Somebody with two deposits at one bank sees its name once.
      const banks = [...new Set(deposits.map(({ bank }) => bank))].join('، ');
      const about = isUser ? `کاربر Zef با کد ملی ${nationalId}` : banks;
      const summary = element('summary', [element('b', name), element('span', about, 'quiet')]);
      const cards = deposits.map((deposit) => depositCard(deposit, isUser));
      const none = element('p', 'هنوز بانکی اضافه نکرده است.', 'quiet');
      const details = element('details', [summary, element('div', cards.length ? cards : none, 'deposits')]);
      details.id = nationalId;
      details.open = open.includes(nationalId);
      return details;
    }),
  );
}

async function showBills() {
  const bills = await ask('bills');
  // Each bill is a list with the title first and then the numbers to copy, however many there are.
  byId('bills').replaceChildren(
    ...bills.map(([title, ...numbers]) => element('div', [element('dt', title), element('dd', numbers.map(number))])),
  );
}

const inRials = (amount) => `${amount.toLocaleString('fa-IR')} ریال`;

async function showShop() {
  const { lines, waiting } = await ask('shop');
  const select = byId('buy').elements.line;
  // The choice is kept by value across the redraw, as the label changes with the balance.
  const chosen = select.value;
  select.replaceChildren(
    ...lines.map(({ nationalId, companyId, name, balance }) => {
      // Both IDs in one value, parted by a space, which the submit listener of `buy` splits again.
      const value = `${nationalId} ${companyId}`;
      return new Option(`${name}: ${inRials(balance)}`, value, false, value === chosen);
    }),
  );
  byId('buy').hidden = !lines.length;
  byId('purchases').replaceChildren(
    ...waiting.map(({ id, amount, buyer }) => {
      const code = element('input', '', 'number');
      Object.assign(code, { inputMode: 'numeric', autocomplete: 'off', placeholder: 'کد خرید', required: true });
      const form = element('form', [code, element('button', 'پرداخت')], 'shop');
      form.addEventListener('submit', (event) => {
        event.preventDefault();
        void tellShop(`shop/${id}`, { code: code.value.trim() }, 'پرداخت شد.');
      });
      return element('div', [element('span', [element('b', inRials(amount)), element('span', buyer, 'quiet')]), form]);
    }),
  );
}

/**
 * The lists are loaded again only after a success. After a refusal the form stays as it is, with
 * what was typed, and the server's message is shown.
 */
async function tellShop(path, body, success) {
  const { errorCode, message } = await ask(path, body);
  byId('shop-says').textContent = errorCode ? message : success;
  if (!errorCode) void showShop();
}

byId('buy').addEventListener('submit', (event) => {
  event.preventDefault();
  const { line, amount } = event.target.elements;
  const [nationalId, companyId] = line.value.split(' ');
  void tellShop('shop', { nationalId, companyId, amount: amount.value }, 'خرید منتظر کد است.');
});

const issuers = [
  ['هیچ‌کدام', ''],
  ['آب', 'water'],
  ['برق', 'electricity'],
  ['گاز', 'gas'],
  ['تلفن', 'telephone'],
  ['موبایل', 'mobile'],
  ['با شناسه پرداخت', 'pay-id'],
];

async function showSwitches() {
  const { switches, banks, operations } = await ask('switches');
  // An option made from one text has it as its value too, so the route itself is sent.
  byId('refused').replaceChildren(new Option('هیچ‌کدام', ''), ...operations.map((route) => new Option(route)));
  for (const select of document.querySelectorAll('.banks')) {
    select.replaceChildren(new Option('هیچ‌کدام', ''), ...banks.map(({ id, name }) => new Option(name, id)));
  }
  for (const select of document.querySelectorAll('.issuers')) {
    select.replaceChildren(...issuers.map(([title, kind]) => new Option(title, kind)));
  }
  // Runs after the lists are filled, because a select can't take a value it has no option for.
  // Each switch from the server needs a control of the same name in the form, or this loop throws.
  for (const [name, value] of Object.entries(switches)) {
    const control = byId('switches').elements[name];
    if (control.type === 'checkbox') control.checked = value;
    else control.value = value ?? '';
  }
}

byId('switches').addEventListener('submit', (event) => event.preventDefault());
byId('switches').addEventListener('change', ({ target }) => {
  if (target.name && target.reportValidity()) {
    // Sends only the switch that changed, under its control's name. A checkbox gives true or
    // false, other controls their text, and an invalid entry isn't sent.
    void ask('switches', { [target.name]: target.type === 'checkbox' ? target.checked : target.value });
  }
});
byId('revoke').addEventListener('change', ({ target }) => {
  void ask('switches', { revokeBank: Number(target.value) });
  // Revoking happens once and isn't a setting, so the choice goes back to none. The same bank can
  // then be chosen again, which otherwise would fire no change.
  target.value = '';
});
byId('month').addEventListener('click', ({ target }) => {
  target.disabled = true;
  // `finally` enables the button again even if the request fails.
  void ask('month', {}).finally(() => (target.disabled = false));
});
async function notify(action) {
  const { phones } = await ask('notify', { action });
  byId('notifications').querySelector('p').textContent = phones
    ? `به ${phones.toLocaleString('fa-IR')} گوشی فرستاده شد.`
    : 'هیچ گوشی‌ای اجازهٔ اعلان نداده است. وارد Zef شوید و اجازه دهید.';
}
byId('notifications').addEventListener('click', ({ target }) => {
  // One listener for all the buttons: the pressed one's value is the action, and clicks beside
  // them have none.
  if (target.value) void notify(target.value);
});
byId('expire').addEventListener('click', () => void ask('switches', { expireLogins: true }));
byId('reset').addEventListener('click', () => {
  if (confirm('همهٔ کاربران، پیامک‌ها و پرداخت‌ها پاک شوند؟')) void ask('reset', {}).then(() => location.reload());
});

void showSwitches();
void showPeople();
void showBills();
void showShop();
void showMessages();
setInterval(() => {
  // A hidden tab doesn't ask; the timer goes on and picks up again once it is visible.
  if (!document.hidden) void showMessages();
}, 1000);
// Balances and people may have changed while the person was in the app's window.
addEventListener('focus', () => {
  void showPeople();
  void showShop();
});
