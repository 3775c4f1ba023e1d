import { BackHandler } from '@/native';

/**
 * Gives the focus and the back key to an overlay that has just opened. Returns a function that gives the focus back to
 * `opener`, the element that had it before. `onBack` answers whether it has handled the key.
 */
export function takeInput(overlay: HTMLElement | null, opener: Element | null, onBack: () => boolean) {
  overlay?.focus({ preventScroll: true });
  const back = BackHandler.addListener(onBack, 'overlay');
  return () => {
    back.remove();
    // The screen behind is inert until the overlay has been removed. Only after that can it take the focus back.
    setTimeout(() => {
      if (opener?.isConnected && document.activeElement === document.body)
        (opener as HTMLElement).focus({ preventScroll: true });
    });
  };
}
