import { createRef } from 'react';
import type { ViewInstance } from 'react-native';
import { Const, Metrics, StorageUtils, i18n } from '@/foundation';
import { type Tour, startTour } from '@/kit/tour/startTour';
import { Credits } from '@/model/Credits';

const { homeScreenTutorialShown, isOtherGuidHasShown } = Const.storageKeys;

const zone = () => createRef<ViewInstance>();

/** The parts of the home tab that its tours explain. */
export const newZones = () => ({ banks: zone(), chart: zone(), balance: zone(), assets: zone() });
export type HomeZones = ReturnType<typeof newZones>;

export function startHomeTour({ banks, chart, balance, assets }: HomeZones) {
  const texts = i18n.homeScreen.tourGuide;
  void startTour({
    steps: [
      { zone: banks, text: texts.addedBankWidgetHint },
      { zone: chart, text: texts.chart, cornerRadius: 999, maskOffset: 6 },
      { zone: balance, text: texts.balance, maskOffset: 15 },
      { zone: assets, text: texts.asset, cornerRadius: Metrics.radius.M },
    ],
    onStop: () => void StorageUtils.setItem(homeScreenTutorialShown, 'true'),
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
  });
}
