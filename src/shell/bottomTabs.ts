import { Const, Fonts, Images, Metrics, TestIds, getTheme, i18n } from '@/foundation';
import { readable } from '@/kit/readable';
import { DeviceInfo, Navigation, Platform, type TabsLayout, warn } from '@/native';
import { type ScreenEntry, Screens } from './Screens';
import { TAB_IDS } from './ids';
import { statusBarStyle } from './navigationTheme';

interface BottomTabEntry {
  id: string;
  screen: ScreenEntry;
  icon: { normal: string; active: string };
  text: string;
  testID?: string;
}

/** The tabs in reading direction. */
function tabEntries(): BottomTabEntry[] {
  const { mainTab, pfmTab, profileTab } = TestIds.bottomTabComponent;
  const { main, services, transactions, profile } = Images.bottomTabs;
  const texts = i18n.bottomTabs;
  return [
    { id: TAB_IDS.MAIN, screen: Screens.main, icon: main, text: texts.main, testID: mainTab.id },
    {
      id: TAB_IDS.SERVICES,
      screen: Screens.userServices.main,
      icon: services,
      text: texts.services,
      testID: pfmTab.id,
    },
    { id: TAB_IDS.TRANSACTIONS, screen: Screens.transaction.report, icon: transactions, text: texts.transactions },
    { id: TAB_IDS.PROFILE, screen: Screens.profile, icon: profile, text: texts.profile, testID: profileTab.id },
  ];
}

/**
 * Sizes for the letters that the person has set on the phone. The names grow with those without a limit, so from some
 * point on they begin smaller, or four of them would not fit.
 */
function sizes() {
  const { fontScale } = DeviceInfo;
  const { XXS, XS, S, M } = Metrics.fontSize;
  const isIphone = Platform.OS === Const.platform.ios;
  if (fontScale < 1.1) return { text: isIphone ? M : S, selected: M, icon: 24 };
  if (fontScale < 1.2) return { text: isIphone ? M : S, selected: M, icon: 22 };
  if (fontScale < 1.9) return { text: XS, selected: XS, icon: 22 };
  return { text: XXS, selected: XS, icon: 24 };
}

const growing = (size: number) => `${size / 16}rem`;

/** The tabs from left to right. Home is the first in reading direction, so it is on the right. */
export function getBottomTabs(): TabsLayout['tabs'] {
  const { background, text } = getTheme();
  const size = sizes();
  return tabEntries()
    .map(({ id, screen, icon, text: name, testID }) => ({
      id,
      name: screen.name,
      props: { screenName: screen.name, isModal: false },
      options: {
        statusBar: { backgroundColor: background.background, style: statusBarStyle() },
        navigationBar: { backgroundColor: background.background },
      } as const,
      button: {
        text: name,
        icon: icon.normal,
        selectedIcon: icon.active,
        testID,
        textColor: background.level10,
        selectedTextColor: readable(text.success),
        fontFamily: Fonts.SemiBold,
        fontSize: growing(size.text),
        selectedFontSize: growing(size.selected),
        iconSize: size.icon,
      },
    }))
    .reverse();
}

/** Where the home tab stands among them. */
export const getCurrentTabIndex = () => Object.keys(TAB_IDS).length - 1;

/** Fetches the code of all tabs. That happens while the person types their passcode, so nobody waits for it. */
export function loadTabs() {
  for (const { name } of [Screens.main, Screens.userServices.main, Screens.transaction.report, Screens.profile]) {
    Navigation.load(name).catch(warn);
  }
}
