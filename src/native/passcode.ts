import { toBytes } from './bytes';
import { database } from './database';
import { node, openDialog } from './dialog';

const length = 6;
const freeTries = 4;
const failures = 'passcode-failures';

export class Cancelled extends Error {
  constructor() {
    super('User canceled the operation (code: 13)');
  }
}

async function keyFrom(passcode: string, salt: Uint8Array<ArrayBuffer>) {
  const base = await crypto.subtle.importKey('raw', toBytes(passcode), 'PBKDF2', false, ['deriveKey']);
  return crypto.subtle.deriveKey(
    { name: 'PBKDF2', hash: 'SHA-256', salt, iterations: 600_000 },
    base,
    { name: 'AES-GCM', length: 256 },
    false,
    ['encrypt', 'decrypt'],
  );
}

const latin = (text: string) =>
  text.replace(/[۰-۹٠-٩]/g, (digit) => String(digit.charCodeAt(0) & 0xf)).replace(/\D/g, '');

const persian = (value: number) => value.toLocaleString('fa-IR');

/** Asks for digits until `accept` takes them; what it answers as a text is shown as the error. */
function ask<Result>(
  { title, text, cancel = 'انصراف' }: { title: string; text: string; cancel?: string | undefined },
  accept: (digits: string, tell: (text: string) => void) => Promise<Result | undefined>,
) {
  return new Promise<Result>((resolve, reject) => {
    const message = node('p', {}, text);
    const error = node('p', { class: 'error', role: 'alert' });
    const input = node('input', {
      type: 'password',
      inputmode: 'numeric',
      autocomplete: 'off',
      maxlength: String(length),
      'aria-label': title,
    });
    const confirm = node('button', { type: 'submit', class: 'primary' }, 'تأیید');
    const refuse = node('button', { type: 'button' }, cancel);
    const form = node('form', {}, input, error, node('div', { class: 'actions' }, confirm, refuse));
    const giveUp = () => {
      close();
      reject(new Cancelled());
    };
    const { close } = openDialog(title, [node('h2', {}, title), message, form], giveUp);
    refuse.addEventListener('click', giveUp);

    let busy = false;
    const submit = async () => {
      if (busy || input.value.length < length) return;
      busy = true;
      confirm.disabled = true;
      error.textContent = '';
      try {
        const result = await accept(input.value, (next) => (message.textContent = next));
        if (result !== undefined) {
          close();
          resolve(result);
          return;
        }
      } catch (refused) {
        error.textContent = refused instanceof Error ? refused.message : String(refused);
      }
      input.value = '';
      input.focus();
      busy = false;
      confirm.disabled = false;
    };
    input.addEventListener('input', () => {
      input.value = latin(input.value).slice(0, length);
      void submit();
    });
    form.addEventListener('submit', (event) => {
      event.preventDefault();
      if (input.value.length < length) error.textContent = `رمز ${persian(length)} رقم دارد.`;
      void submit();
    });
    input.focus();
  });
}

/** Lets a person choose the passcode that guards the store, typed twice. */
export function choosePasscode(salt: Uint8Array<ArrayBuffer>) {
  const title = 'انتخاب رمز ورود';
  let first = '';
  return ask(
    { title, text: `یک رمز ${persian(length)} رقمی بسازید. از این پس با آن وارد می‌شوید و پرداخت‌ها را تأیید می‌کنید.` },
    async (digits, tell) => {
      if (!first) {
        first = digits;
        tell('همان رمز را یک بار دیگر وارد کنید.');
        return undefined;
      }
      if (digits !== first) {
        first = '';
        tell(`یک رمز ${persian(length)} رقمی انتخاب کنید.`);
        throw new Error('دو رمز یکی نبودند. دوباره انتخاب کنید.');
      }
      return keyFrom(digits, salt);
    },
  );
}

/** Asks for the passcode until `open` succeeds with its key. After some wrong ones each next try has to wait longer. */
export function askPasscode<Result>(
  salt: Uint8Array<ArrayBuffer>,
  prompt: { title: string; cancel?: string | undefined },
  open: (key: CryptoKey) => Promise<Result>,
) {
  return ask({ ...prompt, text: `رمز ${persian(length)} رقمی ورود را وارد کنید.` }, async (digits) => {
    const known = (await database.get<{ count: number; until: number }>(failures)) ?? { count: 0, until: 0 };
    const wait = Math.ceil((known.until - Date.now()) / 1000);
    if (wait > 0) throw new Error(`${persian(wait)} ثانیه دیگر دوباره تلاش کنید.`);
    try {
      const result = await open(await keyFrom(digits, salt));
      await database.remove(failures);
      return result;
    } catch {
      const count = known.count + 1;
      const pause = count > freeTries ? 30_000 * 2 ** Math.min(count - freeTries - 1, 7) : 0;
      await database.put(failures, { count, until: Date.now() + pause });
      throw new Error('رمز درست نیست.');
    }
  });
}
