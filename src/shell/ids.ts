export const SCREENS_ROOT = 'screensRoot';
export const BOTTOM_TABS = 'bottomTabId';

/** The ids of the tabs, which are also the ids of their root screens. */
export const TAB_IDS = {
  MAIN: 'MAIN',
  SERVICES: 'services',
  TRANSACTIONS: 'transactions',
  PROFILE: 'profile',
} as const;
