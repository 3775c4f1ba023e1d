import { BackHandler, Navigation } from '@/native';

/**
 * Gives the focus and the back key to an overlay that has just opened. Returns a function that gives the focus back to
 * `opener`, the element that had it before. `onBack` returns whether it has handled the key.
 */
export function takeInput(overlay: HTMLElement | null, opener: Element | null, onBack: () => boolean) {
  const focus = () => overlay?.focus({ preventScroll: true });
  // A phone opens its keyboard only for a field that has the focus at once. All else waits for the next frame: to move the
  // focus, the browser has to lay out the page, which would hold up the opening.
  if (overlay instanceof HTMLInputElement) focus();
  else {
    // A second press of Enter must not reach the opener meanwhile. The passcode prompt keeps the focus.
    if (!opener?.closest('dialog')) (opener as HTMLElement | null)?.blur();
    requestAnimationFrame(() => overlay?.contains(document.activeElement) || focus());
  }
  const back = BackHandler.addListener(onBack, 'overlay');
  return () => {
    back.remove();
    // The screen behind is inert until the overlay has been removed. Only after that can it take the focus back.
    setTimeout(() => {
      const isFree = () => document.activeElement === document.body;
      if (opener?.isConnected && isFree()) (opener as HTMLElement).focus({ preventScroll: true });
      // The sheet may have led to another screen, such as the receipt of a payment.
      if (isFree()) Navigation.focusScreen();
    });
  };
}
