import { Screen, play } from '@/native';

/** An overlay that rises from the foot of the screen, while what is behind it darkens. */
export interface Rising {
  backdrop: { current: HTMLElement | null };
  front: { current: HTMLElement | null };
}

export const rise = ({ backdrop, front }: Rising, duration: number) =>
  Promise.all([
    play(backdrop.current, { from: { opacity: 0 }, to: {}, duration }),
    play(front.current, { from: { y: Screen.height }, to: {}, duration }),
  ]);

/** What leaves speeds up: it would linger at the edge of the screen otherwise. */
export const leaving = 'ease-in';

/** Remove the overlay right after that, or it is back in sight. */
export const sink = ({ backdrop, front }: Rising, duration: number) =>
  Promise.all([
    play(backdrop.current, { to: { opacity: 0 }, duration, easing: leaving }),
    play(front.current, { to: { y: Screen.height }, duration, easing: leaving }),
  ]);

/** Moves an element up and down with the finger. */
export function follow({ current }: { current: HTMLElement | null }, y: number) {
  if (current) current.style.transform = `translateY(${y}px)`;
}

/** The finger has let go at `y`: the element glides back to its place. */
export function glideBack(element: { current: HTMLElement | null }, y: number) {
  follow(element, 0);
  void play(element.current, { from: { y }, to: {}, duration: 200 });
}
