import { type ReactNode, type Ref, createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { type ButtonSpec, Const, type Sheet, StringUtils, i18n, showModal } from '@/foundation';
import { Amount } from '../fields/Amount';
import { AmountInput } from '../fields/AmountInput';
import { QorText } from '../QorText';

interface Field {
  ref: Ref<InstanceType<typeof AmountInput>>;
  initialValue: Amount;
  onChangeInput: (amount: number) => void;
}

interface Question {
  title?: string;
  /** The amount so far. */
  amount?: Amount;
  hint?: string;
  /** Draws the field, where more than a hint belongs to it. */
  renderField?: (field: Field) => ReactNode;
  /** The button that takes the amount. It can name what is typed. */
  button: (amount: Amount) => Omit<ButtonSpec, 'onPress'>;
  hasCancel?: boolean;
  testId?: string;
  /** Says why an amount can't be taken. Gets the general text for a missing one. */
  problemOf?: (amount: Amount, missing: string) => string | undefined;
  onAmount: (amount: Amount, sheet: Sheet) => unknown;
}

const assureGiven = ({ value }: Amount, missing: string) => (value ? undefined : missing);

/** Opens a sheet in which the person types an amount. It says what is wrong until the amount can be taken. */
export function askForAmount({
  title = i18n.general.amount,
  amount = new Amount(0),
  hint,
  renderField = (field) => <AmountInput {...field} />,
  button,
  hasCancel,
  testId,
  problemOf = assureGiven,
  onAmount,
}: Question) {
  const input = createRef<InstanceType<typeof AmountInput>>();
  const confirm = (sheet: Sheet) => {
    const typed = input.current!.getAmount();
    const { invalidRequiredInquiryValue } = i18n.bill;
    const missing = StringUtils.replacePlaceholders(invalidRequiredInquiryValue, i18n.general.amount).trim();
    const problem = problemOf(typed, missing);
    if (problem) input.current!.showError(problem);
    else void onAmount(typed, sheet);
  };
  const cancel = { text: i18n.general.cancel, type: 'secondary' as const, onPress: (sheet: Sheet) => sheet.close() };
  const buttons = (typed: Amount): ButtonSpec[] => [
    { ...button(typed), onPress: confirm },
    ...(hasCancel ? [cancel] : []),
  ];
  showModal({
    title,
    isForTyping: true,
    innerView: (sheet) => (
      <View testID={testId} style={styles.body}>
        {hint && <QorText isSecondary>{hint}</QorText>}
        {renderField({
          ref: input,
          initialValue: amount,
          onChangeInput: (value) => sheet.setButtons(buttons(new Amount(value))),
        })}
      </View>
    ),
    buttons: buttons(amount),
  });
}

const styles = StyleSheet.create({ body: { padding: Const.screenPaddingHorizontal, gap: 12 } });
