import { createRef } from 'react';
import type { ViewInstance } from 'react-native';
import { Const, Metrics, StorageUtils, getTheme, i18n } from '@/foundation';
import { TourKey, onFinishedTourGuideButtonPress } from '@/kit/tour/TourKey';
import { type Tour, startTour } from '@/kit/tour/startTour';
import { Credits } from '@/model/Credits';
import { Navigation } from '@/native';
import { TAB_IDS, applyNavigationTheme } from '@/shell';

const { homeScreenTutorialShown, isOtherGuidHasShown } = Const.storageKeys;

const zone = () => createRef<ViewInstance>();

/** The parts of the home tab that its tours explain. */
export const newZones = () => ({ banks: zone(), chart: zone(), balance: zone(), assets: zone() });
export type HomeZones = ReturnType<typeof newZones>;

/** The tour darkens the tab within this time. */
const darkeningTime = 500;

/** Makes the phone's status bar as dark as the tab below it. The result gives it its own colour back. */
function darkenStatusBar() {
  const timer = setTimeout(() => {
    const backgroundColor = getTheme().background.tourGuideOutSide;
    Navigation.mergeOptions(TAB_IDS.MAIN, { statusBar: { backgroundColor, style: 'light' } });
  }, darkeningTime);
  return () => {
    clearTimeout(timer);
    applyNavigationTheme(TAB_IDS.MAIN);
  };
}

export function startHomeTour({ banks, chart, balance, assets }: HomeZones) {
  const texts = i18n.homeScreen.tourGuide;
  let lighten: (() => void) | undefined;
  const end = () => {
    lighten?.();
    void onFinishedTourGuideButtonPress(TourKey.MAIN, homeScreenTutorialShown, true);
  };
  void startTour({
    steps: [
      { zone: banks, text: texts.addedBankWidgetHint },
      { zone: chart, text: texts.chart, cornerRadius: 999, maskOffset: 6 },
      { zone: balance, text: texts.balance, maskOffset: 15 },
      { zone: assets, text: texts.asset, cornerRadius: Metrics.radius.M },
    ],
    onStart: () => (lighten = darkenStatusBar()),
    onStop: end,
    onSkip: end,
  });
}

/** Shows the tour to people with a credit line who haven't seen it. */
export async function startHomeTourOnce(zones: HomeZones) {
  const isSeen = await StorageUtils.getItem(homeScreenTutorialShown);
  if (!isSeen && Credits.getInstance().componies.length) startHomeTour(zones);
}

/** Explains the grey slice of the chart once, to people who have seen the tour of the whole tab. */
export async function startOtherTourOnce({ assets }: HomeZones, { onStart, onStop }: Pick<Tour, 'onStart' | 'onStop'>) {
  const isSeen = async (key: string) => (await StorageUtils.getItem(key)) === 'true';
  if (!(await isSeen(homeScreenTutorialShown)) || (await isSeen(isOtherGuidHasShown))) return;
  void startTour({
    steps: [{ zone: assets, text: i18n.homeScreen.tourGuide.addOtherCategory }],
    onStart() {
      void StorageUtils.setItem(isOtherGuidHasShown, 'true');
      onStart?.();
    },
    onStop,
    onSkip: onStop,
  });
}
