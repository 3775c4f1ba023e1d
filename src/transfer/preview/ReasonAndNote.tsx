/*
 * Two inputs for the details of a payment: a picker for its reason and a text field for its note.
 * Neither keeps what was entered: the code or the text comes in as a prop, and a change leaves
 * through a callback. The picker needs the whole entry to show a choice, so the code is first
 * looked up in the list.
 */
import type { ComponentProps } from 'react';
import { Const, i18n } from '@/foundation';
import { FieldError } from '@/kit/fields/FieldError';
import { QorPicker } from '@/kit/fields/QorPicker';
import { QorText } from '@/kit/QorText';
import { QorTextInput, type QorTextInputProps } from '@/kit/fields/QorTextInput';
import type { TransferReason } from '@/services';

/**
 * Compares the codes as texts, so a saved '7' finds the reason with the number 7. A code that is
 * not in the list gives undefined, which leaves the picker without a choice.
 */
export const reasonOf = (reasons: TransferReason[], code: TransferReason['code'] | undefined) =>
  reasons.find((reason) => String(reason.code) === String(code));

interface ReasonPickerProps extends Pick<
  ComponentProps<typeof QorPicker<TransferReason>>,
  'data' | 'loading' | 'onSelectItem' | 'testId'
> {
  /** The code of the chosen reason. */
  code: TransferReason['code'] | undefined;
  /**
   * Marks the picker as wrong and is shown below it. An empty text counts as no error.
   */
  error?: string;
}

export const ReasonPicker = ({ data, code, error, ...props }: ReasonPickerProps) => (
  <>
    <QorPicker<TransferReason>
      data={data}
      chosen={reasonOf(data, code)}
      {...props}
      hasError={Boolean(error)}
      modalTitle={i18n.payment.reason}
      innerViewMaxHeight={Const.screenHeight / 2}
      noSelectedView={<QorText isSecondary>{i18n.payment.reason}</QorText>}
      renderItem={({ description }) => (
        <QorText numberOfLines={1} fontWeight="semiBold">
          {description}
        </QorText>
      )}
    />
    <FieldError isBelowMargin>{error}</FieldError>
  </>
);

export const NoteInput = (
  props: Pick<QorTextInputProps, 'value' | 'onChangeText' | 'staticSubText' | 'testID' | 'required'>,
) => {
  const { note } = i18n.payment;
  // Only an optional note says so in its placeholder; a required one shows the bare label.
  const placeholder = props.required ? note : `${note} (${i18n.general.optional})`;
  return <QorTextInput {...props} maxLength={30} placeholder={placeholder} />;
};
