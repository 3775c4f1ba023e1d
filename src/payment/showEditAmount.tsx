/*
 * Shows a sheet with an amount field, starting from the current amount, and buttons to accept or
 * cancel. Accepting reads the field through its ref and passes the amount to problemOf: a returned
 * text is shown at the field and the sheet stays open, otherwise the sheet closes.
 */
import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, StringUtils, i18n, showModal } from '@/foundation';
import type { Amount } from '@/kit/fields/Amount';
import { AmountInput } from '@/kit/fields/AmountInput';

interface Options {
  title?: string;
  amount: Amount;
  /** Says why an amount can't be taken. Gets the text for a missing one. */
  problemOf?: (amount: Amount, missing: string) => string | undefined;
  /**
   * Called before the sheet closes, and only if the value differs from the one it was opened with.
   */
  onChange: (amount: Amount) => void;
}

/**
 * Zero counts as missing too. A caller's own problemOf replaces this check, so it has to return
 * the given text itself if an empty amount is to be refused.
 */
const assureGiven = ({ value }: Amount, missing: string) => (value ? undefined : missing);

/** The sheet in which the amount of a payment is changed before it is sent. */
export function showEditAmount({ title = i18n.general.amount, amount, problemOf = assureGiven, onChange }: Options) {
  const input = createRef<InstanceType<typeof AmountInput>>();
  showModal({
    title,
    isForTyping: true,
    innerView: () => (
      <View style={styles.body}>
        <AmountInput ref={input} initialValue={amount} />
      </View>
    ),
    buttons: [
      {
        text: i18n.general.edit,
        // The field exists by the time a button can be pressed, which the non-null assertions on
        // the ref rely on.
        onPress(sheet) {
          const changed = input.current!.getAmount();
          const { invalidRequiredInquiryValue } = i18n.bill;
          const missing = StringUtils.replacePlaceholders(invalidRequiredInquiryValue, i18n.general.amount).trim();
          const problem = problemOf(changed, missing);
          if (problem) {
            input.current!.showError(problem);
            return;
          }
          if (changed.value !== amount.value) onChange(changed);
          sheet.close();
        },
      },
      { text: i18n.general.cancel, type: 'secondary', onPress: (sheet) => sheet.close() },
    ],
  });
}

const styles = StyleSheet.create({ body: { padding: Const.screenPaddingHorizontal } });
