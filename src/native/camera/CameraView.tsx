import { useEffect, useRef } from 'react';
import { type CameraOptions, showCamera } from './showCamera';

/**
 * Fills its place with what a camera sees, for as long as it is mounted and not `isResting`. The other props are those
 * of `showCamera`, which a view that isn't made with React can call itself. The handlers must not change.
 */
export function CameraView({ isResting = false, ...options }: CameraOptions & { isResting?: boolean }) {
  const video = useRef<HTMLVideoElement>(null);
  useEffect(
    () => (isResting ? undefined : showCamera(video.current!, options)),
    // The handlers are left out: new ones would turn the camera off and on.
    [isResting, options.facing],
  );
  return <video ref={video} muted style={{ width: '100%', height: '100%', objectFit: 'cover' }} />;
}
