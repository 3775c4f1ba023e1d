import { autorun, makeAutoObservable } from 'mobx';
import { Appearance } from '@/native';
import { change } from './change';

export const DISPLAY_VARIANT_VALUES = {
  FORCE_LIGHT: 'FORCE_LIGHT',
  FORCE_DARK: 'FORCE_DARK',
  SYSTEM: 'SYSTEM',
} as const;

/** How the app looks: the person's choice (`displaySetting`), the phone's setting (`scheme`), and how often the theme changed. */
export const Display = makeAutoObservable({
  displaySetting: DISPLAY_VARIANT_VALUES.SYSTEM as string,
  themeRevision: 0,
  scheme: Appearance.scheme,
  moreContrast: Appearance.moreContrast,
});

const looks: Record<string, 'light' | 'dark' | undefined> = { FORCE_LIGHT: 'light', FORCE_DARK: 'dark' };
autorun(() => Appearance.choose(looks[Display.displaySetting]));

Appearance.addListener(() => change(Display, { scheme: Appearance.scheme, moreContrast: Appearance.moreContrast }));
