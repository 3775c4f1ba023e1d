/*
 * Turns a paid purchase into a receipt, and words what was bought for both the receipt and the
 * confirmation screen. The two kinds of purchase are told apart by whether packageItem is present,
 * so a top-up must not carry that key.
 */
import { i18n } from '@/foundation';
import type { MyselfContactInfo } from '@/model/Contacts';
import { openReceipt } from '@/payment/openReceipt';
import { sourceItem } from '@/payment/sourceItem';
import type { RechargeItems } from './RechargeItems';
import { operatorLogo, operatorName } from './operators';
import { kindText } from './suggestedAmounts';

/** What was bought: its kind of thing, and its name. */
export const whatIsBought = (rechargeItems: RechargeItems) =>
  'packageItem' in rechargeItems
    ? { label: i18n.recharge.internet, value: rechargeItems.packageItem.name.trim() }
    : { label: i18n.recharge.chargeType, value: kindText(rechargeItems.rechargeType) };

/**
 * The trace number is the proof that the payment returned.
 */
export function openRechargeReceipt(
  rechargeItems: RechargeItems,
  source: MyselfContactInfo,
  traceNumber: string,
  rootComponentId: string,
) {
  const { amount, phoneNumber, provider } = rechargeItems;
  // The date is the device's time when the receipt opens. Without an operator, its item stays in
  // the list with neither value nor logo.
  openReceipt({
    amount,
    date: new Date(),
    receiptType: 'MOBILE_RECHARGE',
    rootComponentId,
    infoItems: [
      // The number of a deposit as a whole, unlike on other receipts.
      { ...sourceItem(source), value: source.value },
      { label: i18n.authScreen.mobileNumber, value: phoneNumber },
      whatIsBought(rechargeItems),
      {
        label: i18n.recharge.operator,
        value: provider && operatorName(provider),
        logo: provider && operatorLogo(provider),
      },
      { label: i18n.payment.trackingNumber, value: traceNumber },
    ],
  });
}
