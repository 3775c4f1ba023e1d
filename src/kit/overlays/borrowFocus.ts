/** Takes the keys into what has just opened, and gives the function that hands them back once it has gone. */
export function borrowFocus(element: HTMLElement | null, opener: Element | null) {
  element?.focus({ preventScroll: true });
  // What lies behind wakes up in the step in which this goes; only then can it take the focus back.
  return () =>
    setTimeout(() => {
      if (opener?.isConnected && document.activeElement === document.body)
        (opener as HTMLElement).focus({ preventScroll: true });
    });
}
