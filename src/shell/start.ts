import { Const, DISPLAY_VARIANT_VALUES, StorageUtils, config, getTheme, loadTexts, overlayNames } from '@/foundation';
import { System } from '@/model/System';
import { Attribution, Navigation, type ScreenOptions, warn } from '@/native';
import { type ScreenEntry, Screens } from './Screens';
import { registerOverlay } from './registerOverlay';
import { registerScreens } from './registerScreens';
import { startFailed } from './failure';
import { SCREENS_ROOT } from './ids';
import { registerSystemAppearanceListener, statusBarStyle } from './navigationTheme';

/** The overlays that can be opened from anywhere. */
const Overlays = {
  modal: { name: overlayNames.modal, ref: async () => (await import('@/kit/overlays/Modal')).Modal },
  inAppNotification: {
    name: overlayNames.inAppNotification,
    ref: async () => (await import('@/kit/overlays/InAppNotification')).InAppNotification,
  },
  confirm: { name: overlayNames.confirm, ref: async () => (await import('@/kit/overlays/Confirm')).Confirm },
  tour: { name: overlayNames.tour, ref: async () => (await import('@/kit/tour/TourGuide')).TourGuide },
};

export function registerOverlays() {
  for (const { name, ref } of Object.values(Overlays)) registerOverlay(name, ref);
}

const rootOf = (
  { name }: ScreenEntry,
  statusBarColor: string,
  animations: ScreenOptions['animations'],
  props = {},
) => ({
  stack: {
    id: SCREENS_ROOT,
    screen: {
      name,
      props,
      options: {
        statusBar: {
          backgroundColor: statusBarColor,
          style: statusBarStyle(),
        } as const,
        layout: { backgroundColor: getTheme().background.level2 },
        navigationBar: { backgroundColor: getTheme().background.level1 },
        animations,
      },
    },
  },
});

/** The layout at the start: only the welcome screen. It doesn't fade in, for the page itself shows the same picture. */
const layoutRoot = () => rootOf(Screens.welcome, 'transparent', undefined);

const fadeIn = { setStackRoot: { enter: { from: { opacity: 0 }, to: { opacity: 1 }, duration: 500 } } };

/** All that the app offers outside the country: groups that are kept on this phone alone. */
export const SorvanikRoot = () =>
  rootOf(Screens.sorvanik.main, getTheme().background.level2, fadeIn, { isEnglish: true });

async function launched() {
  const stored = await StorageUtils.getItem(Const.storageKeys.displaySetting).catch(() => null);
  System.getInstance().displaySetting = stored ?? DISPLAY_VARIANT_VALUES.SYSTEM;
  await Navigation.setRoot(layoutRoot());
  document.getElementById('splash')?.remove();
  registerSystemAppearanceListener();
  // Loads what the next screens need. Without a network, the message about that couldn't be loaded any more.
  const { modal, inAppNotification, confirm } = overlayNames;
  const loads: Promise<unknown>[] = [loadTexts(), ...[modal, inAppNotification, confirm].map(Navigation.load)];
  await Promise.all(loads.map((load) => load.catch(warn)));
  // Last, for it fetches the whole app, to open without a network.
  if (import.meta.env.PROD) navigator.serviceWorker?.register('/sw.js').catch(warn);
}

export function registerApp() {
  try {
    Attribution.init(config.ADTRACE_APP_TOKEN);
    registerOverlays();
    registerScreens();
    Navigation.onAppLaunched(() => void launched().catch(startFailed));
    Navigation.launch();
  } catch (error) {
    startFailed(error);
  }
}
