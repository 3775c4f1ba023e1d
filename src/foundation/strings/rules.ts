import { getTranslate } from '../i18n';

const alphabet = '0123456789abcdefghijklmnopqrstuvwxyz!@#$%^&*()ABCDEFGHIJKLMNOPQRSTUVWXYZ';

/** A random password, for accounts whose password the app keeps and nobody types. */
export function generatePassword() {
  const fair = 256 - (256 % alphabet.length);
  let password = '';
  while (password.length < 26) {
    // Bytes from `fair` on are skipped: with them, the first letters would come up more often than the others.
    for (const byte of crypto.getRandomValues(new Uint8Array(64))) {
      if (byte < fair && password.length < 26) password += alphabet[byte % alphabet.length];
    }
  }
  return password;
}

/** Leaves Latin and Persian letters, the joiner that Persian words are written with, digits and blanks. */
export const removeUnsecureCharacters = (text: string) => text.replace(/[^a-zA-Z0-9\u0600-\u06FF\u200C\s]/g, '');

export const cleanPersianAlphabetAndPopularSymbol = (text: string) =>
  text.replace(/[^a-zA-Z0-9!@#$%()_+\-=[\]{};':"\\,./?]/g, '');

/** `status` lists all rules; there, `true` means that the text breaks the rule. */
const result = (rules: Record<string, boolean>, decides = (_key: string) => true) => ({
  valid: Object.entries(rules).every(([key, holds]) => holds || !decides(key)),
  status: Object.entries(rules).map(([key, holds]) => ({ key, status: !holds })),
});

export const validatePassword = (password: string) =>
  result({
    hasUpper: /[A-Z]/.test(password),
    hasLower: /[a-z]/.test(password),
    hasNumber: /[0-9]/.test(password),
    hasSymbol: /[^a-zA-Z0-9]/.test(password),
    lengthOk: password.length >= 8 && password.length <= 50,
  });

export const validateUsername = (username: string) =>
  result(
    {
      invaliCharachter: /^[a-zA-Z0-9._-]+$/.test(username),
      startWithSmallLetter: /^[a-z0-9]/.test(username),
      hasLower: /[a-z]/.test(username),
      hasNumber: /[0-9]/.test(username),
      lengthOk: username.length >= 5 && username.length <= 30,
    },
    // The server accepts names that break this rule. The form only shows it.
    (key) => key !== 'startWithSmallLetter',
  );

/** A Persian sentence about a text that breaks these rules, which are named as in `status` above. It tells of one rule. */
export function getErrorMessage(field: string, failing: string[], min: number, max: number) {
  const texts = getTranslate({}, 'fa').defineCustomer.usernamePassword;
  if (failing.includes('invaliCharachter')) return `${field} ${texts.invaliCharachter}`;
  const reasons: Partial<Record<string, string>> = {
    hasUpper: texts.minUpperCase,
    hasLower: texts.minLowerCase,
    hasNumber: texts.minOneNumber,
    hasSymbol: texts.minSymbol,
    startWithSmallLetter: texts.smallLetter,
    lengthOk: `طول بین ${min} تا ${max} کاراکتر`,
  };
  const [first] = failing;
  return first ? `${field} باید شامل ${reasons[first]} باشد.` : '';
}
