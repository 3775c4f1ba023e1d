import { type CreditPreviewProps, CreditPreviewSpecificView } from '@/credit';
import type { ScreenProps } from '@/shell';
import { PreviewConfirmScreen, type PreviewProps } from './PreviewConfirmScreen';

/** Shows a payment before it is sent: a transfer, or cash from a credit line. */
export const PreviewConfirmWrapperScreen = (props: (PreviewProps | CreditPreviewProps) & ScreenProps) =>
  props.type === 'CREDIT' ? <CreditPreviewSpecificView {...props} /> : <PreviewConfirmScreen {...props} />;
