import { Const, formatDate, i18n, parseDate } from '@/foundation';
import type { Amount } from '@/kit/fields/Amount';
import type { ContactInfo } from '@/model/Contacts';
import { ReceiptUtils } from '@/model/ReceiptUtils';
import { TransactionsReport } from '@/model/TransactionsReport';
import { getFavoriteModel } from '@/model/getFavoriteModel';
import { CrashReporter } from '@/native';
import { type ReceiptInfoItem, openReceipt } from '@/payment/openReceipt';
import type { TransferOrder } from './TransferOrder';

interface Opener {
  updateSorvanikPayment?: (amount: Amount) => void;
  rootComponentId?: string;
  /** The saved transfer that was sent. */
  favoriteId?: number;
}

/** The money has moved: whatever else fails from here, the person gets their receipt. */
export function finishTransfer(order: TransferOrder, trackingNumber: string, opener: Opener) {
  report(order, trackingNumber);
  try {
    opener.updateSorvanikPayment?.(order.amount);
  } catch (error) {
    CrashReporter.captureException(error);
  }
  showReceipt(order, trackingNumber, opener);
}

function report({ amount, source, destination, transferInfo, transferType }: TransferOrder, trackingNumber: string) {
  TransactionsReport.addItem({
    amount: amount.value,
    transactionDate: new Date(),
    trackingNumber,
    transferType,
    transferSourceType: source.type,
    transferSource: source.value,
    bank: source.bank,
    transferDestinationType: destination.type,
    transferDestination: destination.value,
    destinationOwnerName: transferInfo.destination.title,
  });
}

const logoOf = ({ type, bank }: ContactInfo) => ReceiptUtils.transferTypeLogoMap(type, bank?.swiftCode);

/**
 * When the money arrives, if that isn't at once: the receiver may be shown the receipt before. The time was asked for with
 * the preview. If it has passed since, the money goes with a later settlement, and nothing is said about it.
 */
function arrivalOf({ settlementDate }: TransferOrder): ReceiptInfoItem {
  const { hourMin, fullDayFullYear } = Const.dateFormat;
  const isAhead = Number(parseDate(settlementDate)) > Date.now();
  return {
    label: i18n.transferScreen.arrival,
    value: isAhead
      ? `${formatDate(settlementDate, hourMin)} | ${formatDate(settlementDate, fullDayFullYear)}`
      : undefined,
  };
}

function showReceipt(order: TransferOrder, trackingNumber: string, { rootComponentId, favoriteId }: Opener) {
  const { amount, source, destination, transferInfo, transferType, reasonCode, description } = order;
  openReceipt({
    amount: amount.value,
    date: new Date(),
    receiptType: transferType,
    isNavigatePop: true,
    rootComponentId,
    favoriteId,
    favoriteModel: getFavoriteModel({
      source,
      destination,
      amount: amount.value,
      transferType,
      reasonCode,
      description,
    }),
    infoItems: [
      { label: i18n.transferScreen.source, value: source.value, logo: logoOf(source) },
      {
        label: i18n.transferScreen.destination,
        value: destination.value,
        title: transferInfo.destination.title,
        logo: logoOf(destination),
      },
      { label: i18n.payment.trackingNumber, value: trackingNumber },
      arrivalOf(order),
      { label: i18n.general.description, value: description },
    ],
  });
}
