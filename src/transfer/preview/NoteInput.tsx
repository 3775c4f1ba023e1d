import { i18n } from '@/foundation';
import { QorTextInput, type QorTextInputProps } from '@/kit/fields/QorTextInput';

/** The field for a transfer's note, which most kinds of transfer don't need. */
export const NoteInput = (
  props: Pick<QorTextInputProps, 'value' | 'onChangeText' | 'staticSubText' | 'testID' | 'required'>,
) => {
  const { note } = i18n.payment;
  const placeholder = props.required ? note : `${note} (${i18n.general.optional})`;
  return <QorTextInput {...props} maxLength={30} placeholder={placeholder} />;
};
