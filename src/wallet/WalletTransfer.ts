import { Const, i18n, rials } from '@/foundation';
import { BankUtils } from '@/model/BankUtils';
import type { MyselfContactInfo } from '@/model/Contacts';
import { ReceiptUtils } from '@/model/ReceiptUtils';
import { openReceipt } from '@/payment/openReceipt';
import type { WithdrawDestination } from '@/services';

/** Money on its way into the wallet, or out of it: it has a source or a destination. */
export interface WalletTransfer {
  source?: MyselfContactInfo;
  destination?: WithdrawDestination;
  /** The wallet's screen, if this began there. The receipt leads back to it. */
  rootComponentId?: string;
  /** The screen of a purchase that the money is for. Then the receipt leads back there. */
  purchaseScreenId?: string;
}

export const isFromGateway = ({ source }: WalletTransfer) => source?.type === Const.wallet.chargeWalletByPaymentGateway;

interface Done {
  amount: number;
  date?: string;
  commission?: number;
  trackingCode: string;
}

export function openWalletReceipt(transfer: WalletTransfer, { amount, date, commission, trackingCode }: Done) {
  const { source, destination, rootComponentId, purchaseScreenId = rootComponentId } = transfer;
  const { chargeWalletByPaymentGateway, chargeWalletByPaymentService } = Const.wallet;
  const { transferTypeLogoMap } = ReceiptUtils;
  const wallet = { value: i18n.wallet.title, logo: transferTypeLogoMap('WALLET') };
  const from = source && { value: source.value, logo: transferTypeLogoMap('IPG', source.bank?.swiftCode) };
  const to = destination && {
    value: destination.iban,
    title: destination.title || undefined,
    logo: transferTypeLogoMap('IBAN', BankUtils.getByIban(destination.iban).swiftCode),
  };
  openReceipt({
    amount,
    date: date ?? new Date(),
    receiptType: to
      ? 'WALLET_WITHDRAW'
      : isFromGateway(transfer)
        ? chargeWalletByPaymentGateway
        : chargeWalletByPaymentService,
    rootComponentId: purchaseScreenId,
    isNavigatePop: true,
    infoItems: [
      { label: i18n.transferScreen.source, ...(from ?? wallet) },
      { label: i18n.transferScreen.destination, ...(to ?? wallet) },
      { label: i18n.general.commission, value: commission ? rials(commission) : undefined },
      { label: i18n.payment.trackingNumber, value: trackingCode },
    ],
  });
}
