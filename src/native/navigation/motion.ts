import type { Motion, Pose } from './layouts';

const frame = ({ opacity = 1, x = 0, y = 0, scale = 1 }: Pose): Keyframe => ({
  opacity,
  transform: `translate(${x}px, ${y}px) scale(${scale})`,
});

const after = (milliseconds: number) => new Promise<void>((resolve) => setTimeout(resolve, milliseconds));

/** Plays an animation. It is skipped if the person has asked for less motion. */
export async function play(element: HTMLElement | null | undefined, motion: Motion | undefined) {
  if (!element?.animate || !motion || matchMedia('(prefers-reduced-motion: reduce)').matches) return;
  const { from, to, duration, easing = 'cubic-bezier(0, 0, 0.2, 1)' } = motion;
  const animation = element.animate([...(from ? [frame(from)] : []), frame(to)], {
    duration,
    easing,
    fill: 'both',
  });
  // In the background the animation doesn't run, so a timer ends it.
  await Promise.race([animation.finished, after(duration + 100)]).catch(() => {});
  animation.cancel();
}

/** Resolves when the latest changes have been drawn. */
export const drawn = () =>
  Promise.race([
    new Promise<void>((resolve) => requestAnimationFrame(() => requestAnimationFrame(() => resolve()))),
    after(100),
  ]);
