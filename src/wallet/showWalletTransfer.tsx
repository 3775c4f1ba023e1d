import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, Icons, i18n, showModal } from '@/foundation';
import type { Amount } from '@/kit/fields/Amount';
import { AmountInput } from '@/kit/fields/AmountInput';
import { QorText } from '@/kit/QorText';
import { chooseSource } from '@/accounts/sources/chooseSource';
import { Screens, navigateTo } from '@/shell';

/** Begins to fill the wallet. The receipt at the end leads back to the screen with `rootComponentId`. */
export const showCharge = (rootComponentId: string) =>
  askForAmount(i18n.wallet.chargeTitle, Infinity, (amount) =>
    chooseSource({
      operation: 'CHARGE_WALLET',
      amount,
      hasSmartSource: true,
      onSelectSource: (source) =>
        navigateTo({ screen: Screens.wallet.confirm, props: { amount, source, rootComponentId } }),
    }),
  );

/** Begins to take money out of the wallet. If its balance isn't known, only the server can say what is too much. */
export const showWithdrawal = (rootComponentId: string, balance = Infinity) =>
  askForAmount(i18n.wallet.withdrawTitle, balance, (amount) =>
    navigateTo({ screen: Screens.wallet.ibanList, props: { amount, rootComponentId } }),
  );

function askForAmount(title: string, maximum: number, onContinue: (amount: Amount) => void) {
  const input = createRef<InstanceType<typeof AmountInput>>();
  const { enterAmount, errorWithdrawAmount } = i18n.wallet;
  showModal({
    title,
    innerView: () => (
      <View style={styles.body}>
        <QorText isSecondary>{enterAmount}</QorText>
        <AmountInput ref={input} />
      </View>
    ),
    buttons: [
      {
        text: i18n.general.continue,
        endIcon: Icons.continue,
        onPress(sheet) {
          const amount = input.current!.getAmount();
          if (!amount.value) input.current!.showError(enterAmount);
          else if (amount.value > maximum) input.current!.showError(errorWithdrawAmount);
          else {
            sheet.close();
            onContinue(amount);
          }
        },
      },
    ],
  });
}

const styles = StyleSheet.create({ body: { gap: 10, padding: Const.screenPaddingHorizontal } });
