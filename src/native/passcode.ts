import { toBytes } from './bytes';
import { database } from './database';
import { Refused, askDigits, passcodeLength } from './passcodeSheet';
import { systemTexts } from './systemTexts';
import { warn } from './warn';

const freeTries = 4;
const firstPause = 30_000;
const longestPause = firstPause * 2 ** 7;
const failures = 'passcode-failures';

interface Failures {
  count: number;
  until: number;
}

/** Wrong tries that the phone had no room to store. They count until the app is closed. */
let unwritten: Failures | undefined;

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

/** Lets a person choose the passcode that guards the store, typed twice. */
export async function choosePasscode(salt: Uint8Array<ArrayBuffer>) {
  let first = '';
  const { choosePasscode: title, whyPasscode, repeatPasscode, differentPasscodes } = systemTexts();
  const text = whyPasscode(passcodeLength);
  const key = await askDigits({ title, text }, async (digits, say) => {
    if (!first) {
      first = digits;
      say(repeatPasscode);
      return undefined;
    }
    if (digits !== first) {
      first = '';
      say(text);
      throw new Refused(differentPasscodes);
    }
    return keyFrom(digits, salt);
  });
  await database.remove(failures);
  unwritten = undefined;
  return key;
}

/** Asks for the passcode until its key opens what it guards. After some wrong ones each next try has to wait longer. */
export async function askPasscode<Result>(
  salt: Uint8Array<ArrayBuffer>,
  { title, purpose, cancel }: { title: string; purpose?: string; cancel?: string },
  open: (key: CryptoKey) => Promise<Result>,
) {
  const known = async () => {
    const { count, until } = unwritten ?? (await database.get<Failures>(failures)) ?? { count: 0, until: 0 };
    // No pause is that long: the phone's clock was wrong when it began.
    return { count, until: until > Date.now() + longestPause ? 0 : until };
  };
  const order = systemTexts().enterPasscode(passcodeLength);
  const text = purpose ? `${purpose}\n${order}` : order;
  const { until } = await known();
  const isOpening = !purpose;
  const result = await askDigits({ title, text, until, isOpening, ...(cancel && { cancel }) }, async (digits) => {
    const { count: before, until } = await known();
    if (until > Date.now()) throw new Refused('', until);
    const key = await keyFrom(digits, salt);
    try {
      return await open(key);
    } catch {
      const count = before + 1;
      const pause = count > freeTries ? Math.min(firstPause * 2 ** (count - freeTries - 1), longestPause) : 0;
      const next = pause && Date.now() + pause;
      unwritten = { count, until: next };
      await database.put(failures, unwritten).then(() => (unwritten = undefined), warn);
      throw new Refused(systemTexts().wrongPasscode, next);
    }
  });
  // On a phone without room the right passcode has to open all the same.
  await database.remove(failures).catch(warn);
  unwritten = undefined;
  return result;
}
