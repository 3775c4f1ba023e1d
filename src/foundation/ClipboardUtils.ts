import { Clipboard } from '@/native';
import { convertNumberToEnglish } from './strings/digits';

const isPanNumberFormat = (value: string) => /^\d{16}$/.test(value);

const removeSeparators = (text: string) => text.trim().replace(/[_. -]/g, '');

/** The card number in a text. Empty if there are two, or if other digits stand right beside it. */
function getCardFromString(text: string) {
  const runs =
    convertNumberToEnglish(text)
      .replace(/[ \-.\n]/g, '')
      .match(/\d+/g) ?? [];
  const cards = runs.filter((run) => run.length === 16).join('');
  return isPanNumberFormat(cards) ? cards : '';
}

/** The IBAN in a text, without "IR". */
function getIban(text: string) {
  const latin = convertNumberToEnglish(text);
  const joined = latin.replace(/[\n ]/g, '');
  const start = joined.search(/IR/i);
  if (start >= 0) {
    const iban = joined.slice(start, start + 26).replaceAll('IR', '');
    return iban.length > 20 ? iban : '';
  }
  return latin.split(' ').findLast((piece) => piece.replace(/\D/g, '').length === 24) ?? '';
}

/** Deposit numbers are written as groups of digits with one character between them, such as "123-4567-8". */
const depositLike = /\d+(?:.\d+)+/g;

export const ClipboardUtils = {
  /** `done` is called only if the browser allowed it. Say "copied" there, or the person might paste an older number. */
  async set(text: string, done?: () => void) {
    await Clipboard.setString(text);
    done?.();
  },

  get: () => Clipboard.getString(),

  getCardFromString,
  getIban,
  getCardFromClipboard: async () => getCardFromString(await Clipboard.getString()),
  getIbanFromClipboard: async () => getIban(await Clipboard.getString()),

  async getDepositFromClipboard() {
    const text = convertNumberToEnglish(await Clipboard.getString());
    const found: string[] = text.match(depositLike) ?? [];
    if (found.length === 1) return found[0];
    const separated = found.find((number) => /[ \-_.]/.test(number));
    if (separated) return separated;
    const word = text.indexOf('سپرده');
    return word < 0 ? undefined : text.slice(word).match(depositLike)?.[0];
  },

  removeSeparators,
  isPanNumberFormat,

  isIbanNumberFormat: (value: string, strict = false) =>
    /^IR\d{24}$/.test(value) || (!strict && /^\d{24}$/.test(value)),
};
