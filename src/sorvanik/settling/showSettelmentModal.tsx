import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, i18n, type Sheet, showModal, showNotification, TestIds } from '@/foundation';
import { QorText } from '@/kit/QorText';
import { Amount } from '@/kit/fields/Amount';
import { AmountInput } from '@/kit/fields/AmountInput';
import { isRefusal } from '@/payment/payOnce';
import { sendFromSheet } from '@/payment/sendFromSheet';
import { textOfFailure } from '@/services';
import type { Group, Id } from '../Group';
import { addPayment, editPayment, type Payment } from './payments';

const ids = TestIds.sorvanik.detailGroup.accountTab.tasvieButton.modal;

interface Options {
  /** The recorded payment to change. Without it a new one is recorded. */
  paymentId?: Id;
  /** Called once the payment has been recorded, or may have been. */
  onSent?: () => void;
}

/** The sheet in which a person says how much of an amount one member has paid to another. */
export function showSettelmentModal(
  group: Group,
  payment: Payment & { amount: number },
  { paymentId, onSent }: Options = {},
) {
  const texts = i18n.sorvanik.accountManager;
  const input = createRef<InstanceType<typeof AmountInput>>();
  const isEdit = paymentId !== undefined;

  const send = async (sheet: Sheet) => {
    const amount = input.current!.getAmount().value;
    const changed: Payment = { ...payment, amount: `${amount}` };
    const problem = problemWith(amount, payment.amount);
    if (problem) {
      input.current!.showError(problem);
      return false;
    }
    try {
      await (isEdit ? editPayment(group, paymentId, changed) : addPayment(group, changed));
      showNotification('success', i18n.sorvanik.settelmentSuccessfully);
    } catch (failure) {
      if (isRefusal(failure)) {
        showNotification('error', textOfFailure(failure));
        return false;
      }
      // A second press could record the payment twice.
      showNotification('error', texts.settelmentUnknown);
    }
    sheet.close();
    onSent?.();
    return true;
  };

  showModal({
    title: isEdit ? texts.editSettelment : texts.settelment,
    innerView: () => (
      <View testID={ids.id} style={styles.body}>
        <QorText>{texts.settelmentDescription}</QorText>
        <AmountInput ref={input} initialValue={new Amount(payment.amount)} />
      </View>
    ),
    buttons: [{ text: texts.settel, testID: ids.button.id, onPress: sendFromSheet(send) }],
  });
}

function problemWith(amount: number, most: number) {
  const { amountRequired, moreThanMaximumAmount } = i18n.credit;
  if (!amount) return amountRequired;
  return amount > most ? moreThanMaximumAmount : undefined;
}

const styles = StyleSheet.create({ body: { padding: Const.screenPaddingHorizontal, gap: 12 } });
