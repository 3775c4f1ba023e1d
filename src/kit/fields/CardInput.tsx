import { observer } from 'mobx-react';
import { ClipboardUtils, Const, Icons, StringUtils, i18n } from '@/foundation';
import { QorTextInput, type QorTextInputProps } from './QorTextInput';
import { typedNumber } from './typedNumber';

/** The field for a card number. A copied one is taken out of its text. */
export const CardInput = observer(function CardInput({
  digits,
  onChange,
  onOther,
  hideCardIcon = false,
  ...rest
}: {
  digits: string;
  onChange: (digits: string) => void;
  /** Gets a pasted text that is no card number. */
  onOther?: (text: string) => void;
  hideCardIcon?: boolean;
} & Pick<QorTextInputProps, 'testID' | 'staticSubText' | 'innerButton' | 'innerButtonWidth'>) {
  return (
    <QorTextInput
      isNumber
      forceLTR
      startIcon={hideCardIcon ? undefined : Icons.card}
      placeholder={i18n.transferScreen.number.CARD}
      value={StringUtils.formatValue(digits, Const.panFormat)}
      onChangeText={(text) => {
        const typed = typedNumber(text, Const.maxCardLength, ClipboardUtils.getCardFromString);
        if (typed === undefined) onOther?.(text);
        else onChange(typed);
      }}
      {...rest}
    />
  );
});
