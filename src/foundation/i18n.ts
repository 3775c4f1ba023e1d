import { observable } from 'mobx';
import { PersianTexts } from './texts/PersianTexts';
import type { TranslationTable } from './texts/TranslationTable';

type Override = { [key: string]: string | Override };

/** The language mode: digits, calendars and layouts follow it. */
export const Language = observable({ isEnglish: false });

/** English serves few people, so its table comes when it is first needed: until then Persian stands in for it. */
let english: TranslationTable = PersianTexts;

export async function loadEnglish() {
  english = (await import('./texts/EnglishTexts')).EnglishTexts;
}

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
  if (language !== 'fa') return english;
  if (!Object.keys(overrides).length) return PersianTexts;
  return mergeJSON(PersianTexts as unknown as Override, overrides.fa) as unknown as TranslationTable;
}

/** The active text table. Read it at each use: a switch of the language replaces it. */
export let i18n: TranslationTable = getTranslate();

export function changeI18n(language = 'fa') {
  i18n = getTranslate({}, language);
}

export function reInitI18n(overrides?: { fa?: Override; en?: Override }) {
  i18n = getTranslate(overrides);
}
