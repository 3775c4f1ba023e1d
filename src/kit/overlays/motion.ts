import { Screen, play } from '@/native';

/** An overlay that rises from the foot of the screen, while what is behind it darkens. */
export interface Rising {
  backdrop: { current: HTMLElement | null };
  front: { current: HTMLElement | null };
  closing: boolean;
}

/** How long the backdrop fades, and how long the overlay is on its way. */
interface Durations {
  opacity: number;
  position: number;
}

/**
 * While the overlay comes or goes, it takes no touches: the second tap of a double tap would press whatever has just come
 * below the finger.
 */
function setTouchable({ front }: Rising, isTouchable: boolean) {
  if (front.current) front.current.style.pointerEvents = isTouchable ? '' : 'none';
}

export async function rise(overlay: Rising, { opacity, position }: Durations) {
  setTouchable(overlay, false);
  await Promise.all([
    play(overlay.backdrop.current, { from: { opacity: 0 }, to: {}, duration: opacity }),
    play(overlay.front.current, { from: { y: Screen.height }, to: {}, duration: position }),
    // With less motion the overlay is there at once, and a second tap would reach it just as well.
    new Promise((resolve) => setTimeout(resolve, position)),
  ]);
  if (!overlay.closing) setTouchable(overlay, true);
}

/** What leaves speeds up: it would linger at the edge of the screen otherwise. */
export const leaving = 'ease-in';

/** Remove the overlay right after that, or it is back in sight. */
export function sink(overlay: Rising, { opacity, position }: Durations) {
  setTouchable(overlay, false);
  return Promise.all([
    play(overlay.backdrop.current, { to: { opacity: 0 }, duration: opacity, easing: leaving }),
    play(overlay.front.current, { to: { y: Screen.height }, duration: position, easing: leaving }),
  ]);
}

/** Moves an element up and down with the finger. */
export function follow({ current }: { current: HTMLElement | null }, y: number) {
  if (current) current.style.transform = `translateY(${y}px)`;
}

/** The finger has let go at `y`: the element glides back to its place. */
export function glideBack(element: { current: HTMLElement | null }, y: number) {
  follow(element, 0);
  void play(element.current, { from: { y }, to: {}, duration: 200 });
}
