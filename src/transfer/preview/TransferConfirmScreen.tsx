import type { ScreenProps } from '@/shell';
import { PreviewConfirmScreen, type PreviewProps } from './PreviewConfirmScreen';

/** The preview of a transfer that the support assistant has prepared. */
export const TransferConfirmScreen = (props: Omit<PreviewProps, 'type'> & ScreenProps) => (
  <PreviewConfirmScreen {...props} type="TRANSFER" hasEmptyNote={false} />
);
