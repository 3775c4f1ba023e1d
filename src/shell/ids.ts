export const SCREENS_ROOT = 'screensRoot';
export const BOTTOM_TABS = 'bottomTabId';

/** The tabs by the ids that their root screens carry. */
export const TAB_IDS = {
  MAIN: 'MAIN',
  SERVICES: 'services',
  TRANSACTIONS: 'transactions',
  PROFILE: 'profile',
} as const;
