/*
 * Opens a sheet with an amount field that starts at the preview's amount. What is typed stays in
 * the field until the edit button reads and checks it, so cancelling leaves the preview as it was.
 */
import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, StringUtils, i18n, showModal } from '@/foundation';
import { AmountInput } from '@/kit/fields/AmountInput';
import { amountProblem } from '../amountProblem';
import type { PreviewSharedState } from './PreviewSharedState';

/** The sheet in which the amount of a transfer is changed. */
export function showEditAmount(preview: PreviewSharedState) {
  // The buttons are not part of the inner view, so this ref is how they reach the field. It is set
  // only while the field is mounted.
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
          const { invalidRequiredInquiryValue } = i18n.bill;
          const missing = StringUtils.replacePlaceholders(invalidRequiredInquiryValue, i18n.general.amount).trim();
          const problem = amountProblem(amount, missing);
          // The sheet stays open with the problem at the field, so that the amount can be
          // corrected.
          if (problem) {
            input.current!.showError(problem);
            return;
          }
          // An unchanged amount isn't handed on: changeAmount would discard the kind of transfer
          // that the person has chosen and load the kinds again.
          if (amount.value !== preview.amount.value) preview.changeAmount(amount);
          sheet.close();
        },
      },
      { text: i18n.general.cancel, type: 'secondary', onPress: (sheet) => sheet.close() },
    ],
  });
}

const styles = StyleSheet.create({ body: { padding: Const.screenPaddingHorizontal } });
