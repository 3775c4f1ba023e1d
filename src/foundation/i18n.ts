import { observable } from 'mobx';
import { startTexts } from './texts/startTexts';
import type { TranslationTable } from './texts/TranslationTable';

type Override = { [key: string]: string | Override };

/** The language mode: digits, calendars and layouts follow it. */
export const Language = observable({ isEnglish: false });

/** The tables are large and come after the first screen: until then Persian is what `startTexts` holds. */
let persian = startTexts as unknown as TranslationTable;
let english: TranslationTable | undefined;

function mergeJSON(base: Override, override: Override = {}): Override {
  const merged = { ...base };
  for (const [key, value] of Object.entries(override)) {
    const known = merged[key];
    merged[key] = typeof value === 'object' && typeof known === 'object' ? mergeJSON(known, value) : value;
  }
  return merged;
}

/** A table for a language, without making it the active one. Only the Persian table takes overrides. */
export function getTranslate(overrides: { fa?: Override; en?: Override } = {}, language = 'en'): TranslationTable {
  if (language !== 'fa') return english ?? persian;
  if (!Object.keys(overrides).length) return persian;
  return mergeJSON(persian as unknown as Override, overrides.fa) as unknown as TranslationTable;
}

let active = 'fa';

/** The active text table. Read it at each use: a switch of the language replaces it. */
export let i18n = getTranslate({}, active);

/** Brings the texts that the start leaves out, and the English ones when they are needed. Every screen waits for it. */
export async function loadTexts() {
  const [{ PersianTexts }, inEnglish] = await Promise.all([
    import('./texts/PersianTexts'),
    active === 'fa' ? undefined : import('./texts/EnglishTexts'),
  ]);
  persian = PersianTexts;
  english ??= inEnglish?.EnglishTexts;
  i18n = getTranslate({}, active);
}

export function changeI18n(language = 'fa') {
  active = language;
  i18n = getTranslate({}, language);
  if (language !== 'fa' && !english) loadTexts().catch(console.warn);
}

/** Back to English, which takes no overrides. */
export const reInitI18n = (_overrides?: { fa?: Override; en?: Override }) => changeI18n('en');
