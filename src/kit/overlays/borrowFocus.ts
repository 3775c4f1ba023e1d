/** Moves the focus into an overlay that has just opened. Returns a function that gives the focus back. */
export function borrowFocus(element: HTMLElement | null, opener: Element | null) {
  element?.focus({ preventScroll: true });
  // The screen behind is inert until the overlay has been removed. Only after that can it take the focus back.
  return () =>
    setTimeout(() => {
      if (opener?.isConnected && document.activeElement === document.body)
        (opener as HTMLElement).focus({ preventScroll: true });
    });
}
