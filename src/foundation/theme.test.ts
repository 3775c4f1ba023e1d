/*
 * Checks how the display setting, the phone's scheme and the wish for contrast together decide the
 * palette and its name. The tests change the one shared `Display` and compare palettes by
 * identity, not by their colours.
 */
import { autorun } from 'mobx';
import { afterEach, expect, test } from 'vitest';
import { change } from './change';
import { DISPLAY_VARIANT_VALUES, Display } from './Display';
import { dark, light, lightWithContrast } from './palettes';
import { getTheme, getThemeName } from './theme';

// `Display` outlives each test, so it is put back to the phone's light scheme without extra
// contrast, the state that the later tests start from.
afterEach(() =>
  change(Display, { displaySetting: DISPLAY_VARIANT_VALUES.SYSTEM, scheme: 'light', moreContrast: false }),
);

// A forced setting wins over the phone's scheme. With a setting that isn't known, the palette is
// dark while the name still follows the scheme.
test.each([
  ['FORCE_DARK', 'light', dark, 'dark'],
  ['FORCE_LIGHT', 'dark', light, 'light'],
  ['SYSTEM', 'light', light, 'light'],
  ['SYSTEM', 'dark', dark, 'dark'],
  ['unknown', 'light', dark, 'light'],
] as const)('%s on a phone in %s', (displaySetting, scheme, palette, name) => {
  change(Display, { displaySetting, scheme });
  expect(getTheme()).toBe(palette);
  expect(getThemeName()).toBe(name);
});

test('the light theme follows the wish for more contrast', () => {
  change(Display, { moreContrast: true });
  expect(getTheme()).toBe(lightWithContrast);
  // `moreContrast` is still on here, which shows that it has no effect on the dark palette.
  change(Display, { scheme: 'dark' });
  expect(getTheme()).toBe(dark);
});

test('observers of the palette see a change of theme', () => {
  const seen: unknown[] = [];
  // `autorun` runs once at once, which records the light palette, and again after the change.
  const stop = autorun(() => seen.push(getTheme()));
  change(Display, { scheme: 'dark' });
  stop();
  expect(seen).toEqual([light, dark]);
});
