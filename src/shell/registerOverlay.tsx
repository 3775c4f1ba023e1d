import { useEffect } from 'react';
import { i18n, overlayNames, showNotification } from '@/foundation';
import { Boundary } from '@/kit/Boundary';
import { Navigation } from '@/native';

interface Props {
  componentId: string;
  onClose?: () => void;
}

/** Closes an overlay that can't be drawn. Nothing below it could be pressed otherwise. */
function FailedOverlay({ name, componentId, onClose }: Props & { name: string }) {
  useEffect(() => {
    Navigation.dismissOverlay(componentId).catch(() => {});
    onClose?.();
    // A message that can't be drawn would bring itself back again and again.
    if (name !== overlayNames.inAppNotification) showNotification('error', i18n.errors.detailsLoadFailed);
  }, [name, componentId, onClose]);
  return null;
}

/** Tells the navigation an overlay, which leaves with a word about it if it can't be drawn. */
export function registerOverlay(name: string, ref: Parameters<typeof Navigation.registerOverlay>[1]) {
  Navigation.registerOverlay(name, async () => {
    const Overlay = await ref();
    return function Guarded(props: Props) {
      return (
        <Boundary renderFailed={() => <FailedOverlay {...props} name={name} />}>
          <Overlay {...props} />
        </Boundary>
      );
    };
  });
}
