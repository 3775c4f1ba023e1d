/*
 * Lets a person pick a reason from the caller's list, with room for an error below. The caller
 * keeps the choice: its code comes in and is looked up in the list by reasonOf. A reason without a
 * description is listed by its code, so that its row isn't blank.
 */
import type { ComponentProps } from 'react';
import { Const, i18n } from '@/foundation';
import { FieldError } from '@/kit/fields/FieldError';
import { QorPicker } from '@/kit/fields/QorPicker';
import { QorText } from '@/kit/QorText';
import type { TransferReason } from '@/services';
import { reasonOf } from '../send/reasons';

interface Props extends Pick<ComponentProps<typeof QorPicker<TransferReason>>, 'data' | 'loading' | 'testId'> {
  /**
   * Undefined as long as nothing is chosen; the picker then shows its label instead.
   */
  selectedCode: TransferReason['code'] | undefined;
  /**
   * Gets the whole entry, so the caller takes the code from it and passes that back as
   * selectedCode.
   */
  onSelectReason: (reason: TransferReason) => void;
  /**
   * Any text but an empty one also puts the picker in its error state.
   */
  error?: string;
}

/** The field for what a transfer is for. */
export const TransferReasonCode = ({ data, selectedCode, onSelectReason, error, ...props }: Props) => (
  <>
    <QorPicker<TransferReason>
      data={data}
      chosen={reasonOf(data, selectedCode)}
      onSelectItem={onSelectReason}
      {...props}
      hasError={Boolean(error)}
      modalTitle={i18n.payment.reason}
      innerViewMaxHeight={Const.screenHeight / 2}
      noSelectedView={<QorText isSecondary>{i18n.payment.reason}</QorText>}
      renderItem={({ code, description }) => (
        <QorText numberOfLines={1} fontWeight="semiBold">
          {description || code}
        </QorText>
      )}
    />
    <FieldError isBelowMargin>{error}</FieldError>
  </>
);
