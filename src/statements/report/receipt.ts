/*
 * Builds the receipt of a payment from the report, with a model for saving it and a way to repeat
 * it where these are possible. The rows about the receiver come from destinationRows. Saving and
 * repeating both get their data from transferOf, so a change there affects the two of them.
 */
import { i18n } from '@/foundation';
import { Banks } from '@/model/Banks';
import { ContactInfo } from '@/model/Contacts';
import type { TransferTypeNames } from '@/model/Enumerations';
import { getFavoriteModel } from '@/model/getFavoriteModel';
import { ReceiptUtils } from '@/model/ReceiptUtils';
import { type ReceiptInfoItem, openReceipt } from '@/payment/openReceipt';
import { type EarlierTransfer, previewAgain } from '@/payment/previewAgain';
import type { TransactionReportItem } from '@/services';
import { billKind, destinationLogo, getSwiftCode, isUtilityBill, receiverName, sourceLogo } from './sides';

/** Opens the receipt of a payment from the report. */
export function navigateToReceiptScreen(item: TransactionReportItem) {
  const { amount, transactionDate, transferType, transferSourceType, transferSource, description, isRepeatable } = item;
  // The report gives money that went out as a negative amount, so -1000 appears as 1000 on the
  // receipt. The model for saving is made right away, but the transfer to repeat is built only
  // when it is asked for.
  openReceipt({
    amount: -amount,
    date: transactionDate,
    receiptType: transferType,
    infoItems: [
      {
        label: i18n.transferScreen.source,
        value: ReceiptUtils.sourceValue(transferSourceType, transferSource),
        logo: sourceLogo(item),
      },
      ...destinationRows(item),
      { label: i18n.payment.trackingNumber, value: item.trackingNumber },
      { label: i18n.general.description, value: description },
    ],
    favoriteModel: ReceiptUtils.isFavoriteSupported(transferType)
      ? getFavoriteModel({ ...transferOf(item), description, transferType: transferType as TransferTypeNames })
      : undefined,
    ...(isRepeatable && {
      // The preview doesn't open if the receipt was closed before it was ready.
      repeatTransferTransaction: (isMounted) => previewAgain(transferOf(item), () => isMounted.current),
    }),
  });
}

/** A utility bill has a number and a kind; everything else has a receiver. */
function destinationRows(item: TransactionReportItem): ReceiptInfoItem[] {
  // A utility bill gives two rows, its number and its kind, and the logo stands with the kind. Any
  // other payment gives a single row. If no information is found for the bill, the value of the
  // kind stays undefined.
  const { transferDestinationType: type, transferDestination, transferType } = item;
  const logo = destinationLogo(item);
  if (isUtilityBill(type)) {
    const kind = billKind(type);
    return [
      { label: ReceiptUtils.billTitle(kind), value: transferDestination },
      { label: i18n.bill.billType, value: ReceiptUtils.getBillItemInfo(kind, transferDestination)?.title, logo },
    ];
  }
  // Credit goes to the person's own account, whose number is no secret.
  const value =
    transferType === 'CREDIT_WITHDRAW' ? transferDestination : ReceiptUtils.destinationValue(type, transferDestination);
  // The name becomes the title only if it differs from the value, so the same text doesn't appear
  // twice in one row.
  const name = receiverName(item);
  return [{ label: i18n.transferScreen.destination, value, title: name !== value ? name : undefined, logo }];
}

/**
 * The casts to this type in transferOf check nothing, and a wallet or a bill would pass through
 * them too. The callers have to decide first, by isFavoriteSupported or isRepeatable, whether the
 * payment is a transfer of this sort.
 */
type NumberType = 'CARD' | 'DEPOSIT' | 'IBAN';

function transferOf(item: TransactionReportItem): EarlierTransfer {
  // The source's bank is found by the swift code on the item, the destination's by the one that
  // getSwiftCode works out. An item without a bank passes undefined on to the lookup.
  const bankOf = (swiftCode?: string) => Banks.getInstance().getBankBySwiftCode(swiftCode);
  // Taken without its sign, so a repeated or saved transfer of -1000 starts with 1000.
  return {
    amount: Math.abs(item.amount),
    source: new ContactInfo({
      title: '',
      value: item.transferSource,
      type: item.transferSourceType as NumberType,
      bank: bankOf(item.bank?.swiftCode),
    }),
    destination: new ContactInfo({
      title: '',
      value: item.transferDestination,
      type: item.transferDestinationType as NumberType,
      bank: bankOf(getSwiftCode(item)),
    }),
  };
}
