import { DISPLAY_VARIANT_VALUES, Display } from './Display';
import { type ThemePalette, dark, light } from './palettes';

const { FORCE_LIGHT, FORCE_DARK, SYSTEM } = DISPLAY_VARIANT_VALUES;

/** The palette to draw in. Views that read it while drawing are drawn again when it changes. */
export function getTheme(): ThemePalette {
  const { displaySetting, scheme } = Display;
  return displaySetting === FORCE_LIGHT || (displaySetting === SYSTEM && scheme === 'light') ? light : dark;
}

/** "light" or "dark"; the phone's own scheme unless the person chose one. */
export function getThemeName() {
  if (Display.displaySetting === FORCE_LIGHT) return 'light';
  return Display.displaySetting === FORCE_DARK ? 'dark' : Display.scheme;
}

/** The palette at start-up, for the few colours that don't follow later changes of theme. */
export const Colors = getTheme();
