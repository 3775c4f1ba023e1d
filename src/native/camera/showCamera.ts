import { AppState } from '../AppState';

/** The person doesn't allow the camera, or there is none that works. */
export type CameraProblem = 'refused' | 'missing';

/** Has to be handed over to a worker with its message, or closed. */
export type CameraPicture = VideoFrame | ImageBitmap;

export interface CameraOptions {
  /** The front camera is shown as a mirror. */
  facing?: 'back' | 'front';
  /** Gets the video for one of its pictures after another: the next one follows when the promise has ended. */
  onPicture?: (video: HTMLVideoElement) => Promise<unknown>;
  onProblem: (problem: CameraProblem) => void;
}

/**
 * Shows in a `<video>` what a camera sees, without sound, until the returned function is called. While the app is in
 * the background, the camera is off. The browser asks for the permission itself.
 */
export function showCamera(video: HTMLVideoElement, { facing = 'back', onPicture, onProblem }: CameraOptions) {
  let stream: MediaStream | undefined;
  /** Changes whenever the camera is turned on or off, so that what was started before ends. */
  let turn = 0;
  // Without these two an iPhone opens its own player.
  Object.assign(video, { playsInline: true, muted: true, autoplay: true });
  video.style.transform = facing === 'front' ? 'scaleX(-1)' : '';

  const turnOff = () => {
    turn++;
    end(stream);
    stream = undefined;
  };

  const turnOn = async () => {
    turnOff();
    const mine = turn;
    try {
      const opened = await navigator.mediaDevices.getUserMedia({
        audio: false,
        video: {
          facingMode: facing === 'front' ? 'user' : 'environment',
          width: { ideal: 1920 },
          height: { ideal: 1080 },
        },
      });
      if (mine !== turn) {
        end(opened);
        return;
      }
      stream = opened;
      video.srcObject = opened;
      if (onPicture) handOver(onPicture, mine);
    } catch (error) {
      const isRefused = ['NotAllowedError', 'SecurityError'].includes((error as Error).name);
      if (mine === turn) onProblem(isRefused ? 'refused' : 'missing');
    }
  };

  const handOver = (to: NonNullable<typeof onPicture>, mine: number) =>
    video.requestVideoFrameCallback(() => {
      if (mine === turn) void to(video).then(() => handOver(to, mine));
    });

  const update = () => (AppState.current === 'active' ? void turnOn() : turnOff());
  const changes = AppState.addListener(update);
  update();
  return () => {
    changes.remove();
    turnOff();
  };
}

function end(stream: MediaStream | undefined) {
  for (const track of stream?.getTracks() ?? []) track.stop();
}

/**
 * The part of the camera's picture that the person sees behind an element of the page, to be handed to a reader. The
 * video has to fill its place with `object-fit: cover`. A camera that has just started has no picture yet.
 */
export async function pictureBehind(element: Element, video: HTMLVideoElement): Promise<CameraPicture | undefined> {
  const { videoWidth, videoHeight } = video;
  const shown = video.getBoundingClientRect();
  const { left, top, width, height } = element.getBoundingClientRect();
  const scale = Math.max(shown.width / videoWidth, shown.height / videoHeight);
  const [x, wide] = within(videoWidth, (left - shown.left - shown.width / 2) / scale + videoWidth / 2, width / scale);
  const [y, high] = within(videoHeight, (top - shown.top - shown.height / 2) / scale + videoHeight / 2, height / scale);
  try {
    const whole = 'VideoFrame' in globalThis ? new VideoFrame(video) : undefined;
    // Copying takes the page far longer than handing over. But some browsers can't hand over, and some phones turn a
    // picture only when it is shown.
    const part =
      whole?.displayWidth === videoWidth
        ? new VideoFrame(whole, { visibleRect: { x, y, width: wide, height: high } })
        : await createImageBitmap(video, x, y, wide, high);
    whole?.close();
    return part;
  } catch {
    return undefined;
  }
}

/** Start and length of a part that doesn't reach beyond the picture. Cameras give colours for two pixels together. */
function within(size: number, start: number, length: number): [start: number, length: number] {
  const first = 2 * Math.round(Math.max(0, start) / 2);
  return [first, 2 * Math.floor(Math.min(length, size - first) / 2)];
}
