// The support assistant. Its buttons stand for what people would type. It answers with what the app tells it.

const banks = JSON.parse(document.getElementById('banks').textContent);
/**
 * A bank that is not in the page's list is shown by its id, so the sentence still names something.
 */
const bankName = (id) => `بانک ${banks[id] ?? id}`;
const rials = (amount) => `${amount.toLocaleString('fa')} ریال`;

const talk = Object.assign(document.createElement('ol'), { className: 'talk' });
talk.setAttribute('aria-live', 'polite');

function say(textContent, className = '') {
  talk.append(Object.assign(document.createElement('li'), { textContent, className }));
  talk.lastChild.scrollIntoView({ block: 'end' });
}

/** What is done with an answer, by its action. */
const waiting = new Map();
/**
 * Only sends. Questions that open another screen, or whose answers come in several messages, use
 * this and wait for nothing.
 */
const tell = (action, params = {}) => ZefBridge.postMessage(JSON.stringify({ action, params }));

/** Asks the app, and resolves with its answer. */
function ask(action, params) {
  tell(action, params);
  // The answer is matched by the name of the action alone, so one question of each action can wait
  // at a time.
  return new Promise((resolve, reject) => waiting.set(action, { resolve, reject }));
}

// The two messages about all banks are tested first because nobody waits for them: they come after
// a plain `tell`. Other answers go to whoever asked. A failure that nobody waits for is still said
// in the chat, while such a success is dropped.
ZefBridge.onMessage = ({ action, data, status }) => {
  if (action === 'allBanksInfo_inProgress') say(describe(data));
  else if (action === 'allBanksInfo_completed') say('همهٔ بانک‌ها جواب دادند.');
  else if (status === 'SUCCESS') waiting.get(action)?.resolve(data);
  else if (waiting.has(action)) waiting.get(action).reject(data);
  else say(problem(data));
};

/**
 * Takes a refusal of the app, which may have an `errorCode`, as well as an error or object thrown
 * here, which has only a `message`.
 */
const problem = ({ errorCode, message }) => `نشد: ${errorCode ?? message}`;

/**
 * Handles a bank's part of the all-banks answer and the answer about a single bank. No bank id
 * means that the credits have come, and missing deposits count as no answer. Two deposits with a
 * total of 150,000 become the bank's name, the count and the sum, in Persian digits.
 */
function describe({ bankId, bankDeposits, exceptionOccurred }) {
  if (!bankId) return 'اعتبارها هم رسید.';
  if (exceptionOccurred || !bankDeposits) return `${bankName(bankId)}: جواب نداد`;
  const { addedDepositDtoList: deposits = [], balances } = bankDeposits;
  return `${bankName(bankId)}: ${deposits.length.toLocaleString('fa')} سپرده، ${rials(balances?.totalBalance ?? 0)}`;
}

/**
 * Flattens the deposits of all banks into one list, in the shape that a transfer takes for its
 * source and destination.
 */
async function firstDeposits() {
  const { bankDepositDtoList = [] } = await ask('getDeposits');
  const deposits = bankDepositDtoList.flatMap(({ bankId, depositDtoList = [] }) =>
    depositDtoList.map(({ depositNumber }) => ({ bankId, type: 'DEPOSIT', value: depositNumber, title: '' })),
  );
  // Because an empty list throws, callers can take the first deposit without checking. The
  // button's `catch` says the message.
  if (!deposits.length) throw { message: 'هنوز بانکی اضافه نکرده‌اید' };
  return deposits;
}

/** The first number in the address book, or one more of the person's own deposits. */
async function receiver([, own]) {
  const contacts = (await ask('contactList')) ?? [];
  for (const { id: contactId, name, contactsInfo = [] } of contacts) {
    for (const { id, bankId, valueDto } of contactsInfo) {
      const { pan, depositNumber, iban } = valueDto;
      // A card number wins over a deposit number, and that over an IBAN. A contact with a deposit
      // number and an IBAN but no card becomes a `DEPOSIT`.
      const type = pan ? 'CARD' : depositNumber ? 'DEPOSIT' : 'IBAN';
      return { contactId, id, bankId, type, value: pan ?? depositNumber ?? iban, title: name };
    }
  }
  // This is the second deposit, since the first one is the source. With one deposit it is
  // undefined, and the caller says that there is nobody to pay.
  return own;
}

const list = (items, empty) => (items.length ? items.join('\n') : empty);

/**
 * Each key is both the label of a button and what the person seems to say when it is pressed.
 */
const questions = {
  'حساب‌هایم در همهٔ بانک‌ها': () => tell('allBanksInfo'),
  'موجودی بانک اولم': async () => {
    const [{ bankId }] = await firstDeposits();
    say(describe(await ask('bankInfoById', { bank: { bankId } })));
  },
  // Needs no text for an empty list, as `firstDeposits` throws before that.
  سپرده‌هایم: async () => say(list((await firstDeposits()).map(({ bankId, value }) => `${bankName(bankId)}: ${value}`))),
  'انتقال‌های ذخیره‌شده': async () => {
    const saved = await ask('getFavoriteTransfers');
    say(
      list(
        saved.map(({ title }) => title),
        'انتقالی ذخیره نکرده‌اید.',
      ),
    );
  },
  مخاطب‌هایم: async () =>
    say(
      list(
        ((await ask('contactList')) ?? []).map(({ name }) => name),
        'مخاطبی ندارید.',
      ),
    ),
  'انتقال ۱۵۰٬۰۰۰ ریال': async () => {
    const deposits = await firstDeposits();
    const destination = await receiver(deposits);
    if (destination) tell('navigatePreviewTransfer', { amount: 150_000, source: deposits[0], destination });
    else say('به چه کسی؟ مخاطبی ندارید.');
  },
  صورتحساب: async () => {
    const [{ bankId, value }] = await firstDeposits();
    tell('navigateDepositCardStatementListScreen', { bankId, depositNumber: value });
  },
  کارتابل: () => tell('navigateKartablReport'),
  'کارتابل بانک اولم': async () => {
    const [{ bankId }] = await firstDeposits();
    tell('navigateKartablReport', { bankId });
  },
  'با صدا می‌پرسم': async () => {
    const { permissionStatus } = await ask('getMicrophonePermission');
    if (permissionStatus !== 'granted') return say('اجازهٔ میکروفون ندارم.');
    const sound = await navigator.mediaDevices.getUserMedia({ audio: true });
    say('می‌شنوم.');
    // Nothing is recorded. Stopping the tracks releases the microphone.
    for (const track of sound.getTracks()) track.stop();
  },
};

const buttons = Object.assign(document.createElement('div'), { className: 'buttons' });
for (const [question, answer] of Object.entries(questions)) {
  const onclick = () => {
    say(question, 'own');
    // Some answers are plain functions that return nothing, others are async. Wrapping them gives
    // both a promise, so a refused or failed question ends as a line in the chat.
    Promise.resolve(answer()).catch((failure) => say(problem(failure)));
  };
  buttons.append(Object.assign(document.createElement('button'), { textContent: question, onclick }));
}
document.body.className = 'chat';
document.body.append(talk, buttons);
say('سلام! از حساب‌هایتان بپرسید.');
