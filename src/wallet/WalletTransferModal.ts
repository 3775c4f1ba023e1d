import { Icons, i18n } from '@/foundation';
import { askForAmount } from '@/kit/overlays/askForAmount';
import { chooseSource } from '@/accounts/sources/chooseSource';
import { Screens, navigateTo } from '@/shell';

export const WalletTransferType = { Charge: 'Charge', Withdraw: 'withdraw' } as const;
export type WalletTransferType = (typeof WalletTransferType)[keyof typeof WalletTransferType];

/**
 * Begins to fill the wallet or to take money out of it. The receipt at the end leads back to the screen with
 * `rootComponentId`. If the balance isn't known, only the server can say what is too much.
 */
export function WalletTransferModal(type: WalletTransferType, rootComponentId: string, balanceWallet = Infinity) {
  const { chargeTitle, withdrawTitle, enterAmount, errorWithdrawAmount } = i18n.wallet;
  const isCharge = type === WalletTransferType.Charge;
  const maximum = isCharge ? Infinity : balanceWallet;
  askForAmount({
    title: isCharge ? chargeTitle : withdrawTitle,
    hint: enterAmount,
    problemOf: ({ value }) => (value ? (value > maximum ? errorWithdrawAmount : undefined) : enterAmount),
    button: () => ({ text: i18n.general.continue, endIcon: Icons.continue }),
    onAmount(amount, sheet) {
      sheet.close();
      if (!isCharge) {
        navigateTo({ screen: Screens.wallet.ibanList, props: { amount, rootComponentId } });
        return;
      }
      chooseSource({
        from: 'WalletScreen',
        operation: 'CHARGE_WALLET',
        amount,
        hasSmartSource: true,
        onSelectSource: (source) =>
          navigateTo({ screen: Screens.wallet.confirm, props: { amount, source, rootComponentId } }),
      });
    },
  });
}
