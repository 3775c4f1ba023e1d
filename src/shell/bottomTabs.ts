import { Const, Fonts, Images, Metrics, TestIds, getTheme, i18n } from '@/foundation';
import { readable } from '@/kit/readable';
import { scaled } from '@/kit/scaled';
import { Navigation, Platform, type TabsLayout } from '@/native';
import { Screens } from './Screens';
import { TAB_IDS } from './ids';
import { statusBarStyle } from './navigationTheme';

const { M, S } = Metrics.fontSize;

/** The tabs from left to right. Home is the first in reading direction, so it is on the right. */
export function getBottomTabs(): TabsLayout['tabs'] {
  const { mainTab, pfmTab, profileTab } = TestIds.bottomTabComponent;
  const { background, text } = getTheme();
  const rows = [
    {
      id: TAB_IDS.MAIN,
      screen: Screens.main,
      icon: Images.bottomTabs.main,
      text: i18n.bottomTabs.main,
      testID: mainTab.id,
    },
    {
      id: TAB_IDS.SERVICES,
      screen: Screens.userServices.main,
      icon: Images.bottomTabs.services,
      text: i18n.bottomTabs.services,
      testID: pfmTab.id,
    },
    {
      id: TAB_IDS.TRANSACTIONS,
      screen: Screens.transaction.report,
      icon: Images.bottomTabs.transactions,
      text: i18n.bottomTabs.transactions,
    },
    {
      id: TAB_IDS.PROFILE,
      screen: Screens.profile,
      icon: Images.bottomTabs.profile,
      text: i18n.bottomTabs.profile,
      testID: profileTab.id,
    },
  ];
  return rows
    .map(({ id, screen, icon, testID, ...row }) => ({
      id,
      name: screen.name,
      options: {
        statusBar: { backgroundColor: background.background, style: statusBarStyle() },
        navigationBar: { backgroundColor: background.background },
      } as const,
      button: {
        text: row.text,
        icon: icon.normal,
        selectedIcon: icon.active,
        ...(testID && { testID }),
        textColor: background.level10,
        selectedTextColor: readable(text.success),
        fontFamily: Fonts.SemiBold,
        fontSize: scaled(Platform.OS === Const.platform.ios ? M : S),
        selectedFontSize: scaled(M),
      },
    }))
    .reverse();
}

/** Fetches the code of all tabs. Whoever signs in has to type meanwhile, and then doesn't wait for it. */
export function loadTabs() {
  for (const { name } of [Screens.main, Screens.userServices.main, Screens.transaction.report, Screens.profile]) {
    Navigation.load(name).catch(console.warn);
  }
}
