import { Icons, i18n } from '@/foundation';
import type { Amount } from '@/kit/fields/Amount';
import { askForAmount } from '@/kit/overlays/askForAmount';
import { chooseSource } from '@/accounts/sources/chooseSource';
import { Screens, navigateTo } from '@/shell';

/** Begins to fill the wallet. The receipt at the end leads back to the screen with `rootComponentId`. */
export const showCharge = (rootComponentId: string) =>
  askForWalletAmount(i18n.wallet.chargeTitle, Infinity, (amount) =>
    chooseSource({
      from: 'WalletScreen',
      operation: 'CHARGE_WALLET',
      amount,
      hasSmartSource: true,
      onSelectSource: (source) =>
        navigateTo({ screen: Screens.wallet.confirm, props: { amount, source, rootComponentId } }),
    }),
  );

/** Begins to take money out of the wallet. If its balance isn't known, only the server can say what is too much. */
export const showWithdrawal = (rootComponentId: string, balance = Infinity) =>
  askForWalletAmount(i18n.wallet.withdrawTitle, balance, (amount) =>
    navigateTo({ screen: Screens.wallet.ibanList, props: { amount, rootComponentId } }),
  );

function askForWalletAmount(title: string, maximum: number, onContinue: (amount: Amount) => void) {
  const { enterAmount, errorWithdrawAmount } = i18n.wallet;
  askForAmount({
    title,
    hint: enterAmount,
    problemOf: ({ value }) => (value ? (value > maximum ? errorWithdrawAmount : undefined) : enterAmount),
    button: () => ({ text: i18n.general.continue, endIcon: Icons.continue }),
    onAmount(amount, sheet) {
      sheet.close();
      onContinue(amount);
    },
  });
}
