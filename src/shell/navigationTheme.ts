/*
 * Carries the colours of the current theme into the native parts around the screens: status bar,
 * tab bar and navigation bar. The builders read the theme at each call, so options have to be
 * built again after every change. A change comes either through `notifyThemeChanged` or from the
 * phone, whose scheme is followed only while the display setting is the system's.
 */
import { Const, DISPLAY_VARIANT_VALUES, getTheme, getThemeName } from '@/foundation';
import { readable } from '@/kit/readable';
import { System } from '@/model/System';
import { AppState, Appearance, Navigation, type ScreenOptions } from '@/native';
import { BOTTOM_TABS, TAB_IDS } from './ids';

/** The colour of the status bar's icons: dark on a light theme, light on a dark one. */
export const statusBarStyle = () => (getThemeName() === Const.theme.light ? 'dark' : 'light');

const buildBottomTabOptions = (): ScreenOptions => {
  const { background, text } = getTheme();
  return { bottomTab: { textColor: background.level10, selectedTextColor: readable(text.success) } };
};

const buildScreenOptions = (): ScreenOptions => {
  const { background } = getTheme().background;
  return {
    statusBar: { backgroundColor: background, style: statusBarStyle() },
    layout: { backgroundColor: background },
    navigationBar: { backgroundColor: background },
  };
};

const buildBarOptions = (): ScreenOptions => ({
  ...buildBottomTabOptions(),
  bottomTabs: { backgroundColor: getTheme().background.background },
});

/**
 * The two sets share no key. With a common one, the bar's value would replace the screen's whole
 * object, as the spread is shallow.
 */
export const buildNavigationThemeOptions = (): ScreenOptions => ({ ...buildScreenOptions(), ...buildBarOptions() });

export function applyGlobalNavigationTheme() {
  Navigation.mergeOptions(BOTTOM_TABS, buildNavigationThemeOptions());
  for (const tab of Object.values(TAB_IDS)) Navigation.mergeOptions(tab, buildBarOptions());
}

export function applyScreenNavigationTheme(screenId: string) {
  // The tabs' container already has these options from `applyGlobalNavigationTheme`.
  if (screenId !== BOTTOM_TABS) Navigation.mergeOptions(screenId, buildScreenOptions());
}

export function applyNavigationTheme(screenId?: string) {
  applyGlobalNavigationTheme();
  if (screenId) applyScreenNavigationTheme(screenId);
}

/** Redraws the whole app in the colours of the new theme. */
export function notifyThemeChanged(themeName?: string) {
  System.getInstance().bumpThemeRevision();
  applyGlobalNavigationTheme();
  Const.eventEmitter.emit(Const.eventEmitterListeners.displaySettingChanged, themeName ?? getThemeName());
}

const followsPhone = () => System.getInstance().displaySetting === DISPLAY_VARIANT_VALUES.SYSTEM;
/**
 * The scheme that was last applied, to tell on return whether the phone has changed meanwhile.
 */
let lastScheme = Appearance.scheme;

function handleSystemAppearanceChange(screenId?: string) {
  if (!followsPhone()) return;
  requestAnimationFrame(() => {
    lastScheme = Appearance.scheme;
    applyNavigationTheme(screenId);
    notifyThemeChanged();
  });
}

/**
 * The listeners are never removed, so a second registration would handle each change twice.
 */
let listening = false;

/** Follows the phone's light or dark mode, even if it changed while the app was in the background. */
export function registerSystemAppearanceListener() {
  if (listening) return;
  listening = true;
  Appearance.addListener(() => handleSystemAppearanceChange());
  AppState.addListener((state) => {
    if (state !== 'active' || !followsPhone()) return;
    // If the app left in light mode and returns in dark, the two differ and the theme is applied.
    // If they are equal, nothing is redrawn.
    requestAnimationFrame(() => Appearance.scheme !== lastScheme && handleSystemAppearanceChange());
  });
}
