import { observer } from 'mobx-react';
import { Const, StringUtils, i18n } from '@/foundation';
import { QorTextInput, type QorTextInputProps } from './QorTextInput';
import { findIban, typedNumber } from './typedNumber';

/** The field for an IBAN, whose "IR" is there from the start. A copied one is taken out of its text. */
export const IbanInput = observer(function IbanInput({
  digits,
  onChange,
  ...rest
}: {
  /** Without "IR". */
  digits: string;
  onChange: (digits: string) => void;
} & Pick<QorTextInputProps, 'testID' | 'innerButton' | 'innerButtonWidth'>) {
  return (
    <QorTextInput
      isNumber
      forceLTR
      digitsInView={Const.maxIbanLength}
      postFix="IR"
      placeholder={i18n.transferScreen.number.IBAN}
      value={StringUtils.formatValue(digits, Const.ibanIRFormatTextInput)}
      onChangeText={(text) => onChange(typedNumber(text, Const.maxIbanLength, findIban) ?? digits)}
      {...rest}
    />
  );
});
