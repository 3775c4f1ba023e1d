import { DISPLAY_VARIANT_VALUES, Display } from './Display';
import { type ThemePalette, dark, light, lightWithContrast } from './palettes';

const { FORCE_LIGHT, FORCE_DARK, SYSTEM } = DISPLAY_VARIANT_VALUES;

/** The palette of the current theme. An observer that reads it while rendering renders again when the theme changes. */
export function getTheme(): ThemePalette {
  const { displaySetting, scheme, moreContrast } = Display;
  if (displaySetting !== FORCE_LIGHT && (displaySetting !== SYSTEM || scheme !== 'light')) return dark;
  return moreContrast ? lightWithContrast : light;
}

/** "light" or "dark": the person's choice, or else the phone's setting. */
export function getThemeName() {
  if (Display.displaySetting === FORCE_LIGHT) return 'light';
  return Display.displaySetting === FORCE_DARK ? 'dark' : Display.scheme;
}

/** The palette at start-up. It doesn't change with the theme: use `getTheme()` for everything that should. */
export const Colors = getTheme();
