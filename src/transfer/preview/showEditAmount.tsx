import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, StringUtils, i18n, showModal, showNotification } from '@/foundation';
import { AmountInput } from '@/kit/fields/AmountInput';
import { tooMuch } from '../transferProblem';
import type { PreviewSharedState } from './PreviewSharedState';

/** Why an amount can't be taken, in the words for the person. */
export const problemWith = (amount: number) =>
  amount
    ? tooMuch(amount)
    : StringUtils.replacePlaceholders(i18n.bill.invalidRequiredInquiryValue, i18n.general.amount);

/** The sheet in which the amount of a transfer is changed. */
export function showEditAmount(preview: PreviewSharedState) {
  const input = createRef<InstanceType<typeof AmountInput>>();
  showModal({
    title: i18n.general.amount,
    innerView: () => (
      <View style={styles.body}>
        <AmountInput ref={input} initialValue={preview.amount} />
      </View>
    ),
    buttons: [
      {
        text: i18n.general.edit,
        onPress(sheet) {
          const amount = input.current!.getAmount();
          const problem = problemWith(amount.value);
          if (problem) {
            showNotification('error', problem);
            return;
          }
          if (amount.value !== preview.amount.value) preview.changeAmount(amount);
          sheet.close();
        },
      },
      { text: i18n.general.cancel, type: 'secondary', onPress: (sheet) => sheet.close() },
    ],
  });
}

const styles = StyleSheet.create({ body: { padding: Const.screenPaddingHorizontal } });
