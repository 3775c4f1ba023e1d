import { Locale } from '@/native/Locale';
import { startTexts } from './texts/startTexts';
import type { EnglishTexts } from './texts/EnglishTexts';
import type { TranslationTable } from './texts/TranslationTable';
import { warn } from '@/native/warn';

type EnglishTable = typeof EnglishTexts;
type Override = { [key: string]: string | Override };

/** The language mode: digits and calendars follow it. `changeI18n` sets it. */
export const Language = {
  get isEnglish() {
    return Locale.language === 'en';
  },
};

/** The complete tables are large and are loaded after the first screen. Until then there are only the `startTexts`. */
let persian = startTexts as unknown as TranslationTable;
let english: EnglishTable | undefined;

const isGroup = (value: unknown): value is Override => typeof value === 'object' && value !== null;

function mergeJSON(base: Override, override: Override = {}): Override {
  const merged = { ...base };
  for (const [key, value] of Object.entries(override)) {
    const known = merged[key];
    merged[key] = isGroup(value) && isGroup(known) ? mergeJSON(known, value) : value;
  }
  return merged;
}

/** The table of a language. Overrides replace texts of the Persian table; the English one ignores them. */
export function getTranslate(overrides: { fa?: Override; en?: Override } = {}, language = 'en'): TranslationTable {
  if (language !== 'fa') return english ?? persian;
  if (!Object.keys(overrides).length) return persian;
  return mergeJSON(persian as unknown as Override, overrides.fa) as unknown as TranslationTable;
}

let active = 'fa';

/** The texts in the active language. Read them where you draw, and never keep them: a change of language replaces `i18n`. */
export let i18n = getTranslate({}, active);

/** Loads all texts of the active language. No screen opens before that, except the first ones. */
export async function loadTexts() {
  const [{ PersianTexts }] = await Promise.all([
    import('./texts/PersianTexts'),
    active === 'fa' ? undefined : loadEnglish(),
  ]);
  persian = PersianTexts;
  i18n = getTranslate({}, active);
}

/** Loads the English texts, whatever the active language is. Until then, English is Persian. */
export async function loadEnglish() {
  english ??= (await import('./texts/EnglishTexts')).EnglishTexts;
  return english;
}

export function changeI18n(language = 'fa') {
  active = language;
  i18n = getTranslate({}, language);
  Locale.speak(language === 'fa' ? 'fa' : 'en');
  if (language !== 'fa' && !english) loadTexts().catch(warn);
}

/** Makes English the active language. Its table ignores overrides. */
export const reInitI18n = (_overrides?: { fa?: Override; en?: Override }) => changeI18n('en');
