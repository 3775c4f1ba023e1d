/*
 * Runs the guided tour of a credit line. The screen makes a set of refs with newZones, attaches
 * them to its views and passes them in, and each step of the tour points at one. The check for an
 * earlier showing and the handler for the tour's end use the same storage key.
 */
import { createRef } from 'react';
import type { ViewInstance } from 'react-native';
import { Const, Metrics, StorageUtils, StringUtils, i18n } from '@/foundation';
import { TourKey, onFinishedTourGuideButtonPress } from '@/kit/tour/TourKey';
import { startTour } from '@/kit/tour/startTour';
import type { CompanyCreditInfo } from '@/services';

const { isFirstTimeShownCredit } = Const.storageKeys;

const zone = () => createRef<ViewInstance>();

/** The parts of a credit line that its tour explains. */
export const newZones = () => ({ remaining: zone(), used: zone(), commission: zone(), initial: zone() });
export type CreditZones = ReturnType<typeof newZones>;

export function startCreditTour({ remaining, used, commission, initial }: CreditZones, info: CompanyCreditInfo) {
  const texts = i18n.credit.tourGuide;
  // Stopping and skipping count alike, so a skipped tour is handled as a finished one.
  const remember = () => void onFinishedTourGuideButtonPress(TourKey.CREDIT, isFirstTimeShownCredit, false);
  const row = { cornerRadius: Metrics.radius.S, maskOffset: 8 };
  void startTour({
    steps: [
      {
        zone: remaining,
        text: StringUtils.replacePlaceholders(texts.remainingCredit, StringUtils.formatAmount(info.availableAmount)),
      },
      { zone: used, text: texts.creditInfo, ...row },
      {
        zone: commission,
        text: StringUtils.replacePlaceholders(texts.commission, `${info.withdrawCommissionPercent}%`),
        ...row,
      },
      { zone: initial, text: texts.initial, ...row },
    ],
    onStop: remember,
    onSkip: remember,
  });
}

/** Shows the tour to people who haven't seen it. */
export async function startCreditTourOnce(zones: CreditZones, info: CompanyCreditInfo) {
  // Any truthy value under the key skips the tour, though the key's name reads like the opposite.
  // Calling startCreditTour directly bypasses this check.
  if (!(await StorageUtils.getItem(isFirstTimeShownCredit))) startCreditTour(zones, info);
}
