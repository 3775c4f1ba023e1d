/*
 * Asks a question about the deposit's present state and offers one button that sets the opposite
 * through `updateDeposit`. The state is read once, when the sheet is opened, so the question, the
 * icon, the button and the value sent agree even if the deposit changes meanwhile. `runInSheet`
 * carries the request and gets one general text for whatever failure occurs.
 */
import { StyleSheet, View } from 'react-native';
import { Const, Icons, type Sheet, StringUtils, TestIds, getTheme, i18n, showModal } from '@/foundation';
import { QorCircleIconView } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { runInSheet } from '@/kit/overlays/runInSheet';
import type { Bank, Deposit } from '@/model/Bank';
import { updateDeposit } from './updateDeposit';

/** Asks before a deposit is switched on or off in the app. `update` is called once it is. */
export function showConfirmActivationDeposit(bank: Bank, deposit: Deposit, update?: () => void) {
  const { depositNumber } = deposit;
  // Only an explicit `false` means off. With `enabled` missing, the sheet offers to disable the
  // deposit and sends `enabled: false`.
  const enabled = deposit.enabled !== false;
  const texts = i18n.bankDetailScreen;
  const target = enabled ? texts.disableDeposit : texts.enableDeposit;
  const question = StringUtils.replacePlaceholders(
    texts.activationDepositTitle,
    StringUtils.leftToRight(depositNumber),
    target,
  );

  // `update` hangs on the promise of `updateDeposit`, so it is skipped when that rejects. Without
  // an `update`, `then(undefined)` just passes the result on.
  const changeDepositStatus = (sheet: Sheet) =>
    runInSheet(sheet, () => updateDeposit(bank, deposit, { enabled: !enabled }).then(update), {
      textOf: () => i18n.exceptions.UnknownException,
    });

  showModal({
    title: question,
    showHeader: false,
    innerView: () => (
      <View
        testID={TestIds.bankScreen.bankDetailScreen.depositAndCardListParent.activationInnerView.id}
        style={styles.body}
      >
        <QorCircleIconView
          icon={enabled ? Icons.disableDeposit : Icons.enableDeposit}
          size={50}
          diameter={90}
          color={enabled ? getTheme().text.error : getTheme().general.primary}
          bgColor="surface"
        />
        <QorText fontWeight="semiBold" numberOfLines={3} style={styles.text}>
          {question}
        </QorText>
        <QorText isSecondary numberOfLines={4} style={styles.text}>
          {StringUtils.replacePlaceholders(texts.activationDepositHint, target, enabled ? texts.dont : texts.become)}
        </QorText>
      </View>
    ),
    buttons: [{ text: target, type: enabled ? 'delete' : 'primary', onPress: changeDepositStatus }],
  });
}

const styles = StyleSheet.create({
  body: { alignItems: 'center', paddingHorizontal: Const.screenPaddingHorizontal, paddingBottom: 15, gap: 10 },
  text: { textAlign: 'center' },
});
