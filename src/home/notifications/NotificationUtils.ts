/*
 * Turns the data of a notification into a receipt on the screen. A tap leads from
 * `onOpenNotification` to `notificationAction`, which parses the parameters and picks a receipt by
 * the action. The two functions at the end translate the server's fields into the rows of
 * `openReceipt`. Their boolean travels back to the caller and tells whether a receipt was opened.
 */
import { Const, i18n } from '@/foundation';
import { Banks } from '@/model/Banks';
import { ReceiptUtils } from '@/model/ReceiptUtils';
import { User } from '@/model/User';
import { Push } from '@/native';
import { openReceipt } from '@/payment/openReceipt';
import { type CreditWithdrawParams, type PayedBillReceiptParams, parseAnswer } from '@/services';
import { screenOpened } from '@/shell';
import { getSwiftCode } from '@/statements';

const { PayedBillReceipt, creditWithdraw } = Const.notificationAction;

/** What notifications do in the app. A tapped one opens the receipt of the payment that it tells of. */
export const NotificationUtils = {
  /** One has come while the app is open. It tells of money that has moved without this phone. */
  onNotification: () => Banks.getInstance().markStale(),

  /** Opens the receipt of the notification that was tapped last. Returns whether there was one. */
  async onOpenNotification() {
    // While another screen is still opening, the receipt has to wait, so that it comes after that
    // screen and not before it.
    await screenOpened();
    const data = (await Push.takeTapped()) as { action?: string; params?: string } | undefined;
    // The result is false when nothing was tapped, and also when the tapped message opens no
    // receipt.
    return !!data && NotificationUtils.notificationAction(data.action, data.params);
  },

  /** `params` is JSON. A message that lacks what the receipt needs opens nothing. */
  notificationAction(action?: string, params = '') {
    let parsed: unknown;
    try {
      // Long tracking numbers written as bare JSON numbers keep all their digits here:
      // 98765432109876543 reaches the receipt unchanged.
      parsed = parseAnswer(params);
    } catch {
      return false;
    }
    // The text `null` is valid JSON and gets past the catch, but taking fields out of null below
    // would throw.
    if (!parsed) return false;
    if (action === PayedBillReceipt) return openBillReceipt(parsed as Partial<PayedBillReceiptParams>);
    if (action === creditWithdraw) return openCashOutReceipt(parsed as CreditWithdrawParams);
    return false;
  },
};

/**
 * A tracking number that is null or undefined becomes an empty value, not the word "null" or
 * "undefined".
 */
function openBillReceipt({ amount, date, source, destination, trackingNumber }: Partial<PayedBillReceiptParams>) {
  // The fields of both are read below and would throw without them. A missing amount or date does
  // not stop the receipt.
  if (!source || !destination) return false;
  const { title, transferSourceType, transferSource, bank } = source;
  const { transferDestination, destinationOwnerName, transferDestinationType } = destination;
  openReceipt({
    amount,
    date,
    receiptType: 'BILL_PAYMENT',
    infoItems: [
      {
        label: i18n.transferScreen.source,
        value: title || ReceiptUtils.sourceValue(transferSourceType, transferSource),
        logo: ReceiptUtils.transferTypeLogoMap(transferSourceType, bank?.swiftCode, transferSource),
      },
      {
        label: i18n.transferScreen.destination,
        value: transferDestination,
        title: destinationOwnerName,
        logo: ReceiptUtils.transferTypeLogoMap(transferDestinationType, getSwiftCode(destination)),
      },
      {
        label: i18n.payment.trackingNumber,
        value: String(trackingNumber ?? ''),
      },
    ],
  });
  return true;
}

function openCashOutReceipt(cashOut: CreditWithdrawParams) {
  const { amount, transactionDate, source, destination, destinationBankId, trackingNumber } = cashOut;
  // `parseInt` works on text, so the id goes through `String` first: 12 and "12" both look up bank
  // 12.
  const { swiftCode } = Banks.getInstance().getBankById(Number.parseInt(String(destinationBankId), 10));
  openReceipt({
    amount,
    date: transactionDate,
    receiptType: 'CREDIT_WITHDRAW',
    infoItems: [
      {
        label: i18n.transferScreen.source,
        value: ReceiptUtils.sourceValue('CREDIT', source),
        logo: ReceiptUtils.transferTypeLogoMap('CREDIT', undefined, source),
      },
      {
        label: i18n.transferScreen.destination,
        value: destination,
        title: User.getInstance().displayName(),
        logo: ReceiptUtils.transferTypeLogoMap('DEPOSIT', swiftCode),
      },
      {
        label: i18n.payment.trackingNumber,
        value: String(trackingNumber ?? ''),
      },
    ],
  });
  return true;
}
