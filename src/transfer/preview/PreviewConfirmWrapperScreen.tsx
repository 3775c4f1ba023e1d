import type { ScreenProps } from '@/shell';
import { PreviewConfirmScreen } from '../send/PreviewConfirmScreen';
import type { PreviewProps } from './PreviewSharedState';
import { SharedProvider } from './SharedContext';

/** The preview of a transfer, with a state of its own each time it opens. */
export function PreviewConfirmWrapperScreen(props: PreviewProps & ScreenProps) {
  return (
    <SharedProvider amount={props.amount}>
      <PreviewConfirmScreen {...props} />
    </SharedProvider>
  );
}
