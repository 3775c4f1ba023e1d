import { type CreditPreviewProps, CreditPreviewSpecificView } from '@/credit';
import { PreviewConfirmScreenTypes } from '@/model/Enumerations';
import type { ScreenProps } from '@/shell';
import { PreviewConfirmScreen, type PreviewProps } from './PreviewConfirmScreen';

/** Shows a payment before it is sent: a transfer, or cash from a credit line. */
export const PreviewConfirmWrapperScreen = (props: (PreviewProps | CreditPreviewProps) & ScreenProps) =>
  props.type === PreviewConfirmScreenTypes.CREDIT ? (
    <CreditPreviewSpecificView {...props} />
  ) : (
    <PreviewConfirmScreen {...props} />
  );
