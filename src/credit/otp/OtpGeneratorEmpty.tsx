/*
 * Stacks an explanation, overlapping category icons and a retry button under the shared header. It
 * keeps no state and asks for nothing itself: the button only calls onRetry, and the caller
 * decides what takes this view's place.
 */
import { observer } from 'mobx-react';
import { Const, Icons, i18n } from '@/foundation';
import { QorButton } from '@/kit/QorButton';
import { QorText } from '@/kit/QorText';
import { OtpHeader } from './OtpHeader';
import { OverlapIcon } from './OverlapIcon';

/** Shown while no purchase waits for a code: what a code is for. */
export const OtpGeneratorEmpty = observer(function OtpGeneratorEmpty({ onRetry }: { onRetry: () => void }) {
  const { emptyDescription, tryAgainCode } = i18n.credit.otpGenerate;
  return (
    <OtpHeader>
      <QorText numberOfLines={4} style={{ textAlign: 'center' }}>
        {emptyDescription}
      </QorText>
      <OverlapIcon items={Const.creditCategories} />
      <QorButton type="quaternary" startIcon={Icons.refresh} text={tryAgainCode} onPress={onRetry} />
    </OtpHeader>
  );
});
