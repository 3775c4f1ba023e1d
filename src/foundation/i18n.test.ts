/*
 * Checks that `i18n` is a live binding and that overrides leave the shared tables alone. Both
 * tests work on the same module state, so their order counts: the last line of the second needs
 * the English table that the first has loaded.
 */
import { expect, test } from 'vitest';
import { changeI18n, getTranslate, i18n, loadTexts, reInitI18n } from './i18n';
import { EnglishTexts } from './texts/EnglishTexts';
import { PersianTexts } from './texts/PersianTexts';

test('a reader sees the other table at its next look-up', async () => {
  reInitI18n();
  // Until the English texts are loaded, the Persian ones are shown.
  expect(i18n.general.yes).toBe('بله');
  await loadTexts();
  expect(i18n.general.yes).toBe('Yes');
  changeI18n();
  expect(i18n.general.yes).toBe('بله');
  changeI18n('fr');
  expect(i18n).toBe(EnglishTexts);
});

test('overrides lie over a copy of the Persian table, and of it alone', () => {
  const overrides = { fa: { general: { yes: 'آره' }, bottomTabs: 'زبانه‌ها' } };
  const table = getTranslate(overrides, 'fa');
  expect([table.general.yes, table.general.no, table.bottomTabs]).toEqual(['آره', PersianTexts.general.no, 'زبانه‌ها']);
  expect(PersianTexts.general.yes).toBe('بله');
  // Null is no group, so it replaces the whole `general` group instead of being merged into it.
  expect(getTranslate({ fa: { general: null as never } }, 'fa').general).toBeNull();
  reInitI18n(overrides);
  expect(i18n).toBe(EnglishTexts);
});
